// Results that the player has not watched: the home screen tells him when a race is over, fetches what it has brought,
// and shows it beside the first three.
#include <algorithm>
#include <chrono>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "core/date.h"
#include "core/log.h"
#include "core/random.h"
#include "core/text.h"
#include "net/pump.h"
#include "panels/result_panels.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "rules/horse_store.h"
#include "stable/part.h"
#include "stable/rest.h"
#include "state/card_replies.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/limits.h"
#include "state/purchase.h"
#include "state/race_table.h"
#include "storage/asked_results.h"
#include "storage/bets.h"
#include "text/messages.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace RaceF;
using namespace MainScrF;
using namespace RaceResultF;

namespace {

constexpr float pause_after_a_find = 150;  // ms

Time medals_asked_at{};  // outlasts the screen

// The race that started last ends 30 to 44 seconds later, so that not all phones ask at once.
bool CheckRaceEnd(RaceNo race) {
  if (race.count == 0 || race.slot == 0 || race >= next_race()) return false;
  if (race.count != gRAILastCount || race.slot != gRAILastRacNo) return true;
  const Time start = gRaceStartTimeCur - std::chrono::seconds{gRaceNoofSec[gUserRegion][race.slot]};
  return getCurDateTime() >= start + std::chrono::seconds{30 + Rnd_below(15)};
}

// The server may name only those that are being run: one that still takes entries is not over.
bool takes_entries(std::int64_t medal_race) {
  const int row = gFCR_No.row_of(medal_race);
  return row != 0 && gFCR_Status[row] == MedalRace::open && DateToStr(device_now()) < gFCR_EndDate[row];
}

bool CheckGoldChampRaceEnd(int horse) {
  const std::int64_t race = gHORRegisterFCR_No[horse];
  return race != 0 && !gFCR_OnlineRace.empty() && !takes_entries(race) &&
         gFCR_OnlineRace.find("~" + CStr(race) + "~") == std::string::npos;
}

bool has_medal_entry() {
  for (int horse = 1; horse <= horse_count(); ++horse)
    if (gHORRegisterFCR_No[horse] != 0) return true;
  return false;
}

bool is_free() { return home_rest.reason() == HomeRest::none; }

// ---- The first three

void draw_race(int region, int international, int x, int y) {
  const int slot = gResult_RacNo;
  const bool is_medal_race = gMainScreen == HomeDialog::medal_result;
  const Color color = gRaceLocal[region][slot] == 1 ? Color{0.8f, 0.8f, 1, 1} : Colors::white;
  DrawF::DrawSimpleTexture(Texbar_top_w490, x + 10, y + 10);
  if (is_medal_race)
    DrawFlag(region, x + 10, y + 10, 48, 38);
  else
    draw_text(CStr(international ? international : slot), x + 15, y + 10, 38, 40,
              {.size = 1.1f, .color = color, .align = Align::centre});
  Draw_Class(gRaceInt[region][slot], gRaceClass[region][slot], x + (is_medal_race ? 65 : 60), y + 13, 58, 38);
  draw_text(gRaceDesc[region][slot], x + 155, y + 11, 315, 41, {.size = 0.95f, .color = color, .fit = true});
}

void draw_finisher(int place, int field, int x, int top) {
  constexpr Color line{0.4f, 0.4f, 0.4f, 0.5f};
  const Finisher& one = gResult_FirstThree[std::size_t(place - 1)];
  {
    const DrawF::Tint tint(Palette::turf({0.2f, 0.2f, 0.2f, 0.9f}));
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, x + 10, top, 80, 56);
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, x + 92, top, 60, 56);
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, x + 154, top, 340, 118);
  }
  const Rect mark = place == 1 ? Rect{22, 9, 56, 42} : Rect{28, 11, 44, 38};
  DrawF::DrawSimpleTexture(Texletter[place], x + mark.x, top + mark.y, mark.width, mark.height);
  DrawMMNo(x + 104, top + 14, one.number, field);
  DrawF::DrawSimpleTexture(Texicon_horse_small, x + 164, top + 12, 40, 35);
  draw_text(one.horse, x + 223, top + 3, 255, 50, {.fit = true});
  if (one.jockey >= 1 && one.jockey <= JockeyF::gNoofJockey) {
    DrawF::DrawSimpleTexture(Texicon_jockey, x + 190, top + 45, 25, 30);
    draw_text(JockeyF::gJOCName[one.jockey], x + 240, top + 46, 240, 35, {.size = 0.9f, .fit = true});
  }
  DrawF::Draw_Line(Divider::upright, x + 153, top, 112, line);
  DrawF::Draw_Line(Divider::level, x + 155, top + 78, 332, line);
  draw_text(one.owner, x + 155, top + 78, 332, 35, {.size = 0.9f, .align = Align::centre, .fit = true});
  draw_place_frame(place, x + 10, top, 480, 118);
}

