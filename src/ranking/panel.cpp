#include "ranking/panel.h"

#include <cstddef>

#include "race/calendar/race_table.h"
#include "ranking/table.h"
#include "ranking/views.h"
#include "rules/championships.h"
#include "state/championships.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "ui/base/hooks/races.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace ranking {
namespace {

constexpr int box_height = 700, margin = 10;

bool is_connection_busy() { return NetProcessF::gNetProcessStart || NetProcessF::gConnectRetry; }

int table_width(const View& view) {
  int width = 0;
  for (const ViewColumn& column : view.columns) width += column.width;
  return width;
}

std::string championship_title(const KindRow& kind) {
  const std::string title = TxtF::ChampTitle[kind.event];
  if (kind.is_past_winners()) return (title.empty() ? "" : title + " - ") + TxtF::Champ_RecordHistory;
  if (kind.kind != Kind::HorseRaceChamp) return title;
  return title + RecordF::getRaceGroupStr(RecordF::gRaceEvents_Group[kind.event]);
}

void declare(const ViewColumn& column) {
  const Heading& heading = column.heading;
  if (heading.badge) return SetHeaderArr(*heading.badge, column.width);
  if (!heading.icon)
    SetHeaderArr(heading.label && column.touch != ViewColumn::name_switch ? *heading.label : "", column.width);
  else if (heading.icon_size.x == 0)
    SetHeaderArr(*heading.icon, column.width);
  else
    SetHeaderArr(*heading.icon, column.width, int(heading.icon_size.x), int(heading.icon_size.y));
}

// The last row of a sheet whose list goes on
void draw_continuation(int top, int width) {
  draw_text(TxtF::Record_PressReload, 0, top, width, row_height, {.color = Colors::yellow, .align = Align::centre});
}

}  // namespace

const View& view_of(Kind kind) {
  static constexpr const View* all[] = {
#define RANKING(name, code, contest, sends, lead, fresh, view, fields) &views::view,
#define UNFILLED(name, view) &views::view,
#include "ranking/kinds.inc"
#undef RANKING
#undef UNFILLED
  };
  return *all[static_cast<std::size_t>(kind)];
}

void Panel::open(Kind kind, int which) {
  const ListName name{kind, which};
  Standings& list = standings(name);
  if (!view_of(kind).keeps_selection) list.selected = 1;
  if (!view_of(kind).keeps_position) list.position = 0;
  // One that is open stays so, and changes to the new list at once.
  if (load(name) || shown_) return show(name);
  awaited_ = name;
  replies_before_ = list.replies;
}

void Panel::open_selected_horses(std::int64_t race_count, int slot) {
  if (slot < 61 || slot > RaceF::gNoofRaceList) return;
  places_ = RaceF::gRIN_NoofRacingHorse[RaceF::enter_international_race(race_count, slot)];
  open(Kind::IntRace, slot);
}

void Panel::show(ListName name) {
  close();
  shown_ = name;
}

void Panel::come_back() {
  if (shown_) look_again(*shown_);
}

void Panel::close() {
  shown_.reset();
  awaited_.reset();
  page_asked_after_.reset();
}

void Panel::update() {
  if (awaited_ && standings(*awaited_).replies != replies_before_) show(*awaited_);
  if (!is_connection_busy()) awaited_.reset();
  if (shown_) follow_season(*shown_);
}

std::optional<BoxPlace> Panel::draw() { return is_open() ? draw_as(view_of(shown_->kind)) : std::nullopt; }

