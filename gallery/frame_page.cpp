// The bars as each scene has them, and the input box in all its modes. The same screen stands in a scene of its own,
// where the gallery's list does not lie over it.
#include <array>
#include <iterator>
#include <memory>
#include <string>
#include <string_view>

#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "rules/jockeys.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/frame.h"
#include "state/groups.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/ranch.h"
#include "state/views.h"
#include "state/wallet.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/key_pads.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/screen.h"

namespace {

// Puts a made-up player into the game's own state, from which the bars and boxes are drawn. It
// adds rows to the ranch, the newborn horses and the group, so a second call would add them again;
// Draw_Main calls it once only.
void fill_in_a_player() {
  RaceF::getRaceIntList();
  RaceF::getRaceList(1);
  JockeyF::getJockeyList();
  PubF::gCredits = 123456;
  PubF::gCoin = 4321;
  PubF::gGold = 250;
  PubF::gUserRegionList = "1";
  PubF::gMaxActionPoint = 20;
  PubF::gMaxBet = 45;
  PubF::gURG_Horse = 7;
  PubF::gURG_MaxHorse = 12;
  PubF::gURG_RanchHorse = 31;
  PubF::gURG_MaxRanchHorse = 60;
  PubF::gBornHorse = 3;
  PubF::gMaxBornHorse = 10;
  PubF::gUserINT = 3;
  PubF::gUserG1 = 12;
  PubF::gUserG2 = 25;
  PubF::gUserG3 = 101;
  PubF::gFriendRequest = 3;
  ChatF::gUserRoomNo = 128;
  MapF::gSelectRegion = 1;
  RaceF::gRaceWeather = 3;
  // add() gives the index of the new row, and the name goes into the column beside it.
  RanchF::gRanchName[RanchF::gRanch.add()] = "Golden Arrow";
  BreedF::gSelectNewHorseArrNo = BreedF::gBHO.add();
  BreedF::gBHO_Name[BreedF::gSelectNewHorseArrNo] = "Little Arrow";
  for (const int position : {9, 8, 8, 1, 0, 0, 0, 0})
    UserGroupF::gGroupMember_Position[UserGroupF::gGroupMember.add()] = position;
  UserGroupF::gGroupInfo_Gold = 1000;
}

// The first ones choose the scene whose bars are drawn, the others a mode of the input box.
constexpr std::string_view scenes[] = {"MainScr",    "Ranch",    "RaceList", "RaceCard", "Betting",
                                       "RaceResult", "Mail",     "Gift",     "BuyHorse", "UserInfo",
                                       "UserGroup",  "RoomList", "LegHorse", "Breed"};
// Mode 0 is no mode of the input box: it marks the row that opens the key pads.
constexpr struct {
  std::string_view name;
  int mode;
} inputs[] = {{"Account", Input::account},
              {"Trainer", Input::trainer_name},
              {"Horse", Input::horse_name},
              {"Group", Input::group_name},
              {"Password", Input::first_password},
              {"New one", Input::new_password},
              {"Mail", Input::mail},
              {"Notice", Input::group_notice},
              {"Comment", Input::horse_comment},
              {"To coins", Input::medals_to_coins},
              {"To gems", Input::medals_to_diamonds},
              {"Give gold", Input::medals_to_player},
              {"Give horse", Input::horse_to_player},
              {"Give foal", Input::foal_to_player},
              {"Pay", Input::group_payment},
              {"Keyboard", 0}};
// One row of numbers for both lists: 14 scenes and 16 inputs make 30 buttons, 0 to 13 for scenes
// and 14 to 29 for inputs. Take scene_count off before looking into inputs.
constexpr std::size_t scene_count = std::size(scenes), choices = scene_count + std::size(inputs);

class FrameScreen final : public Screen {
  void Draw_Main() override {
    // A static of the function is shared by all screens of this class, so the player is filled in
    // once, on the first pass of whichever is drawn first.
    static const bool ready = (prepare_toolkit(), fill_in_a_player(), true);
    const std::string_view scene = scenes[chosen];
    // Betting is no scene of its own but the race card with its info at 2, so both values are set
    // together. They are set anew on every pass and stay in the game's state afterwards.
    RaceCardF::gRaceCardInfo = scene == "Betting" ? 2 : 0;
    LoadingBoxF::gCurrentScene = scene == "Betting" ? "RaceCard" : scene;
    if (ready) DrawF::Draw_BG();
    if (scene == "MainScr" || scene == "Ranch") PubF::Draw_SideBar();
    const bool card = scene == "RaceCard" || scene == "RaceResult";
    PubF::Draw_TopBar(!card, RaceF::gRAICount, 62);
    for (std::size_t i = 0; i < choices; ++i) {
      const std::string_view name = i < scene_count ? scenes[i] : inputs[i - scene_count].name;
      // Five to a row: the last button, 29, is in column 4 of row 5, at left 1000 and top 555.
      const float left = 220 + 195 * float(i % 5), top = 80 + 95 * float(i / 5);
      draw_text_button(buttons[i], name, {left, top, 185}, {.ground = i < scene_count ? Ground::green : Ground::red});
    }
  }

  void MouseUp() override {
    // The top bar is asked first, and a release that it takes does not reach the buttons.
    if (PubF::TopBarMouseUp()) return;
    for (std::size_t i = 0; i < choices; ++i) {
      if (!buttons[i].clicked(SoundF::AudClick)) continue;
      // Both arms must have one type, so the assignment is cast to void to match open(). A scene's
      // button only changes the choice, and the next pass draws its bars.
      i < scene_count ? void(chosen = i) : open(inputs[i - scene_count].mode);
    }
  }
  // For mode 0 the box for a trainer's name opens first, and the key pads are opened after it.
  static void open(int mode) {
    MsgBoxF::Start_InputBox(mode ? mode : Input::trainer_name, "", "Golden Arrow", "");
    if (mode == 0) KeyPads::open(KeyPads::letters, 1, 20);
  }

  // An index into scenes. Only buttons below scene_count set it, and Draw_Main relies on that.
  std::size_t chosen = 0;
  std::array<Button, choices> buttons;
};

}  // namespace

std::unique_ptr<Component> make_frame_screen() { return std::make_unique<FrameScreen>(); }

void draw_frame_page() {
  // Made on the first pass and kept, so the chosen scene is still there when the page is opened
  // again.
  static const auto screen = make_frame_screen();
  screen->gui();
}
