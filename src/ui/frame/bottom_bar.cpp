// The bottom bar of the frame: what the player owns, the chat, and what belongs to the scene.
#include <string>
#include <string_view>

#include "core/date.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "race/calendar/race_clock.h"
#include "rules/player.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/frame.h"
#include "state/groups.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "text/times.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/frame/frame.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/bet_currency.h"
#include "ui/widgets/countdown.h"

namespace PubF {
namespace {

constexpr Color panel{0.3f, 0.3f, 0.3f, 0.4f};

constexpr auto on = LoadingBoxF::in_scene;
bool betting() { return on("RaceCard") && RaceCardF::gRaceCardInfo == CardView::betting; }

void write(std::string_view text, const Rect& r, TextScale size, Color color, int alignment) {
  DrawF::DrawText(text, r.x, r.y, r.width, r.height, size, color, gDefaultColor, alignment);
}

void draw_icon(Texture icon, float left, float width, float top = 689, float height = 25) {
  DrawF::DrawSimpleTexture(icon, left, top, width, height);
}

// A small button with a larger place to touch
void draw_step(Button& button, Texture picture, float left, const Rect& touch) {
  draw_button(button, picture, {left, 689, 25, 25}, {.reach = touch});
}

// Up to the button behind it, which would hide the last digits of a large one
void draw_balance(std::int64_t balance, float left, float right, Color color) {
  draw_text(CStr(balance), left, 680, right - left, 40, {.size = 0.9f, .color = color, .fit = true});
}

void draw_purse() {
  draw_icon(Texicon_coin, 1113, 25);
  draw_balance(gCredits, 1145, 1233, Colors::white);
  draw_step(ButAddCredits, Texbtn_add, 1234, {1200, 680, 80, 45});
  draw_icon(Texicon_diamond, 968, 28);
  draw_balance(gCoin, betting() ? 1000 : 1002, 1069, {0.4f, 0.9f, 0.9f, 1});
  draw_step(ButAddCoin, Texbtn_add, 1070, {1030, 680, 70, 45});
  if (betting()) return;
  draw_icon(Texicon_gold_tag, 823, 35);
  draw_balance(gGold, 865, 924, Colors::yellow);
  draw_step(ButAddGold, Texbtn_add, 925, {880, 680, 70, 45});
}

std::string of(std::int64_t count, std::int64_t most) { return CStr(count) + "/" + CStr(most); }

void draw_action_points(float left) {
  const std::int64_t points = getCurActionPoint();
  draw_icon(Texicon_energy, left + 15, 15);
  write(of(points, gMaxActionPoint), {left + 30, 680, 85, 40}, 0.9f, Colors::white, Align::centre);
  if (points < gMaxActionPoint) draw_step(ButAddActionPoint, Texbtn_add, left + 114, {left + 90, 680, 70, 45});
}

void draw_chat() {
  const bool group = on("UserGroup");
  const bool lit = group && gGRPID != 0 && UserGroupF::gGroupChatShrink;
  draw_tab(ButChat, Texbtn_chat_room, {0, 680, 55, 40}, {.edge = Edge::left, .pulses = lit, .reach = {0, 680, 90, 42}});
  if (!group) DrawF::DrawQty(gFriendRequest, 45, 695);
}

// ---- What belongs to a scene

void draw_bet(int slot) {
  const Color color = BetColor(slot);
  BoxF::Draw_TitleBar2(200, 680, 280, 45, panel);
  BoxF::Draw_TitleBar2(490, 680, 270, 45, panel);
  write(TxtF::Bet_ChangeUnit, {215, 682, 100, 42}, 0.9f, Colors::white, Align::left);
  draw_icon(Beticon(slot), 300, 25);
  write(of(RaceCardF::gBetUnit, BetMaxBet()), {340, 680, 130, 43}, 1, color, Align::centre);
  draw_step(ButReductBetUnit, Texbtn_reduce, 335, {300, 680, 60, 45});
  draw_step(ButAddBetUnit, Texbtn_add, 445, {445, 680, 60, 45});
  write(TxtF::Bet_TotalBet, {510, 682, 100, 42}, 0.9f, Colors::white, Align::left);
  draw_icon(Beticon(slot), 610, 25);
  write(CStr(RaceCardF::gBetTotalCredits), {645, 680, 130, 43}, 1, color, Align::centre);
}

void draw_room(Color color, bool dead = false) {
  const DrawF::Tint tint(color);
  draw_tab(ButRoom, Texbtn_machine_number, {80, 680, 130, 40}, {.edge = Edge::left, .dead = dead});
  write(CStr(ChatF::gUserRoomNo), {145, 680, 70, 40}, 0.9f, color, Align::left);
}

void draw_way_to_race(bool lit) { draw_tab(ButRaceStart, Texbtn_race_W210xH48, {236, 680, 150, 40}, {.pulses = lit}); }

// The large figures stand still at 99 minutes, and find no room for hours.
void draw_time_until(Time start) {
  const Time now = getCurDateTime();
  if (start - now < std::chrono::minutes{100})
    DrawRemindTime(now, start, 296, 678, 82, 40);
  else
    draw_text(getRemindTime(DateBetweenToSecond(now, start)), 296, 680, 82, 40, {.align = Align::centre, .fit = true});
}

// The way to the player's next race, with the time until then. Once it has started he can watch it there.
void draw_nearest_entry() {
  using namespace RaceF;
  if (started_entry().count != 0) {
    draw_way_to_race(true);
    draw_text(TxtF::HorseList_ChampNow, 296, 680, 82, 40,
              {.color = Colors::yellow, .align = Align::centre, .fit = true});
    return;
  }
  const bool shown = gRaceNearRegister_LastRegion == gRaceNearRegister_Region &&
                     gRaceNearRegister_LastCount == gRaceNearRegister_Count &&
                     gRaceNearRegister_LastRacNo == gRaceNearRegister_RacNo;
  const bool next = RaceNo{gRaceNearRegister_Count, gRaceNearRegister_RacNo} == next_race();
  if (!shown || !next || gRaceNearRegister_Region != gUserRegion) {
    find_nearest_entry();
    gRaceNearRegister_LastRegion = gRaceNearRegister_Region;
    gRaceNearRegister_LastCount = gRaceNearRegister_Count;
    gRaceNearRegister_LastRacNo = gRaceNearRegister_RacNo;
  }
  if (gRaceNearRegister_LastCount == 0 || gRaceNearRegister_LastRacNo == 0) return;
  draw_way_to_race(gRaceNearRegister_RacNo == gRAIRacNo || gNewUser == Lesson::has_entered);
  draw_time_until(gRaceStartTime[gUserRegion][gRaceNearRegister_RacNo]);
}

void draw_home() {
  draw_room(Colors::white);
  draw_nearest_entry();
  if (gURG_MaxHorse < 1) return;
  draw_icon(Texicon_number_horse_tag_race, 650, 40, 683, 35);
  write(of(gURG_Horse, gURG_MaxHorse), {660, 680, 130, 40}, 0.9f, Colors::white, Align::centre);
}

void draw_horses(float left, std::string_view count) {
  BoxF::Draw_TitleBar2(left, 680, 150, 45, panel);
  draw_icon(Texicon_horse_stand, left + 10, 40, 683, 35);
  write(count, {left + 28, 680, 130, 40}, 0.9f, Colors::white, Align::centre);
}

// Those that wait to be looked at take places too: without them nobody would see why he has no room for another.
void draw_ranch() {
  const std::int64_t taken = std::int64_t{gURG_RanchHorse} + gURG_NewHorse;
  if (gURG_MaxRanchHorse >= 1) draw_horses(650, of(taken, gURG_MaxRanchHorse));
}

void draw_breeding() {
  if (gMaxBornHorse > 0) draw_horses(450, of(gBornHorse, gMaxBornHorse));
  draw_icon(Texicon_breeding_right, 680, 35);
  write(CStr(gUserFood[8]), {730, 680, 105, 40}, 0.9f, Colors::yellow, Align::left);
}

void draw_career() {
  const struct {
    float left;
    std::string_view name;
    Color color;
    std::int64_t wins;
    float number;
  } badges[] = {{120, "GI", {0.8f, 0.5f, 0, 1}, gUserINT, 172},
                {290, "GI", {1, 0.4f, 0.35f, 1}, gUserG1, 336},
                {460, "GII", {0.4f, 0.55f, 1, 1}, gUserG2, 512},
                {630, "GIII", {0, 0.8f, 0, 1}, gUserG3, 688}};
  for (const auto& badge : badges) {
    BoxF::Draw_TitleBar2(badge.left, 680, 160, 45, panel);
    write(badge.name, {badge.left + 15, 680, 160, 45}, 1, badge.color, Align::left);
    write(CStr(badge.wins), {badge.number, 679, 140, 45}, {0.95f, 1}, Colors::white, Align::left);
  }
}

}  // namespace

void Draw_BottomBar(int lRacNo) {
  DrawF::DrawSimpleTexture(Texbth_bg_px, 0, 680, gScreenWidth, 40);
  draw_purse();
  if (on("MainScr")) draw_action_points(405);
  if (on("RaceList")) draw_action_points(110);
  draw_chat();
  if (betting()) draw_bet(lRacNo);
  if (on("MainScr")) draw_home();
  if (on("RoomList")) draw_room({0.5f, 0.5f, 0.5f, 1}, true);
  if (on("Ranch") || on("BuyHorse")) draw_ranch();
  if (on("LegHorse")) draw_horses(650, CStr(gNoofLegHorse));
  if (on("Breed")) draw_breeding();
  if (on("UserInfo")) draw_career();
}

}  // namespace PubF
