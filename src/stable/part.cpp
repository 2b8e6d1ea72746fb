#include "stable/part.h"

#include "rules/horse_store.h"
#include "state/home.h"

bool MainScrF::panel_is_usable() {
  const int row = selected_horse();
  return row != 0 && gHorseInStable[row] == at_home && gShowHorseRecord == 0;
}
