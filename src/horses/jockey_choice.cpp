#include "horses/jockey_choice.h"

#include "core/log.h"
#include "horses/entry.h"
#include "horses/jockey_cells.h"
#include "horses/list_state.h"
#include "rules/horse_store.h"
#include "rules/skill_launch.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/stable.h"
#include "ui/toolkit.h"
#include "ui/widgets/table.h"

using namespace PubF;
using MainScrF::selected_horse;
using SkillLaunchF::CheckSkillLaunch;

namespace HorseListF {
namespace {

enum { method_column = 1, pay_column, rapport_column, friendship_column, hire_column };

int gSelectJockeyLineNo = 1;

int offer_count() { return static_cast<int>(gRegisterJockeyID.size()); }
int jockey_in(int row) { return row <= offer_count() ? gRegisterJockeyID[std::size_t(row - 1)] : 0; }

// The row stays from one horse to the next, which may have fewer offers.
int selected_row() { return gSelectJockeyLineNo <= offer_count() ? gSelectJockeyLineNo : 1; }

// No skill is used in a medal race.
bool skill_counts() { return gRegisterType != EntryKind::medal; }

// How well he rides the way the horse runs
int tick_of(int jockey) { return skill_at(jockey, gHORRunningMethod[selected_horse()][0] - '0'); }

void draw_ticks(int ticks, float left, float top) {
  if (ticks != 2) return DrawF::DrawSimpleTexture(ticks == 1 ? Texicon_tick : Texicon_cross, left + 5, top, 30, 25);
  for (const float at : {left, left + 10}) DrawF::DrawSimpleTexture(Texicon_tick, at, top, 30, 25);
}

// The best ride for tickets, the others for a share of the prize.
void draw_pay(int grade, float top) {
  const float left = gHeaderLeft[pay_column];
  const int tickets = grade - 5;
  if (tickets < 1) {
    const char* const share = grade == 5 ? "20%" : grade >= 3 ? "10%" : "5%";
    return draw_words(TxtF::SelectJockey_Per2 + TxtF::gCYellow + share + TxtF::gCDefault, pay_column, top);
  }
  const float shift = 5 * float(tickets - 1);
  DrawF::DrawSimpleTexture(Texicon_jockey_ticket, left + 40 + shift, top + 8, 60, 40);
  if (tickets == 2) DrawF::DrawSimpleTexture(Texicon_jockey_ticket, left + 35, top + 8, 60, 40);
  draw_text("x " + CStr(tickets), left + 120 + shift, top, 70, 56, {.color = Colors::yellow});
}

// What the entry takes as soon as a jockey is hired
void draw_fee(float left, float top) {
  const Price price = price_of_entry();
  draw_text(TxtF::RaceList_RegisterFee, left, top, 120, 52, {.fit = true});
  left += 130;
  const std::pair<Texture, int> amounts[] = {{Texicon_coin, price.credits},
                                             {Texicon_gold_tag, price.gold},
                                             {Texicon_diamond, price.coin},
                                             {Texicon_energy, price.action_points}};
  for (const auto& [icon, amount] : amounts) {
    if (amount == 0) continue;
    DrawF::DrawSimpleTexture(icon, left, top + 8, 40, 36);
    draw_text(CStr(amount), left + 46, top, 60, 52, {.size = 1.1f, .color = Colors::yellow});
    left += 110;
  }
}

}  // namespace

void JockeyChoice::draw() {
  const BoxPlace box = draw_dialog(ButSelectJockeyClose, 1200, 600, TxtF::SelectJockey_Title);
  declare_jockey_columns();
  SetHeaderArr(TxtF::SelectJockey_Pay, 200);
  SetHeaderArr(TxtF::SelectJockey_Match, 150);
  SetHeaderArr(TxtF::SelectJockey_FriendMatch, 150);
  SetHeaderArr("", 150);
  Draw_New_Bar_Heading(int(box.x) + 10, int(box.y) + 52);
  offers_.area = {box.x + 10, box.y + 107, 1180, 405};
  offers_.draw(offer_count(), [&](int row, float top) { draw_row(row, top); });

  if (const int chosen = jockey_in(selected_row()); chosen != 0) {
    gSelectJockeyTick = tick_of(chosen);
    gSelectJockeyMatchPer = getJokceyMatchPer(chosen);
  } else {
    gSelectJockeyTick = gSelectJockeyMatchPer = 0;
  }
  draw_buttons(box.x);
  if (gShowUserJockeyList) Draw_UserJockeyList();
}

void JockeyChoice::draw_row(int row, float top) {
  const int jockey = jockey_in(row), ticks = tick_of(jockey), rapport = getJokceyMatchPer(jockey);
  Draw_New_Bar_Detail(RowColor::dark, false, row == selected_row(), friendship_column, 0, int(top));
  draw_jockey(jockey, top);
  draw_ticks(ticks, gHeaderLeft[method_column] + 135, top + 27);
  draw_pay(JockeyF::gJOCGrade[jockey], top);
  rapport < 1 ? draw_words(TxtF::SelectJockey_NeverJockey, rapport_column, top)
              : draw_percent(rapport, rapport_column, top);
  draw_friendship(jockey, friendship_column, top);

  const bool is_taught = gNewUser == Lesson::choose_jockey, is_within_reach = can_hire(jockey);
  const bool spurts =
      !is_taught && skill_counts() && CheckSkillLaunch(SkillLaunchF::with_jockey, gSelectRacNo, ticks, rapport);
  draw_text_button(ButJockeyRegister[row], TxtF::SelectJockey_Hire, {gHeaderLeft[hire_column] + 10, top + 1, 130},
                   {.color = spurts ? orange_ground : green_ground,
                    .pulses = is_taught && is_within_reach,
                    .dead = is_taught && !is_within_reach});
  ButSelectJockey[row] = DrawF::touchable({0, top + 1, 1180, 60});
}

void JockeyChoice::draw_buttons(float left) {
  DrawF::Draw_Line(Divider::level, int(left) + 10, 580, 1180, {0.6f, 0.6f, 0.6f, 0.8f});
  draw_tab(ButUsedJockey, Texbtn_icon_jockey, {left + 20, 592, 84, 54});
  draw_fee(left + 130, 592);
  if (skill_counts()) {
    const bool spurts = CheckSkillLaunch(SkillLaunchF::with_chosen_jockey, gSelectRacNo);
    draw_text_button(ButSkillLaunch, TxtF::Skill_Launch, {left + 746, 595, 200},
                     {.color = spurts ? orange_ground : green_ground});
  }
  if (const int searches = gHORJockeyTimeAdd[selected_horse()]; searches == 3 || searches == 4)
    draw_text_button(ButJockeyAdd, TxtF::HorseList_JockeyAdd, {left + 976, 595, 200}, {.color = green_ground});
}

void JockeyChoice::tap() {
  if (gShowUserJockeyList) {
    gShowUserJockeyList = !user_jockey_list_closed();
    return;
  }
  constexpr int with_jockey = 2;
  if (ButSelectJockeyClose.clicked(SoundF::AudClose)) open_dialog = Dialog::none;
  if (const auto row = ButJockeyRegister.clicked(SoundF::AudSelect)) hire(*row);
  if (const auto row = ButSelectJockey.clicked(SoundF::AudSelect)) gSelectJockeyLineNo = *row;
  if (ButUsedJockey.clicked(SoundF::AudClose)) gShowUserJockeyList = true;
  if (ButJockeyAdd.clicked(SoundF::AudClose)) offer_scouting();
  if (ButSkillLaunch.clicked(SoundF::AudClose)) SkillLaunchF::Start_SkillLaunch(with_jockey);
}

void JockeyChoice::hire(int row) {
  if (gNewUser == Lesson::choose_jockey) FlurryF::Flurry_logEvent("New010-Select Jockey");
  gSelectJockeyLineNo = row;
  const int jockey = jockey_in(row);
  PrepareRegister(jockey);
  log_line("gSelectJockeyID=" + CStr(jockey) + "/" + JockeyF::gJOCName[jockey]);
}

bool JockeyChoice::is_hiring() {
  for (int row = 1; row <= offer_count(); ++row)
    if (ButJockeyRegister[row].touched()) return true;
  return false;
}

}  // namespace HorseListF