void Draw_Result123() {
  const bool is_medal_race = gMainScreen == HomeDialog::medal_result;
  const int region = is_medal_race ? gResult_Region : gUserRegion;
  const int international = is_medal_race ? 0 : enter_international_race(gResult_Count, gResult_RacNo);
  const BoxPlace box = BoxF::Draw_NewBox(Color{0.1f, 0.1f, 0.1f, 0.8f}, 100, 50, 506, 635, false);
  draw_race(region, international, int(box.x), int(box.y));
  const int field = is_medal_race ? Limit::medal_runners : gRaceNoofRacingHorse[region][gResult_RacNo];
  for (int place = 1; place <= 3; ++place) draw_finisher(place, field, int(box.x), int(box.y) + 62 + 120 * (place - 1));
}

void draw_bets() {
  const FirstThree order{gResult_FirstThree[0].number, gResult_FirstThree[1].number, gResult_FirstThree[2].number};
  const bool are_told = std::ranges::any_of(gBetPayouts, [](const auto& line) { return line.dividend != 0; });
  const Payouts payouts = are_told ? gBetPayouts : payouts_on_card(order);
  Draw_BetResult(600, 50, gResult_RacNo, order, payouts, total_of(payouts));
}

void draw_large_button(Button& button, Texture picture, std::string_view label, float left, float indent = 80,
                       float room = 123) {
  draw_button(button, picture, {left, 500});
  draw_text(label, left + indent, 500, room, 48, {.color = {1, 1, 1, 0.9f}, .align = Align::centre, .fit = true});
}

// Only that of a medal race takes no action point.
void draw_replay_button(Button& button) {
  const Texture picture = Texbtn_race_replay_W210xH48;
  if (gMainScreen == HomeDialog::medal_result) return draw_large_button(button, picture, TxtF::Race_RaceReplay, 380);
  draw_large_button(button, picture, TxtF::Race_RaceReplay, 380, 85, 92);
  draw_on_button(button, Texicon_energy, {563, 509, 18, 30});
}

class Results final : public HomePart {
  void Poll() override {
    if (device_now() - failed_at_ < pause_after_a_failure) return;
    look_for(gCheckResultInterval, &Results::announce_race);
    look_for(gCheckBetInterval, &Results::announce_bets);
    if (is_free()) follow_medal_races();
    if (is_free() && std::exchange(NewShopF::gFindUnfinished, false)) NewShopF::offer_unfinished_purchase();
  }

  void look_for(float& interval, void (Results::*announce_if_over)()) {
    if (!is_free()) return;
    if (interval <= 0) return (this->*announce_if_over)();
    interval -= gTimeElapsed;
  }

  // Only the server's list tells when a medal race is over. The login may have brought the first one.
  void follow_medal_races() {
    if (!has_medal_entry() || NetProcessF::quiet_request_runs()) return;
    if (device_now() < NetProcessF::end_of_rest("R14").value_or(medals_asked_at + std::chrono::minutes{1})) return;
    const bool is_told = medals_asked_at == Time{} && !gFCR_OnlineRace.empty();
    medals_asked_at = device_now();
    if (!is_told) HorseListF::PrepareGoldChampList();
  }

  void announce_race() {
    const std::vector<AskedResult> all_asked = SaveDataF::asked_results();
    for (int horse = 1; horse <= horse_count(); ++horse) {
      for (const RaceNo race : entries_of(horse))
        if (CheckRaceEnd(race)) return announce_race(horse, race);
      if (CheckGoldChampRaceEnd(horse)) return announce_medal_race(horse, gHORRegisterFCR_No[horse]);
      const auto asked = std::ranges::find(all_asked, gHORID[horse], &AskedResult::horse);
      if (asked == all_asked.end()) continue;
      return asked->count == 0 ? announce_medal_race(horse, asked->race)
                               : announce_race(horse, {asked->count, int(asked->race)});
    }
  }

