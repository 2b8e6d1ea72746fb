#include "ranking/lists.h"

#include <algorithm>
#include <map>
#include <utility>

#include "core/lifetime.h"
#include "core/log.h"
#include "net/kit.h"
#include "net/renewal.h"
#include "ranking/table.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/groups.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/rankings.h"
#include "ui/base/hooks/records.h"

namespace ranking {
namespace {

std::map<std::pair<Kind, int>, Standings>& held = of_season;
std::map<Kind, int>& asked_for = of_season;  // which list of a kind its request is about

// ---- When to ask

Time next_international_race() {
  constexpr int first_slot = 61;
  return RaceF::gRaceStartTime[PubF::gUserRegion][std::max(RaceF::gRAIRacNo, first_slot)];
}

Time next_quarter_past_midnight() {
  using namespace std::chrono;
  constexpr minutes quarter{15};
  return ceil<days>(PubF::getCurDateTime() - quarter) + quarter;
}

// All end with the season.
Time end_of(Until until) {
  switch (until) {
    case Until::next_race: return RaceF::gRaceStartTimeCur;
    case Until::next_international_race: return next_international_race();
    case Until::quarter_past_midnight: return next_quarter_past_midnight();
    default: return Fresh::season_end();
  }
}

// Tells whether there was anything fresh to keep.
bool keep_if_fresh(ListName name) {
  Standings& list = standings(name);
  if (list.fresh) return true;
  list.rows.clear();
  list.cursor = 1;
  return false;
}

void ask(ListName name) {
  const auto& code = row_of(name.kind).code;
  if (!code) return;
  asked_for[name.kind] = name.which;
  NetProcessF::start_request(*code);
}

// ---- The request

void write(Kind kind, Body& b) {
  const int which = asked_for[kind];
  const Standings& list = standings({kind, which});
  const int cursor = list.begins_anew ? 1 : list.cursor;
  const Sends sends = row_of(kind).sends;
  b.version().language();
  if (sends == Sends::series) b.add(which);
  b.device();
  if (sends == Sends::user || sends == Sends::user_page) b.user();
  if (sends == Sends::group_page) b.add(PubF::gGRPID);
  if (sends == Sends::page || sends == Sends::user_page || sends == Sends::group_page) b.add(cursor);
  if (sends == Sends::race_slot) b.add(which);
  if (sends == Sends::room) b.key_and_time().add(which);
}

// ---- The reply

// Rows that are promised and not sent are empty, but so many of them are damage.
int read_count(Reply& r, int fields_of_a_row) {
  constexpr int most_missing = 100;
  const int count = std::max(r.num(), 0);
  if (count > r.rows_left(fields_of_a_row) + most_missing) throw DamagedReply("a ranking of rows that are not there");
  return count;
}

std::vector<Row> read_rows(Reply& r, const FieldTable<Row>& fields, bool counted) {
  std::vector<Row> rows;
  fields.append(r, counted ? read_count(r, fields.size()) : r.rows_left(fields.size()), rows);
  return rows;
}

std::vector<Row> read_with_jackpots(Reply& r, const FieldTable<Row>& fields) {
  constexpr std::size_t least_places = 50;
  std::vector<std::int64_t> jackpots(static_cast<std::size_t>(read_count(r, 1)));
  for (std::int64_t& jackpot : jackpots) jackpot = r.whole();
  std::vector<Row> rows = read_rows(r, fields, true);
  for (std::size_t i = 0; i < std::min(rows.size(), jackpots.size()); ++i) rows[i].jackpot = jackpots[i];
  rows.resize(std::max(rows.size(), least_places));
  return rows;
}

bool is_own(const KindRow& kind, const Row& row) {
  if (kind.sends == Sends::group_page) return PubF::gGRPID > 0 && row.group == PubF::gGRPID;
  return row.user == PubF::gUserID;
}

// Of several horses of his the best one counts.
int own_rank(const KindRow& kind, const std::vector<Row>& rows) {
  int rank = 0;
  for (const Row& row : rows)
    if (is_own(kind, row) && (rank == 0 || row.rank < rank)) rank = row.rank;
  return rank;
}

// His ranks by career, which a login tells too
struct CareerRank {
  Kind kind;
  std::int64_t& rank;
  Fresh& fresh;
  int replies_before = 0;  // of the list, when it was asked for last
} career_ranks[] = {{Kind::UserWorldRank, PubF::gUserWorldRank, PubF::gWorldRank_Fresh},
                    {Kind::UserRegionRank, PubF::gUserRegionRank, PubF::gRegionRank_Fresh}};

// Who stands too far down is not looked for any further.
void keep_career_rank(const CareerRank& his, int rank, const Standings& list) {
  constexpr int most_rows = 200;
  if (rank != 0) his.rank = rank;
  if (rank != 0 || list.cursor == 0 || std::ssize(list.rows) >= most_rows) his.fresh = true;
}

void keep_own_rank(const KindRow& kind, const Standings& list) {
  const int rank = own_rank(kind, list.rows);
  for (const CareerRank& his : career_ranks)
    if (his.kind == kind.kind) keep_career_rank(his, rank, list);
  if (rank == 0) return;
  if (kind.event != 0 && !kind.is_past_winners()) RecordF::gRaceEvents_RankNo[kind.event] = rank;
  if (kind.kind == Kind::GroupNoofG1) UserGroupF::gGroupInfo_WorldRank = rank;
}

void read(const KindRow& kind, Reply& r) {
  const int cursor = kind.lead == Lead::pages || kind.lead == Lead::cursor ? r.num() : 0;
  std::vector<Row> page = kind.lead == Lead::jackpots ? read_with_jackpots(r, *kind.fields)
                                                      : read_rows(r, *kind.fields, kind.lead == Lead::count);
  log_line("Result_Record" + std::string(kind.name) + " ok");

  Standings& list = standings({kind.kind, asked_for[kind.kind]});
  if (std::exchange(list.begins_anew, false)) list.rows.clear();
  list.season = Fresh::season_start();
  list.cursor = page.empty() ? 0 : cursor;  // pages without rows would never end
  std::ranges::move(page, std::back_inserter(list.rows));
  keep_own_rank(kind, list);
  list.fresh.until({end_of(kind.until)});
  ++list.replies;
}

// A later page is missing at the end of a list that is there, and scrolling asks for it again.
void refuse(Kind kind, Reply& r) {
  if (standings({kind, asked_for[kind]}).cursor <= 1) explain(r, {});
}

}  // namespace

const Row* Standings::row(int number) const {
  return number >= 1 && number <= std::ssize(rows) ? &rows[static_cast<std::size_t>(number - 1)] : nullptr;
}

Standings& standings(ListName name) { return held[{name.kind, name.which}]; }

bool load(ListName name) {
  const bool is_there = keep_if_fresh(name);
  if (standings(name).cursor == 1) ask(name);
  return is_there;
}

void load_next_page(ListName name) {
  log_line("Load_Record" + std::string(row_of(name.kind).name));
  keep_if_fresh(name);
  if (standings(name).cursor != 0) ask(name);
}

void follow_season(ListName name) {
  Standings& list = standings(name);
  const auto& code = row_of(name.kind).code;
  const bool stays = list.season == Fresh::season_start() && !list.fresh;  // under his eyes, though others have raced
  if (!code || stays || !renew(list.fresh, *code)) return;
  asked_for[name.kind] = name.which;
  list.begins_anew = true;
}

void look_again(ListName name) {
  Standings& list = standings(name);
  if (!list.fresh) list.season = {};  // so that it is followed
}

// Page after page until he is found, each a request of its own: whatever he starts goes first.
void follow_career_ranks() {
  for (CareerRank& his : career_ranks) {
    Standings& list = standings({his.kind});
    const RequestCode code = *row_of(his.kind).code;
    const bool goes_on = !his.fresh && list.fresh && list.replies != his.replies_before;
    if (!(goes_on ? NetProcessF::start_quiet_request(code) : renew(his.fresh, code))) continue;
    list.begins_anew = !list.fresh;
    his.replies_before = list.replies;
    return;
  }
}

}  // namespace ranking

void RecordF::forget_rankings() {
  for (auto& [name, list] : ranking::held) list.fresh = false;
  for (const ranking::CareerRank& his : ranking::career_ranks) his.fresh = false;
}

#define RANKING(name, ...)                                                                                    \
  void NetProcessF::Record##name(Body& b) { ranking::write(ranking::Kind::name, b); }                         \
  void NetProcessF::Result_Record##name(Reply& r) { ranking::read(ranking::row_of(ranking::Kind::name), r); } \
  void NetProcessF::Refused_Record##name(Reply& r) { ranking::refuse(ranking::Kind::name, r); }
#define UNFILLED(...)
#include "ranking/kinds.inc"
