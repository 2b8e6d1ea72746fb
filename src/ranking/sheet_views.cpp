/*
 * Puts plain tables together from shared columns: a first column, the leading name, mostly an
 * owner and a photo, and then the figures. The three builders of_trainers, of_horses and of_groups
 * fix the order of the names, and sheet joins the parts and sets the frame. The fixed tables are
 * constants, while champion_horses builds a new view at each call.
 */
#include <utility>

#include "core/text.h"
#include "ranking/columns.h"
#include "ranking/views.h"
#include "state/identity.h"
#include "ui/base/hooks/services.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace ranking::views {
namespace {

using namespace column;
using Colors::white, Colors::yellow;
using Columns = std::vector<ViewColumn>;

// Shows the place of the row in the list, counted from 1, whatever rank was sent; ranked shows the
// rank in the row, which is 0 if none came.
ViewColumn counted() {
  return {{}, 80, [](const Cell& cell) { write(cell, CStr(cell.number)); }};
}

ViewColumn ranked() {
  return {{}, 80, [](const Cell& cell) { write(cell, CStr(cell.row.rank)); }};
}

// The name that leads a row, with the sign of friendship for any other trainer among the first hundred
ViewColumn lead(const Texture& icon, Name name) {
  // The lambda outlives this call, so it keeps a copy of the member pointer.
  return {{.icon = &icon}, 300, [name](const Cell& cell) {
            // A narrowed copy of the cell keeps the name clear of the sign: 300 - 45 = 255, just
            // where the sign is drawn. Names without a sign are narrowed as well.
            Cell text = cell;
            text.width -= 45;
            write_name(text, cell.row.*name);
            if (cell.number <= 100 && cell.row.user != gUserID)
              DrawF::DrawSimpleTexture(Texicon_friend_add, cell.left + 255, cell.top + 16);
          }};
}

ViewColumn owner() { return name({.icon = &TexPT_User_icon}, 300, &Row::user_name); }

// The picture belongs to the row's user, so beside a horse it shows the owner and beside a group
// the leader.
ViewColumn photo() {
  return {{}, 60, [](const Cell& cell) {
            DrawF::DrawSimpleTexture(FacebookF::getFacebookPic(cell.row.social_id), cell.left + 1, cell.top - 1, 58,
                                     58);
          }};
}

// Both lists end up in one: the first is taken by value and can be moved into the view, the second
// is copied behind it.
View sheet(Columns columns, const Columns& more = {}) {
  columns.insert(columns.end(), more.begin(), more.end());
  return {.columns = std::move(columns), .frame = View::sheet};
}

View of_trainers(const ViewColumn& first, const Columns& figures) {
  return sheet({first, lead(TexPT_User_icon, &Row::user_name), photo()}, figures);
}
View of_horses(const ViewColumn& first, const Columns& figures) {
  return sheet({first, lead(TexPT_Horse_icon, &Row::horse_name), owner(), photo()}, figures);
}
View of_groups(const ViewColumn& first, const Columns& figures) {
  return sheet({first, lead(TexPT_UserGroup_icon, &Row::group_name), owner(), photo()}, figures);
}

// Only the heading of the first column varies; an empty one leaves that column without label and
// icon.
Columns all_wins(const Heading& first) {
  return {figure(first, 100, &Row::international, yellow), figure(g1, 100, &Row::g1), figure(g2, 100, &Row::g2),
          figure(g3, 100, &Row::g3)};
}

Columns great_wins(Color first) { return {figure(g1, 120, &Row::g1, first), figure(g2, 120, &Row::g2)}; }

ViewColumn titles(const TxtF::Label& label) {
  return {{&label}, 500, [](const Cell& cell) {
            draw_text("x" + CStr(cell.row.titles), cell.left + 62, cell.top + 3, 113, row_height, {.color = yellow});
          }};
}

ViewColumn place(const Texture& icon, Figure count) {
  return figure({.icon = &icon, .icon_size = {50, 34}}, 120, count);
}

// Headings keep a pointer to their label, so this one needs a lifetime as long as the views.
constexpr TxtF::Label jackpot = "Jackpot";

}  // namespace

const View top_trainers = of_trainers(counted(), all_wins(international));
const View top_horses = of_horses(counted(), great_wins(white));
const View top_groups = of_groups(counted(), great_wins(yellow));
const View last_top_groups = of_groups(counted(), great_wins(white));

// The tables of past winners begin with newest() in place of a count and leave the heading of the
// first figure empty.
const View past_top_trainers = of_trainers(newest(), all_wins({}));
const View past_top_horses = of_horses(newest(), {figure({}, 120, &Row::g1)});
const View past_top_groups = of_groups(newest(), {figure({}, 120, &Row::g1)});

const View trainer_titles = of_trainers(counted(), {titles(TxtF::Record_User_NoofTop)});
const View owner_titles = of_trainers(counted(), {titles(TxtF::Record_Horse_NoofTop)});
const View bet_jackpots = of_trainers(
    counted(), {figure({&TxtF::Record_Score}, 250, &Row::points, yellow), figure({&jackpot}, 250, &Row::jackpot)});

// Pages 2 and 3 use the short list of names, without owner and photo, which leaves room for four
// columns of 100 or five of 120.
View champion_horses(int page, bool past_winners) {
  const ViewColumn first = past_winners ? newest() : ranked();
  const Columns names{first, lead(TexPT_Horse_icon, &Row::horse_name)};
  // Past winners have no column of current points, so the total takes its 120 as well: 240 in
  // either case.
  const ViewColumn total = figure({&TxtF::Record_BestPoint}, past_winners ? 240 : 120, &Row::points, yellow);
  if (page == 1 && past_winners) return of_horses(first, {total});
  if (page == 1) return of_horses(first, {figure({&TxtF::Record_CurPoint}, 120, &Row::current_points), total});
  if (page == 2) return sheet(names, all_wins(international));
  if (page == 3)
    return sheet(names, {place(TexPT_icon_First, &Row::first), place(TexPT_icon_Second, &Row::second),
                         place(TexPT_icon_Third, &Row::third), place(TexPT_icon_Fourth, &Row::fourth),
                         place(TexPT_icon_Lost, &Row::lost)});
  // The prize column has a heading and a width but an empty draw function, which must not be
  // called.
  return past_winners ? sheet(names) : sheet(names, {{{.icon = &TexPT_Horse_icon}, 130, {}}});
}

}  // namespace ranking::views
