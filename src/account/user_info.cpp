#include "account/user_info.h"

#include <string>
#include <utility>

#include "account/credentials.h"
#include "account/trophy_shelf.h"
#include "core/text.h"
#include "ranking/lists.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/services.h"
#include "state/views.h"
#include "text/messages.h"
#include "text/written_id.h"
#include "ui/base/hooks/services.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace UserInfoF;
using namespace OfficeView;

namespace {

constexpr float row_height = 90;

bool gWarningSetPassword = false;  // he has been reminded in this run

// The text leaves room for a button at the right.
void draw_detail(std::string_view title, std::string_view value, float top, float room = 0) {
  BoxF::Draw_TitleBar(55, top, 180, 36, title, 0.8f, Colors::caption, Colors::white);
  BoxF::Draw_NewBar(Colors::field, 55, top + 36, 300, 44, "", Colors::white, Align::left);
  draw_text(value, 69, top + 37, 274 - room, 44, {.fit = true});
}

void draw_rank(Button& button, std::string_view title, std::int64_t rank, float top) {
  draw_detail(title, TxtF::AllRanking_Rank + " " + TxtF::gCYellow + (rank == 0 ? "-" : CStr(rank)) + TxtF::gCDefault,
              top, 50);
  draw_button(button, Texbtn_history_cup, {296, top + 40, 55, 40});
}

}  // namespace

void UserInfoScreen::Init() {
  guide_ = {Guide::lead_to(Lesson::password_in_menu, ButChangePWD, Hint::right, TxtF::User_ChangePassword)};
  if (fill_trophy_shelf()) gShowUserDetail = false;                  // so that the shelf is seen first
  if (gNewUser == Lesson::password_in_menu) gShowUserDetail = true;  // its one button stands there
  forget_passwords();
}

void UserInfoScreen::Draw_Main() {
  Draw_TopBar();
  if (gShowUserDetail) Draw_UserDetail();
  if (gShowUserRecord > 0) record_.draw();
  ranking_.draw();
  if (gUserInfoScreen == secretary_choice) secretaries_.draw();
  guide_.draw();
}

void UserInfoScreen::Draw_UserDetail() {
  BoxF::Draw_NewBox(BoxLook::green, 10, 50, 390, 624, false);
  float top = 90;
  draw_detail(TxtF::User_ID, written_id(), top);
  draw_detail(TxtF::User_Name, gUserName, top += row_height);
  draw_rank(ButUserWorldRank, TxtF::User_WorldRank, gUserWorldRank, top += row_height);
  if (CheckRegionOpenRanch(gUserRegion))
    draw_rank(ButUserRegionRank, TxtF::User_RegionRank, gUserRegionRank, top += row_height);
  draw_credentials(top + row_height);
}

void UserInfoScreen::draw_credentials(float top) {
  const bool is_taught = gNewUser == Lesson::password_in_menu;
  if (gIOSFuncDisable != 0 && !is_taught) return;
  draw_detail(TxtF::User_Password, gUserSetPassword ? TxtF::User_ChangePassword : TxtF::User_SetPassword, top, 34);
  draw_button(ButChangePWD, TexUG_btn_edit, {314, top + 39}, {.pulses = is_taught});
  if (gIOSFuncDisable != 0) return;
  top += row_height;
  const std::string& id = FacebookF::gFBMeID;
  draw_detail(TxtF::Facebook_Login, id.empty() ? "-" : id, top, 76);
  if (!id.empty()) DrawF::DrawSimpleTexture(FacebookF::getFacebookPic(id), 272, top + 41, 34, 34);
  draw_button(ButLink, Texicon_FB, {312, top + 38, 40, 40});
}

void UserInfoScreen::Update() {
  ranking_.update();
  poll_social_link();
  const bool is_covered = gUserInfoScreen != office || ranking_.is_open() || gSystemProcessing;
  if (!is_covered) ranking::follow_career_ranks();
  if (gIOSFuncDisable != 0 || gUserSetPassword != 0 || is_covered) return;
  if (!std::exchange(gWarningSetPassword, true))
    MsgBoxF::Start_MsgBox(TxtF::getMsg("User_SetPassword"), BoxMode::notice);
}

bool UserInfoScreen::CheckNewUserButton() { return guide_.allows_tap(); }

void UserInfoScreen::MouseUp() {
  if (gUserInfoScreen == secretary_choice) {
    if (secretaries_.tap()) gUserInfoScreen = office;
    return;
  }
  if (ranking_.take_tap() || TopBarMouseUp()) return;
  if (ButChangePWD.clicked(SoundF::AudSelect)) {
    if (gNewUser == Lesson::password_in_menu) gNewUser = 0;
    return ask_for_password();
  }
  if (ButLink.clicked(SoundF::AudSelect)) return ask_to_change_link();
  if (ButUserWorldRank.clicked(SoundF::AudSelect)) return ranking_.open(ranking::Kind::UserWorldRank);
  if (ButUserRegionRank.clicked(SoundF::AudSelect)) return ranking_.open(ranking::Kind::UserRegionRank);
  record_.tap();
}
