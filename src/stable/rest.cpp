#include "stable/rest.h"

#include "state/frame.h"
#include "state/home.h"

MainScrF::HomeRest::Reason MainScrF::HomeRest::reason() const {
  if (announcing) return announces_result;
  if (PubF::gSystemProcessing) return covered;
  if (gMainScreen != HomeDialog::none) return shows_dialog;
  if (gTrainingStatus != 0) return trains;
  return opening > 0 ? has_just_opened : none;
}
