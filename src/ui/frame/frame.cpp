#include "ui/frame/frame.h"

#include <algorithm>
#include <array>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>

#include "core/date.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/frame.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/widgets/countdown.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/race_panel.h"

namespace PubF {
namespace {

constexpr auto on = LoadingBoxF::in_scene;

void write(std::string_view text, const Rect& r, TextScale size, Color color, int alignment) {
  DrawF::DrawText(text, r.x, r.y, r.width, r.height, size, color, gDefaultColor, alignment);
}

// ---- The ways to other screens

// What the signs and lights of the buttons ask for
bool never() { return false; }
bool always() { return true; }
bool special_offer() { return gSpecialOffer_ItemNo1 > 0 || gSpecialOffer_ItemNo2 > 0; }
bool new_gift() { return gNewGift > 0; }
bool new_mail() { return unread_mails() > 0; }
bool any_notice() {
  return new_gift() || new_mail() || gGroupAction > 0 || gGroupMsg > 0 || special_offer() || BuyHorseF::sale_is_on();
}
bool sells_horses() { return gNewUser != 0 || BuyHorseF::gSaleHasPlace; }

struct TopButton {
  Button& button;
  const Texture& picture;
  bool (*dot)() = never;  // something new is behind it
  bool (*lit)() = never;
  bool (*shown)() = always;
  std::array<int, 2> lessons{};  // in which it is lit
};

void draw_top_button(const TopButton& top, float left) {
  const bool lit = top.lit() || (gNewUser != 0 && (gNewUser == top.lessons[0] || gNewUser == top.lessons[1]));
  draw_bar_tab(top.button, top.picture, left, {.edge = Edge::none, .lit = lit, .pulses = lit && on("MainScr")});
  if (top.dot()) DrawF::DrawSimpleTexture(Texhints_red_dot, left + 40, 24, 20, 20);
}

void draw_home_row() {
  static const TopButton row[] = {
      {ButFuncList, Texbtn_list, any_notice, never, always, {Lesson::way_to_password, Lesson::way_to_market}},
      {ButInfo, Texbtn_notice, never, never, [] { return gNewUser != 0 || gIOSFuncDisable == 0; }, {Lesson::open_news}},
      {ButMission,
       Texbtn_mission,
       never,
       [] { return gNewUser == 0 && MainScrF::gMissionLight; },
       always,
       {Lesson::open_missions}},
      {ButRanch, Texbtn_pasture, [] { return gURG_NewHorse > 0; }, never, always, {Lesson::way_to_ranch}},
      {ButRace, Texbtn_race, never, never, always, {Lesson::way_to_bet}},
      {ButCup, Texbtn_cup},
      {ButPackage, Texbtn_chest_box, [] { return gURG_NoofPackage > 0; }},
      {ButBuyHorse, Texbtn_buy_horse, always, never, sells_horses, {Lesson::buy_ten, Lesson::way_to_market}},
  };
  const float step = sells_horses() ? 80 : 90;  // the corner stays free: on other screens Back is there
  float left = 550;
  for (const TopButton& top : row) {
    if (!top.shown()) continue;
    draw_top_button(top, left);
    left += step;
  }
  ButRegion = ARect(0, 0, 60, 50);  // the flag
}

void draw_scene_buttons() {
  static const struct {
    SceneName scene;
    float left;
    TopButton top;
  } row[] = {
      {"Ranch", 1000, {ButRegion, Texbtn_earth}},
      {"Ranch", 1100, {ButBuyHorse, Texbtn_buy_horse}},
      {"RaceList",
       1000,
       {ButHorseList, Texbtn_horse_info, never, never, [] { return CheckRegionOpenRanch(gUserRegion); }}},
      {"RaceList", 1100, {ButRegion, Texbtn_earth}},
      {"Mail", 1000, {ButBag, Texbtn_bag, special_offer}},
      {"Mail", 1100, {ButGift, Texbtn_gift, new_gift}},
      {"Gift", 1100, {ButBag, Texbtn_bag, special_offer}},
      {"BuyHorse", 900, {ButShop, Texbtn_shop}},
      {"UserInfo", 800, {ButUserDetail, Texbtn_race_card, never, [] { return UserInfoF::gShowUserDetail; }}},
      {"UserInfo", 900, {ButUserRecord, Texbtn_player_cup, never, [] { return UserInfoF::gShowUserRecord > 0; }}},
      {"UserInfo", 1000, {ButChangeShirt, Texbtn_clothes}},
      {"UserInfo", 1100, {ButGirl, Texbtn_secretary}},
  };
  for (const auto& [scene, left, top] : row)
    if (on(scene) && top.shown()) draw_top_button(top, left);
}

void draw_top_buttons() {
  DrawF::DrawSimpleTexture(Texbth_bg_px, 0, 0, gScreenWidth, 41);  // as solid as the ground of its buttons
  if (on("MainScr")) return draw_home_row();
  draw_tab(ButBack, Texbtn_back, {1210, 1, 70, 50}, {.reach = {1180, 1, 100, 60}});
  draw_scene_buttons();
}

// ---- The race

struct ShownRace {
  int region;
  int slot;
  int record;  // of an international race, else 0
  int weather;
};

// 0 as long as the server has not told it, with the next races or with the race's card
void follow_weather() {
  using namespace RaceF;
  const int region = gUserRegion;
  const auto known = [&] {
    return region == gRaceCurWeather_Region && gRAICount == gRaceCurWeather_Count && gRAIRacNo == gRaceCurWeather_RacNo;
  };
  static std::tuple<int, std::int64_t, int> last_race;
  const decltype(last_race) race{region, gRAICount, gRAIRacNo};
  if (std::exchange(last_race, race) != race && !known()) gRaceCurWeather = gRaceCurWeather_RacNo = 0;
  for (int i = 1; i < gRaceInfoNext_Count[region].size() && !known(); ++i) {
    if (gRaceInfoNext_Count[region][i] != gRAICount || gRaceInfoNext_RacNo[region][i] != gRAIRacNo) continue;
    const double weather = Val(Left(gRaceInfoNext_Str[region][i], 1));
    gRaceCurWeather = weather >= 1 && weather <= 4 ? int(weather) : 0;
    gRaceCurWeather_Region = region;
    gRaceCurWeather_Count = gRAICount;
    gRaceCurWeather_RacNo = gRAIRacNo;
  }
}

ShownRace next_race_of(int region) {
  // A list may have put the international race of another race count into its row.
  const int record = RaceF::enter_international_race(RaceF::gRAICount, RaceF::gRAIRacNo);
  return {region, RaceF::gRAIRacNo, record, RaceF::gRaceCurWeather};
}

bool countdown_shows = false;  // since the last frame

void draw_countdown(float left) {
  countdown_shows = true;
  DrawRemindTime(getCurDateTime(), RaceF::gRaceStartTimeCur, int(left), 0, 88, 40);
}

void tick() {
  if (!std::exchange(countdown_shows, false) || gRaceRemindSec < 29 || gRaceRemindSec > 31) return;
  gLast5SoundInterval += gTimeElapsed;
  if (gLast5SoundInterval < 1000) return;
  gLast5SoundInterval -= 1000;
  SoundF::SoundPlay(0, SoundF::AudLast5Sec, 0.04f, false);
}

void draw_weather(int weather, float left) {
  if (weather < 1 || weather > 4) return;
  BoxF::Draw_TitleBar2(left, -4, 150, 50, {0.3f, 0.3f, 0.3f, 0.4f});
  DrawF::DrawSimpleTexture(weather_icon(weather), left + 8, 3, 35, 35);
  write(TxtF::Weather_Str[weather], {left + 47, 0, 88, 38}, {0.75f, 0.8f}, gDefaultWhite, Align::centre);
}

// A long name is squeezed, so that it stays on the plate.
void write_name(std::string_view name, float left, float right, Color color) {
  const float squeezed = std::min((right - left) / DrawF::text_width(name, 0.95f), 1.f);
  write(name, {left, 1, right - left + 5, 40}, {0.95f * squeezed, 0.95f * std::max(squeezed, 0.8f)}, color,
        Align::left);
}

void draw_race(const ShownRace& race, bool numbered, float left) {
  const int region = race.region, slot = race.slot;
  const Color color = race.record > 0                        ? Color{1, 0.7f, 0, 3}
                      : RaceF::gRaceLocal[region][slot] == 1 ? Color{1, 0.6f, 0.6f, 1}
                                                             : gDefaultWhite;
  if (numbered) write(CStr(race.record > 0 ? race.record : slot), {left + 93, 0, 38, 40}, 1.1f, color, Align::centre);
  Draw_Class(RaceF::gRaceInt[region][slot], RaceF::gRaceClass[region][slot], int(left) + 138, 2, 58, 38);
  float name_left = left + 230;
  if (race.record > 0) {
    DrawFlag(RaceF::gRIN_Region[race.record], int(left) + 230, 6, 38, 28);
    name_left += 55;
  }
  write_name(RaceF::gRaceDesc[region][slot], name_left, left + 464, color);
  if (on("RaceList") || on("RaceCard") || on("RaceResult")) draw_weather(race.weather, left + 580);
}

}  // namespace

void follow_next_race() {
  RaceF::getCurRaceInfo();
  gRaceRemindSec = std::max(DateBetweenToSecond(getCurDateTime(), RaceF::gRaceStartTimeCur), 0);
  follow_weather();
  tick();
}

void Draw_TopBar(bool lDisplayCurRace, std::int64_t lRacCount, int lRacNo, bool lMedalRace) {
  const int region = lMedalRace ? RaceF::gRaceFCR_Region : gUserRegion;
  const bool counts_down = lDisplayCurRace && !on("RaceCard");
  const float left = counts_down ? 48 : -42;

  const ShownRace race = lDisplayCurRace ? next_race_of(region)
                                         : ShownRace{region, lRacNo, RaceF::enter_international_race(lRacCount, lRacNo),
                                                     RaceF::gRaceWeather};
  const bool screenshot = CaptureScrF::gCapScreenStatus != 0;
  if (!screenshot) {
    draw_top_buttons();
    if (on("RaceCard")) DrawRaceInfoTrack(int(left) + 490, -7, region, race.slot);
  }
  DrawF::DrawSimpleTexture(Texbar_top, left, 0);
  DrawFlag(region, 0, 0, 48, 39);
  if (counts_down) draw_countdown(left);
  draw_race(race, !lMedalRace, left);
  if (!screenshot) Draw_BottomBar(race.slot);
}

void Draw_SideBar() {
  const DrawF::Tint tint({0.6f, 0.6f, 0.6f, 0.7f});
  DrawF::DrawSimpleTexture(Texbar_bg_px, 1210, 41, 70, 639);
}

}  // namespace PubF
