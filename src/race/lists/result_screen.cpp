#include "race/lists/result_screen.h"

#include <algorithm>
#include <string>
#include <utility>

#include "core/text.h"
#include "net/pump.h"
#include "panels/result_panels.h"
#include "panels/runner_numbers.h"
#include "race/calendar/open_race.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "race/sim/race_texts.h"
#include "rules/bets.h"
#include "rules/horse_store.h"
#include "state/card_replies.h"
#include "state/friends.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/race_card.h"
#include "state/race_run.h"
#include "state/race_table.h"
#include "storage/bets.h"
#include "text/messages.h"
#include "ui/base/hooks/social.h"
#include "ui/frame/frame.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceF;
using namespace RaceCardF;
using namespace RaceResultF;
using namespace MainScrF;

namespace {

enum Cell { place_cell, number_cell, horse_cell, last_cell };
enum View { times = 1, owners, jockeys, groups };
int gField_Result_Jockey_User_Group = times;  // what the last column shows

constexpr int panel_left = 700, panel_top = 50;

// ---- The cells of a row

void draw_place(int place, int top) {
  const Rect at = place == 1 ? Rect{3, 11, 50, 35} : place <= 3 ? Rect{5, 12, 45, 31} : Rect{7, 14, 40, 28};
  DrawF::DrawSimpleTexture(Texletter[place], at.x, top + at.y, at.width, at.height);
}

void draw_horse(int runner, int top) {
  const int left = gHeaderLeft[horse_cell], width = gHeaderWidth[horse_cell];
  const bool is_international = gRaceCardRacNo > 60;
  if (is_international) draw_name_flag(gRAC_HOR_Region[runner], left + width, top);
  const std::int64_t owner = gRAC_USR_ID[runner];
  const bool has_room = owner != 0 && gRAC_RoomNo[runner] >= 1;
  if (has_room) draw_room_tag(gRAC_RoomNo[runner], float(left), float(top));
  const Color color = owner == 0 ? Colors::white : owner == gUserID ? Color{0.7f, 1, 0.7f, 1} : Color{0.7f, 0.7f, 1, 1};
  draw_text(gRAC_HOR_Name[runner], left + 8, has_room ? top + 21 : top,
            width - (is_international ? 8 + name_flag_room : 12), has_room ? 36 : 56, {.color = color, .fit = true});
}

void draw_time(int place, int top) {
  const int left = gHeaderLeft[last_cell];
  draw_text(RunF::DispRacTime(RunV::gRacRunTime[RunV::gRacRunResult[place]], 2), left, top, 120, 56,
            {.size = 1.1f, .align = Align::centre});
  DrawF::Draw_Line(Divider::upright, left + 120, top, 56, {0.4f, 0.4f, 0.4f, 0.5f});
  if (place > 1)
    draw_text(RunF::getWinDistance(float(RunV::gRacRunWinDistance[place])), left + 120, top,
              gHeaderWidth[last_cell] - 120, 56, {.align = Align::centre, .fit = true});
}

}  // namespace

void RaceResultScreen::Init() {
  SoundF::Prepare_AudioChannel(2);
  gGetHorseResultData = gGetBetResultData = false;
  if (is_medal_race()) return;
  if (const int horse = CheckUserRegisterINT(gRaceCardCount, gRaceCardRacNo)) {
    select_horse(horse);
    gResult_RunNo = 0;
    gGetHorseResult = true;
    stage_ = prizes;
  }
  gGetBettingResult =
      SaveDataF::is_unpaid(gUserRegion, gRaceCardCount, gRaceCardRacNo, static_cast<int>(gRaceCardServerNo));
  if (!gGetHorseResult && !gGetBettingResult) return;
  gResult_Count = gRaceCardCount;
  gResult_RacNo = gRaceCardRacNo;
  gResult_ServerNo = gRaceCardServerNo;
}

void RaceResultScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar(is_next_race(), gRaceCardCount, gRaceCardRacNo, is_medal_race());
  Draw_RaceResult();
  if (is_medal_race()) return;
  stage_ == bets ? draw_bet_panel() : draw_horse_panels();
}

