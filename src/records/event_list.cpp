/*
 * Draws the championships of one category as a list, with a column of category buttons beside it,
 * and handles the taps on both. The choice lives in two globals, gSelectRaceEventType and
 * gSelectEventNo: drawing reads them, and taps and suit_level change them. The list is worked out
 * anew from the event tables for each drawing and each tap on a row, so nothing has to be
 * refreshed when these tables change.
 */
#include "records/event_list.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "core/log.h"
#include "core/text.h"
#include "net/refusals.h"
#include "records/events.h"
#include "rules/championships.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/identity.h"
#include "state/notices.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace RecordF {
namespace {

constexpr Color dark{0.1f, 0.1f, 0.1f, 1}, selected{0, 0.3f, 0.5f, 1};

// Cleared by the first warning and not set again here, so the message comes once in a run of the
// program.
bool gShowWarningWin10 = true;

bool is_newcomer() { return gUserChampLevel == 0; }
bool has_ten_wins() { return gUserFirst >= 10; }
bool has_group() { return gGRPID > 0; }
bool is_anyone() { return true; }

// draw_categories unpacks these members by position, so a change of their order must be made
// there, too.
struct CategoryButton {
  int category;
  const TxtF::Label& label;
  const char* letter;
  int look, top;
  bool (*may_compete)();
};
// Each category that can be selected needs an entry, because select_category uses the search
// result without a check. The last member is also compared with has_ten_wins to decide on the
// warning.
constexpr CategoryButton category_buttons[] = {
    {Category::newcomers, TxtF::Champ_NewUser, "N", Ground::gold, 70, is_newcomer},
    {Category::international, TxtF::Champ_IntRecord, "W", Ground::red, 145, is_anyone},
    {Category::groups, TxtF::Group_ButTitle, "T", Ground::red, 210, has_group},
    {Category::season, TxtF::Champ_Session, "S", Ground::gold, 285, has_ten_wins},
    {Category::g1, TxtF::Champ_AccRecord, "A", Ground::gold, 350, has_ten_wins},
    {Category::betting, TxtF::Champ_BetRecord, "B", Ground::gold, 415, has_ten_wins},
};

const CategoryButton& select_category(int category) {
  gSelectRaceEventType = category;
  // Selects the category's first event by number. The loop has no upper limit, so the category
  // must have at least one event.
  for (gSelectEventNo = 1; category_of(gSelectEventNo) != category;) ++gSelectEventNo;
  return *std::ranges::find(category_buttons, category, &CategoryButton::category);
}

int running_in(int category) {
  int running = 0;
  for (int event = 1; event <= gRaceNoofEvents; ++event)
    running += category_of(event) == category && gRaceEventStatus(event) == 1;
  return running;
}

// Events are numbered from 1 and listed in that order. One without a next start date is left out,
// so the list can be empty.
std::vector<int> listed_events() {
  std::vector<int> events;
  for (int event = 1; event <= gRaceNoofEvents; ++event)
    if (gRaceEvents_Type[event] == gSelectRaceEventType && !gRaceEvents_NextStartDate[event].empty())
      events.push_back(event);
  return events;
}

// The player's rank, or why he has none: on green where he may compete.
void draw_status(int event, int top) {
  using namespace TxtF;
  // The value of the reason is the index, so the labels must stand in the order of Unranked.
  const Label reasons[] = {RecordChamp_Status0, RecordChamp_Status1, RecordChamp_Status2, RecordChamp_Status3,
                           RecordChamp_Status4, RecordChamp_Status5, RecordChamp_Status6};
  constexpr TextLook look{.size = 0.95f, .align = Align::centre, .wrap = true, .fit = true};
  const std::optional<Unranked> reason = why_unranked(event);
  // Having a rank counts as competing. Otherwise the reason must lie between no_horse_entered and
  // too_low, which relies on the order of the enum.
  const bool may_compete = !reason || (*reason >= Unranked::no_horse_entered && *reason <= Unranked::too_low);

  BoxF::Draw_NewBox(may_compete ? Color{0, 0.2f, 0, 1} : dark, 600, top, 150, 95, false);
  if (may_compete) DrawF::Draw_HighLight(603, top + 3, 144, 89);
  // A reason fills the field with a height of 90; the words above a rank get 45, as the number
  // stands below them.
  draw_text(reason ? reasons[int(*reason)] : Record_UpdateRank, 606, top, 138, reason ? 90 : 45, look);

  if (reason) return;
  const int rank = gRaceEvents_RankNo[event], before = gRaceEvents_OldRankNo[event];
  Draw_RecordRankNo(std::max(rank, 0), 637, top + 35);
  // A smaller number is a better rank: from 12 to 8 draws the arrow, from 8 to 12 does not. An old
  // rank of 0 means there was none, so a first rank gets the arrow, too.
  if (rank > 0 && (rank < before || before == 0)) Draw_ArrowUpDown(1, 707, top + 57);
}

std::string last_winner(int event) {
  const std::string& trainer = gRaceEvents_USR_Name[event];
  const std::string& his =
      gRaceEvents_HOR_Name[event].empty() ? gRaceEvents_GRP_Name[event] : gRaceEvents_HOR_Name[event];
  // At least one of the two is empty here, so the sum is the other one alone. If both are, the
  // result is empty, and draw_title then leaves out the line of the winner.
  if (his.empty() || trainer.empty()) return his + trainer;  // a group is named without its leader
  return his + " (" + trainer + ")";
}

void draw_title(int event, int top, bool leaves_room) {
  const std::string winner = last_winner(event);
  DrawF::Draw_ChampTitleCode(event, 120, top + (winner.empty() ? 25 : 5));
  // With a badge the title ends at 175 + 378 = 553, before the badge at 558; without one at 595,
  // before the status field at 600. If there is no winner, it gets the height of both lines.
  draw_text(TxtF::ChampTitle[event] + getRaceGroupStr(gRaceEvents_Group[event]), 175, top + 5, leaves_room ? 378 : 420,
            winner.empty() ? 80 : 40, {.fit = true});
  if (winner.empty()) return;
  const char* const gap = TxtF::Record_LastWinner.ends_with(':') ? " " : "";  // a wide colon brings its own
  draw_text(TxtF::Record_LastWinner + gap + winner, 120, top + 45, 475, 40,
            {.size = 0.95f, .color = Colors::yellow, .fit = true});
}

void draw_double_badge(int top) {
  {
    // The inner block ends the life of the tint before the text is drawn.
    const DrawF::Tint orange(Palette::enamel({0.8f, 0.5f, 0, 1}));
    DrawF::DrawSimpleTexture(TexClass_Bar, 558, top + 5, 40, 40);
  }
  draw_text("x2", 558, top + 1, 40, 40, {.align = Align::centre});
}

void draw_event(int event, int top) {
  // The background comes first, since everything else in the row is drawn over it.
  BoxF::Draw_NewBox(event == gSelectEventNo ? selected : dark, 0, top, 750, 95, false);
  draw_status(event, top);
  const Event::Cup& cup = event_of(event).cup;
  DrawF::DrawSimpleTexture(*cup.picture, cup.place.x, top + cup.place.y);
  const bool is_double = counts_double(event);
  draw_title(event, top, is_double);
  if (is_double) draw_double_badge(top);
}

// The letter with which the badges of a category's events begin
void draw_letter(std::string_view letter, int button_top, bool is_selected) {
  {
    const DrawF::Tint tint(is_selected ? selected : dark);
    DrawF::DrawSimpleTexture(TexClass_Bar, 24, button_top + 12, 28, 28);
  }
  draw_text(letter, 24, button_top + 11, 28, 28, {.size = 0.85f, .color = {0.6f, 1, 0.6f, 1}, .align = Align::centre});
}

}  // namespace

