/*
 * Chooses a condition's arrow, with anything outside 1 to 5 taking entry 5, and loads jockey
 * photos by number.
 */
#include "ui/widgets/rule_pictures.h"

#include "core/text.h"
#include "state/jockeys.h"
#include "ui/base/textures.h"

Texture PubF::getConditionTex(int lCondition) {
  return TexPT_status_arrow[lCondition < 1 || lCondition > 5 ? 5 : lCondition];
}

Texture JockeyF::photo(int jockey) {
  return gJOCGrade[jockey] < 5 ? Texture{} : load_picture("jockey" + PubF::CStr(jockey));
}
