#include "panels/horse_questions.h"

#include <string>

#include "net/pump.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/lessons.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

void ask_for_horse_name(int row) {
  ask_for_text(Input::horse_name, {PubF::gHORName[row]}, [old_name = std::string(PubF::gHORName[row])] {
    MainScrF::gSendHorseName = MsgBoxF::gInputBoxText[1];
    if (MainScrF::gSendHorseName == old_name) {  // the one change is still his
      if (PubF::gNewUser == Lesson::give_name) PubF::gNewUser = Lesson::has_named;
      return;
    }
    NetProcessF::start_request("H08");
  });
}

void ask_for_horse_comment(int row) {
  ask_for_text(Input::horse_comment, {PubF::gHORComment[row], PubF::gHORName[row]}, [] {
    MainScrF::gHorseComment = MsgBoxF::gInputBoxText[1];
    MainScrF::PrepareHorseComment();
  });
}
