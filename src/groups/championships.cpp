#include "groups/championships.h"

#include <algorithm>

#include "groups/group.h"
#include "groups/refusals.h"
#include "net/kit.h"
#include "race/calendar/race_clock.h"
#include "state/race_table.h"
#include "text/labels.h"

using namespace PubF;
using namespace UserGroupF;

namespace {

constexpr std::size_t team_size = 6;

const FieldTable<Entrant> entrant_fields{&Entrant::id, &Entrant::social_id, decoded(&Entrant::name), &Entrant::points,
                                         converted(&Entrant::results, read_results)};

void ask_for_list(Body& b) { b.filler().head().user().password().add(gGRPID).login(); }
Body& ask_for_change(Body& b) { return b.filler().head().account().add(gGRPID); }

Challenge read_challenge(Fields& r) {
  Challenge challenge;
  read_into(r, challenge.race_count, challenge.credits, challenge.coin);
  for (Challenge::Side& side : challenge.sides) read_into(r, side.group, decoded(side.name));
  return challenge;
}

void FillGroupChampFightList(Reply& r) {
  const int count = r.count();
  gGroupChampFight.clear();
  for (int i = 0; i < count; ++i) {
    Challenge& challenge = gGroupChampFight.emplace_back(read_challenge(r));
    challenge.start = Left(DateToStr(RaceF::getDateTimeFromRacCount(challenge.race_count)), 16);
    if (challenge.sides[0].name.empty()) challenge.sides[0].name = gGroupInfo.name;
  }
}

void pay_stakes() {
  gGroupInfo_Credits -= gInputChampFight_Credits;
  gGroupInfo_Coin -= gInputChampFight_Coin;
}

void refuse_entry(Reply& r) { explain(r, {has_left(1), has_moved(2)}); }

void refuse_challenge(Reply& r) {
  explain(r, {has_left(1),
              has_moved(2),
              {5, [] { show_text(TxtF::Group_ChampFightAlready); }},
              {7, funds_lack_credits},
              {8, funds_lack_coin}});
}

}  // namespace

// ---- The group's own championship

void NetProcessF::GroupChampInAdd(Body& b) { ask_for_change(b).add(gGroupTempChampIn_Count).transaction(); }
void NetProcessF::Result_GroupChampInAdd(Reply&) {}
void NetProcessF::Refused_GroupChampInAdd(Reply& r) { refuse_entry(r); }

void NetProcessF::GroupChampInList(Body& b) { ask_for_list(b); }

void NetProcessF::Result_GroupChampInList(Reply& r) {
  const int count = r.count();
  gGroupChampIn.clear();
  entrant_fields.append(r, count, gGroupChampIn);
  gUserGroupInfo = GroupView::entrants;
}

void NetProcessF::GroupChampInDelete(Body& b) { ask_for_change(b).transaction(); }
void NetProcessF::Result_GroupChampInDelete(Reply&) { gUserGroupInfo = GroupView::entrants; }
void NetProcessF::Refused_GroupChampInDelete(Reply& r) { refuse_entry(r); }

// ---- Challenges

void NetProcessF::GroupChampFightList(Body& b) { ask_for_list(b); }

void NetProcessF::Result_GroupChampFightList(Reply& r) {
  FillGroupChampFightList(r);
  gUserGroupInfo = GroupView::challenges;
}

void NetProcessF::GroupChampFightAdd(Body& b) {
  ask_for_change(b).add(gGroupTempChampFight_Count, gInputChampFight_Credits, gInputChampFight_Coin);
  b.add(gGroupTempChampFight_MemberList).transaction();
}

void NetProcessF::Result_GroupChampFightAdd(Reply& r) {
  FillGroupChampFightList(r);
  pay_stakes();
}

void NetProcessF::Refused_GroupChampFightAdd(Reply& r) { refuse_challenge(r); }

void NetProcessF::GroupChampFightAccept(Body& b) {
  ask_for_change(b).add(gGroupTempChampFight_Count, gGroupTempChampFight_GRP_ID, gGroupTempChampFight_MemberList);
  b.transaction();
}

void NetProcessF::Result_GroupChampFightAccept(Reply&) { pay_stakes(); }
void NetProcessF::Refused_GroupChampFightAccept(Reply& r) { refuse_challenge(r); }

void NetProcessF::GroupChampFightDetail(Body& b) { ask_for_list(b); }

void NetProcessF::Result_GroupChampFightDetail(Reply& r) {
  Challenge challenge = read_challenge(r);
  for (int left = r.count(); left > 0; --left) {
    const auto side = std::ranges::find(challenge.sides, r.whole(), &Challenge::Side::group);
    Entrant entrant;
    entrant_fields.read(r, entrant);
    if (side != challenge.sides.end() && side->team.size() < team_size) side->team.push_back(entrant);
  }
  gChampFightDetail = challenge;
  gUserGroupInfo = GroupView::challenge;
}