std::optional<BoxPlace> Panel::draw_as(const View& view) {
  if (!is_open()) return {};
  Standings& list = standings(*shown_);
  const int width = table_width(view), count = static_cast<int>(list.rows.size());
  const bool is_sheet = view.frame == View::sheet;

  BoxPlace box;
  if (is_sheet) {
    draw_heading(view, 80, 130);
    rows_.area = {80, 190, 1030, 484};
  } else {
    box = draw_dialog(ButRecordClose, view.width != 0 ? view.width : width + 2 * margin, box_height,
                      view.title ? view.title() : championship_title(row_of(shown_->kind)));
    draw_heading(view, int(box.x) + margin, int(box.y) + view.heading_top);
    const float rows_top = view.heading_top + 55;
    rows_.area = {box.x + margin, box.y + rows_top, float(width), box_height - 18 - rows_top};
  }

  rows_.position = list.position;
  const auto draw_line = [&](int number, float top) {
    number <= count ? draw_row(view, list, number, int(top)) : draw_continuation(int(top), width);
  };
  const bool is_missing = list.cursor == 1;  // also if it once was there, and has grown old since
  rows_.draw(count + (is_sheet && list.cursor >= 1), draw_line, is_missing ? TxtF::List_NotLoaded : TxtF::List_Empty);
  list.position = rows_.position;

  if (view.draw_side) view.draw_side(box, list.row(list.selected));
  return box;
}

void Panel::draw_heading(const View& view, int left, int top) {
  ClearHeaderArr();
  for (const ViewColumn& column : view.columns) declare(column);
  Draw_New_Bar_Heading(left, top);
  for (const auto& [heading, width, draw, touch] : view.columns) {
    if (touch == ViewColumn::name_switch)
      draw_heading_buttons(ButField1[0], ButField1[1], *shows_owners_ ? TxtF::Race_UserName : *heading.label,
                           {left, top + 5, width});
    left += width;
  }
}

void Panel::draw_row(const View& view, const Standings& list, int number, int top) {
  const Row& row = *list.row(number);
  rows_.holds(top, row.user, 100 * row.race_count + row.race_slot);
  const bool is_own = view.marks_group ? gGRPID > 0 && row.group == gGRPID : row.user == gUserID;
  if (view.frame == View::sheet)
    Draw_New_Bar_Detail(RowColor::dark, true, is_own, 0, top);
  else
    Draw_New_Bar_Detail(RowColor::dark, false, view.selects && number == list.selected, 0, top, is_own);
  int left = 0;
  for (const ViewColumn& column : view.columns) {
    if (column.draw) column.draw({row, number, left, top, column.width, *shows_owners_, places_});
    if (column.touch == ViewColumn::replay_button)
      draw_text_button(ButReplay[number], TxtF::Race_RaceReplay, {left + 10, top + 1, column.width - 20},
                       {.color = {0, 0.4f, 0, 0.8f}, .icon = Texicon_energy});
    left += column.width;
  }
}

// A page that does not come is asked for again only when the list is scrolled to its end anew: a list too short to
// scroll would else ask in every frame, and the player could never get past the box of a failed transfer.
void Panel::turn_page(Standings& list) {
  if (!rows_.near_end()) return page_asked_after_.reset();
  if (row_of(shown_->kind).lead != Lead::pages || list.cursor == 0) return;
  if (is_connection_busy() || page_asked_after_ == list.replies) return;
  page_asked_after_ = list.replies;
  list.position -= 10;
  load_next_page(*shown_);
}

bool Panel::take_tap() {
  if (!is_open()) return false;
  const View& view = view_of(shown_->kind);
  Standings& list = standings(*shown_);
  if (view.frame != View::sheet) turn_page(list);
  if (ButRecordClose.clicked(*view.close_sound)) {
    close();
  } else if (ButField1.clicked(SoundF::AudClick)) {
    *shows_owners_ = !*shows_owners_;
  } else if (const auto replayed = ButReplay.clicked(SoundF::AudSelect)) {
    list.selected = *replayed;
    if (const Row* const race = list.row(*replayed)) MainScrF::PrepareRaceCard(race->race_count, race->race_slot);
  } else if (const auto tapped = view.selects ? rows_.tapped(SoundF::AudSelect) : std::nullopt) {
    list.selected = *tapped;
  } else {
    return false;
  }
  return true;
}

}  // namespace ranking
