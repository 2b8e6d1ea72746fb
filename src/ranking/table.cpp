/*
 * Builds the table of all rankings once, from the entries of ranking/kinds.inc, and looks rows up
 * by kind or by championship. Each entry names the fields of a reply as a sum of the short runs
 * defined in make_table, so those local names are part of what the entries can use.
 */
#include "ranking/table.h"

#include <cstddef>
#include <vector>

#include "state/championships.h"

namespace ranking {
namespace {

using Run = std::vector<FieldTable<Row>::Entry>;

// The order of the entries is kept, front before back. Taking front by value leaves the named runs
// unchanged for the next sum.
Run operator+(Run front, const Run& back) {
  for (const auto& entry : back) front.push_back(entry);
  return front;
}

std::vector<KindRow> make_table() {
  const Run rank{&Row::rank}, region{&Row::region}, regions{&Row::regions}, horse{decoded(&Row::horse_name)};
  // Row keeps none of these values, so each run is a single unused entry.
  const Run period{unused}, horse_id{unused}, distances{unused}, room_number{unused};

  const Run trainer{&Row::user, &Row::social_id, decoded(&Row::user_name)};
  const Run trainer_abroad{&Row::user, &Row::region, decoded(&Row::user_name)};
  const Run owner_abroad{&Row::user, &Row::region, &Row::social_id, decoded(&Row::user_name)};

  const Run group{&Row::group, decoded(&Row::group_name)}, leader{&Row::user, decoded(&Row::user_name)};
  const Run level{&Row::level}, members{&Row::members, &Row::most_members};
  const Run funds{&Row::gold, &Row::credits, &Row::coin};

  const Run points{&Row::points}, both_points{&Row::points, &Row::current_points};
  const Run international{&Row::international}, wins{&Row::g1, &Row::g2, &Row::g3};
  const Run places{&Row::first, &Row::second, &Row::third, &Row::fourth, &Row::lost};
  const Run medal_places{&Row::first, &Row::second, &Row::third, &Row::lost};
  // Nine entries in this order: the international wins, three grades and five places.
  const Run career = international + wins + places;

  const Run winnings{&Row::winnings, &Row::winning_bets};
  const Run bet{&Row::pool, &Row::stake, &Row::winnings, &Row::net_winnings};
  const Run titles{&Row::titles}, seasons{&Row::seasons}, date{&Row::date}, encoded_date{decoded(&Row::date)};
  const Run past_race{&Row::race_count, &Row::race_slot, &Row::race_record};
  const Run jockey{&Row::jockey}, selection{&Row::selection};

  // An unfilled ranking gets only its kind and name, so its code and fields stay empty and its
  // event 0. The view argument is dropped here.
  return {
#define RANKING(name, code, contest, sends, lead, until, view, fields) \
  {Kind::name,   #name,      RequestCode(code), Contest::contest,      \
   Sends::sends, Lead::lead, Until::until,      FieldTable<Row>(fields)},
#define UNFILLED(name, view) {Kind::name, #name},
#include "ranking/kinds.inc"
#undef RANKING
#undef UNFILLED
  };
}

}  // namespace

std::span<const KindRow> all_kinds() {
  static const std::vector<KindRow> table = make_table();
  return table;
}

// The kind itself is the index, so the entries must stand in the order of the enum, without gaps.
const KindRow& row_of(Kind kind) { return all_kinds()[static_cast<std::size_t>(kind)]; }

std::optional<Kind> kind_of_event(int event, bool past_winners) {
  // Event 0 means no championship and matches nothing.
  for (const KindRow& row : all_kinds())
    if (event != 0 && row.event == event && row.is_past_winners() == past_winners) return row.kind;
  return {};
}

}  // namespace ranking
