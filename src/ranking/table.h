// What tells one ranking from another, as far as the server is concerned: the rows of ranking/kinds.inc.
#pragma once
#include <optional>
#include <span>
#include <string_view>

#include "net/code.h"
#include "net/fields.h"
#include "ranking/kind.h"
#include "ranking/row.h"

namespace ranking {

// What a request holds besides its head. The last three name one of several lists of a kind.
enum class Sends { nothing, user, page, user_page, group_page, series, race_slot, room };

// What stands before the rows of a reply
enum class Lead {
  none,
  pages,     // the cursor of the next page, which is asked for at the end of the list; 0 after the last
  cursor,    // the same, but scrolling asks for no further page
  count,     // how many rows follow
  jackpots,  // how many jackpots, their amounts, then the count
};

// How long a list that has come is shown without asking again; with its season each ends
enum class Until { next_race, next_international_race, quarter_past_midnight, next_season };

struct KindRow {
  Kind kind;
  std::string_view name;
  std::optional<RequestCode> code{};
  int event = 0;  // the championship, or 0
  Sends sends = Sends::nothing;
  Lead lead = Lead::none;
  Until until = Until::next_season;
  std::optional<FieldTable<Row>> fields{};

  bool is_past_winners() const { return event != 0 && name.ends_with("History"); }
};

std::span<const KindRow> all_kinds();
const KindRow& row_of(Kind kind);
std::optional<Kind> kind_of_event(int event, bool past_winners);  // empty for an event without a ranking

}  // namespace ranking