  void announce_race(int horse, RaceNo race) {
    gResult_Count = race.count;
    gResult_RacNo = race.slot;
    announce_horse(horse, "RacingResult_ReturnHorse", "R04");
  }

  void announce_medal_race(int horse, std::int64_t number) {
    HorseListF::gSelectFCR_No = number;
    announce_horse(horse, "GoldChamp_ReturnHorse", "R16");
  }

  void announce_horse(int horse, TxtF::Key message, RequestCode request) {
    home_rest.announcing = true;
    gCheckResultInterval = pause_after_a_find;
    select_horse(horse);
    announce(TxtF::getMsg(message, gHORName[horse]), request);
  }

  // The newest first
  void announce_bets() {
    using namespace SaveDataF;
    for (int row = gSaveBet.size() - 1; row >= 0; --row) {
      if (gSaveBetRegion[row] != gUserRegion || !CheckRaceEnd({gSaveBetRaceCount[row], gSaveBetRacNo[row]})) continue;
      home_rest.announcing = true;
      gCheckBetInterval = pause_after_a_find;
      gResult_Count = gSaveBetRaceCount[row];
      gResult_RacNo = gSaveBetRacNo[row];
      gResult_ServerNo = gSaveBetServerNo[row];
      log_line("gResult_ServerNo=" + CStr(gSaveBet.size()) + " - " + CStr(gUserRegion) + "/" + CStr(gResult_Count) +
               "/" + CStr(gResult_RacNo) + "/" + CStr(gResult_ServerNo));
      return has_stakes(gUserRegion, gResult_Count, gResult_RacNo) ? announce(TxtF::getMsg("Bet_PayReady"), "E02")
                                                                   : fetch("E02");
    }
  }

  void announce(std::string_view text, RequestCode request) {
    const auto fetch_it = [this, request] { fetch(request); };
    ask(text, BoxMode::notice, {.confirmed = fetch_it, .closed = fetch_it});
  }

  void fetch(RequestCode request) {
    shows_report_ = false;
    is_in_wallet_ = gResult_Answered = false;
    NetProcessF::start_request(request);
  }

  // However an announcement has ended, the watch goes on. When its request has failed the same race would be
  // announced again at once, and the player could do nothing else.
  void Update() override {
    if (!home_rest.announcing) return;
    if (NetProcessF::gNetProcessStart || NetProcessF::gConnectRetry || MsgBoxF::CheckShowBox()) return;
    home_rest.announcing = false;
    if (!gResult_Answered) failed_at_ = device_now();
  }

  void Appear() override { report_ = {}; }

  void Draw_Main() override {
    cover_buttons();
    DrawF::Draw_Dark_BG();
    Draw_Result123();
    draw_item_button(ButResultClose, ItemType::close, {120, 624, 160});
    // The report lies over this button.
    if (!shows_report_) draw_replay_button(ButRaceStart);
    if (gMainScreen == HomeDialog::bet_result) return draw_bets();
    if (gMainScreen == HomeDialog::medal_result) return draw_medal_result(600, 50);
    draw_large_button(ButRaceHorseReport, Texbtn_race_report_W210xH48, TxtF::Racing_Report, 110);
    Draw_HorseResult(600, 50, gResult_Prizes.net());
    if (shows_report_) Draw_HorseUpgrade(report_);
  }

  void MouseUp() override {
    if (ButRaceHorseReport.clicked(SoundF::AudSelect)) shows_report_ = !shows_report_;
    if (ButRaceStart.clicked(SoundF::AudSelect)) {
      take_payout();
      gMainScreen == HomeDialog::medal_result ? PrepareGoldChampRaceCard()
                                              : PrepareRaceCard(gResult_Count, gResult_RacNo);
    }
    if (ButResultClose.clicked(SoundF::AudClose)) {
      take_payout();
      gMainScreen = HomeDialog::none;
    }
  }

  // Once: the dialog is still there after a replay, when its totals may be out of date.
  void take_payout() {
    if (gMainScreen == HomeDialog::bet_result && !std::exchange(is_in_wallet_, true)) take_bet_totals();
  }

  Button ButResultClose, ButRaceStart, ButRaceHorseReport;
  DrawF::MoveIn report_;
  Time failed_at_{};
  bool shows_report_ = false, is_in_wallet_ = true;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_results() { return std::make_unique<Results>(); }
