#include "panels/horse_questions.h"

#include <string>

#include "net/pump.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/lessons.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

// Two horses may have one name: the id tells the box whether it opens for the same one again.
void ask_for_horse_name(int row) {
  const std::string old_name = PubF::gHORName[row];
  ask_for_text(Input::horse_name, {old_name, {}, PubF::CStr(PubF::gHORID[row])}, [old_name] {
    MainScrF::gSendHorseName = MsgBoxF::gInputBoxText[1];
    if (MainScrF::gSendHorseName == old_name) {  // the one change is still his
      if (PubF::gNewUser == Lesson::give_name) PubF::gNewUser = Lesson::has_named;
      return;
    }
    NetProcessF::start_request("H08");
  });
}

void ask_for_horse_comment(int row) {
  ask_for_text(Input::horse_comment, {PubF::gHORComment[row], PubF::gHORName[row], PubF::CStr(PubF::gHORID[row])}, [] {
    MainScrF::gHorseComment = MsgBoxF::gInputBoxText[1];
    MainScrF::PrepareHorseComment();
  });
}