// Moves a player of level 1 from the newcomers to the season, and one of level 0 from any other
// category to the newcomers. It returns true only if it switched; a second call then changes
// nothing, as neither case fits any more.
bool EventList::suit_level() {
  const bool at_newcomers = gSelectRaceEventType == Category::newcomers;
  if (gUserChampLevel != (at_newcomers ? 1 : 0)) return false;
  select_category(at_newcomers ? Category::season : Category::newcomers);
  return true;
}

void EventList::draw() {
  const std::vector<int> events = listed_events();
  // Rows count from 1, hence the - 1 for the vector. The text for an empty list tells whether the
  // events have come at all.
  rows_.draw(
      std::ssize(events),
      [&](int row, float top) {
        rows_.holds(top, events[row - 1]);
        draw_event(events[row - 1], int(top));
      },
      events_have_come() ? TxtF::List_Empty : TxtF::List_NotLoaded);
  draw_categories();
}

void EventList::draw_categories() {
  for (const auto& [category, label, letter, look, top, may_compete] : category_buttons) {
    const bool is_selected = category == gSelectRaceEventType;
    Button& button = ButCategory[category];
    // The button gets no text of its own, because the letter and the label are drawn over it
    // separately.
    draw_text_button(button, "", {10, top, 180}, {.ground = look, .lit = is_selected});
    draw_letter(letter, top, is_selected);
    // Only a label with a space may wrap; a single word is fitted to the width instead.
    const bool has_words = label.find(' ') != label.npos;
    draw_text(label, 56, top + 4, 124, 42, {.size = 0.95f, .align = Align::centre, .wrap = has_words, .fit = true});
    if (may_compete()) DrawF::DrawQty(running_in(category), 5, top - 5);
  }
}

bool EventList::take_category_tap() {
  const auto category = ButCategory.clicked(SoundF::AudSelect);
  if (!category) return false;
  // The category is selected in any case; the warning only comes on top. It concerns the three
  // categories whose condition is has_ten_wins.
  const bool is_too_early = select_category(*category).may_compete == has_ten_wins && !has_ten_wins();
  // The flag is exchanged only after the first test holds, so other taps do not use up the
  // warning.
  if (is_too_early && std::exchange(gShowWarningWin10, false)) show_message("Record_Win10GI_Open");
  return true;
}

bool EventList::take_row_tap() {
  const auto row = rows_.tapped(SoundF::AudSelect);
  const std::vector<int> events = row ? listed_events() : std::vector<int>{};
  // The list may be shorter than when it was drawn, so a row beyond its end is not taken as a tap.
  if (!row || *row > std::ssize(events)) return false;
  gSelectEventNo = events[*row - 1];
  log_line("gSelectEventNo=" + CStr(gSelectEventNo));
  return true;
}

}  // namespace RecordF