void RaceResultScreen::Draw_RaceResult() {
  const BoxPlace box = BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 690, 635, false);
  ClearHeaderArr();
  SetHeaderArr(TxtF::Race_ResultNo, 60);
  SetHeaderArr(TxtF::Race_HorseNo, 60);
  SetHeaderArr(TxtF::Horse_Name, 250);
  SetHeaderArr("", 300);
  Draw_New_Bar_Heading(int(box.x) + 10, int(box.y) + 5);
  const std::string time = TxtF::Race_FinishTime + "/" + TxtF::Race_LBW;
  const std::string_view titles[] = {time, TxtF::Race_UserName, TxtF::Race_JockeyName, TxtF::Race_GroupName};
  last_column_.draw(titles[gField_Result_Jockey_User_Group - 1], last_cell, box.x + 10, box.y + 10);
  table_.area = {box.x + 10, box.y + 60, 680, 560};
  table_.draw(RunV::gNoofRacingHorse, [&](int place, float top) { draw_row(place, int(top)); });
}

void RaceResultScreen::draw_row(int place, int top) {
  const int runner = RunV::gRacRunAIWinner[place];
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top);
  draw_place(place, top);
  Draw_HorseNo(gHeaderLeft[number_cell] + (gHeaderWidth[number_cell] - TexMM_tag.width()) / 2, top + 12, runner);
  draw_horse(runner, top);
  const RunnerCell last{runner, gHeaderLeft[last_cell], top, gHeaderWidth[last_cell]};
  switch (gField_Result_Jockey_User_Group) {
    case times: draw_time(place, top); break;
    case owners: draw_owner(last); break;
    case jockeys: draw_jockey_cell(last); break;
    case groups: draw_group_cell(last); break;
  }
  if (place <= 3) draw_place_frame(place, 0, top, last.left + last.width, 56);
}

void RaceResultScreen::draw_owner(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  draw_owner_cell(cell);
  if (gRAC_USR_ID[runner] > 0 && gRAC_USR_ID[runner] != gUserID)
    draw_button(ButAddFriend[runner], Texicon_friend_add, {left + 260, top + 29, 32, 28});
}

void RaceResultScreen::draw_horse_panels() {
  Draw_HorseResult(panel_left, panel_top, is_counting() ? count_->left() : gResult_Prizes.net());
  if (stage_ == upgrade) Draw_HorseUpgrade(report_);
  if (count_) ButRaceResultClose = DrawF::touchable({0, 0, 1280, 720});
}

void RaceResultScreen::draw_bet_panel() {
  const FirstThree order{RunV::gRacRunAIWinner[1], RunV::gRacRunAIWinner[2], RunV::gRacRunAIWinner[3]};
  const Payouts payouts = payouts_on_card(order);
  std::int64_t total = total_of(payouts);
  if (is_counting()) total = std::max<std::int64_t>(total - count_->counted(), 0);
  Draw_BetResult(panel_left, panel_top, gRaceCardRacNo, order, payouts, total);
  if (is_counting()) ButBettingClose = DrawF::touchable({0, 0, 1280, 720});
}

// A reply is read just before this, so the wallet is held back before it is drawn again.
void RaceResultScreen::Update() {
  if (std::exchange(gGetHorseResultData, false)) count_.emplace(gResult_Prizes.net(), WalletCount::slow_for_the_last);
  if (std::exchange(gGetBetResultData, false)) count_.emplace(take_bet_totals(), WalletCount::slow_for_the_first);
  if (count_) count_->run(gTimeElapsed);
  if (gSystemProcessing) return;
  if (std::exchange(gGetHorseResult, false))
    NetProcessF::start_request("R04");
  else if (stage_ == bets && std::exchange(gGetBettingResult, false))
    NetProcessF::start_request("E02");
}

void RaceResultScreen::MouseUp() {
  if (ButRaceResultClose.clicked(SoundF::AudClose)) return next_stage();
  if (ButBack.clicked(SoundF::AudClose)) return Back_Process();
  if (ButBettingClose.clicked(SoundF::AudClose)) return count_->finish_currency();
  if (last_column_.turn(gField_Result_Jockey_User_Group, groups, SoundF::AudClose)) return;
  if (const auto runner = ButAddFriend.clicked(SoundF::AudClick)) invite_owner(*runner);
}

void RaceResultScreen::next_stage() {
  if (is_counting()) return count_->finish_currency();
  stage_ = stage_ == prizes ? upgrade : bets;
  if (stage_ == bets) count_.reset();
}

void RaceResultScreen::invite_owner(int runner) {
  FriendF::gAddFriend_UserID = CStr(gRAC_USR_ID[runner]);
  ask(TxtF::getMsg("RaceResult_AddFriend", gRAC_USR_Name[runner]), BoxMode::confirm,
      {.confirmed = FriendF::Prepare_FriendRequest});
}

// Past the racecourse and the race card
void RaceResultScreen::Back_Process() {
  if (count_) count_->finish_currency();
  gNewUser == Lesson::see_results ? LoadingBoxF::GoScene("MainScr") : LoadingBoxF::BackScene(3);
}
