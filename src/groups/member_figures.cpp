#include "groups/member_figures.h"

#include <iterator>

#include "core/number.h"
#include "groups/cells.h"
#include "state/frame.h"
#include "text/labels.h"
#include "ui/widgets/funds.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace UserGroupF {
namespace {

// ---- In a row

void draw_best_wins(const Wins& wins, int left, int top) {
  draw_wins_of(international_badge, wins.international, left + 20, top + 6, 120, 42);
  draw_wins_of(g1_badge, wins.g1, left + 150, top + 6, 150, 42);
  draw_wins_of(g2_badge, wins.g2, left + 310, top + 6, 150, 42);
}

void group_row(const MemberDetails& member, int left, int top) { draw_best_wins(member.for_group.wins, left, top); }
void career_row(const MemberDetails& member, int left, int top) { draw_best_wins(member.career, left, top); }

void contributions_row(const MemberDetails& member, int left, int top) {
  Draw_GroupCoinInOut(Funds::gold_in, member.given.gold, left + 10, top + 5, 140, 46);
  Draw_GroupCoinInOut(Funds::coin_in, member.given.coin, left + 160, top + 5, 140, 46);
  Draw_GroupCoinInOut(Funds::credits_in, member.given.credits, left + 310, top + 5, 160, 46);
}

void season_row(const MemberDetails& member, int left, int top) {
  Draw_ChampPoint(member.season_points, left + 20, top + 6, 130, 44);
  draw_wins_of(g1_badge, member.season.wins.g1, left + 150, top + 6, 85, 42);
  draw_wins_of(g2_badge, member.season.wins.g2, left + 255, top + 6, 85, 42);
  draw_wins_of(g3_badge, member.season.wins.g3, left + 360, top + 6, 85, 42);
}

// ---- Beside the list

void group_panel(const MemberDetails& member, int left, int top) {
  draw_results(member.for_group, left + 40, top + 30, 226, 186);
}

// gold_kind: of Funds; those of coin and credits follow it.
void draw_money(std::string_view title, const Money& money, int gold_kind, int left, int top) {
  draw_strip(title, left, top, 200, 35);
  for (int line = 0; const std::int64_t amount : {money.gold, money.coin, money.credits}) {
    Draw_GroupCoinInOut(gold_kind + line, amount, left, top + 45 + 50 * line, 190, 46);
    ++line;
  }
}

void contributions_panel(const MemberDetails& member, int left, int top) {
  draw_money(TxtF::Group_Title2, member.given, Funds::gold_in, left + 20, top + 20);
  draw_money(TxtF::Group_Title6, member.received, Funds::gold_out, left + 20, top + 225);
}

struct Title {
  int cup;
  std::int64_t MemberDetails::*count;
  const TxtF::Label& name;
};
const Title titles[] = {{8, &MemberDetails::world_trainer, TxtF::Group_WorldTrainer},
                        {3, &MemberDetails::world_horse, TxtF::Group_WorldTopHorse},
                        {4, &MemberDetails::region_trainer, TxtF::Group_RegionTrainer},
                        {5, &MemberDetails::region_horse, TxtF::Group_RegionTopHorse}};

void career_panel(const MemberDetails& member, int left, int top) {
  top += 30;
  for (const Title& title : titles) {
    if (member.*title.count == 0) continue;
    DrawUserCup(title.cup, to_int(double(member.*title.count)), left + 30, top);
    draw_text(title.name, left + 110, top, 180, 56, {.size = 0.9f, .color = gDefaultWhite, .wrap = true, .fit = true});
    top += 62;
  }
  draw_wins(member.career, left + 40, top, 226);
}

void season_panel(const MemberDetails& member, int left, int top) {
  Draw_ChampPoint(member.season_points, left + 65, top + 30, 180, 45);
  draw_results(member.season, left + 40, top + 80, 226, 186);
}

void nothing(const MemberDetails&, int, int) {}

// In the order of MemberFigures
const Figures all_figures[] = {{TxtF::Group_Title1, group_row, group_panel},
                               {TxtF::Group_Title2, contributions_row, contributions_panel},
                               {TxtF::Group_Title3, career_row, career_panel},
                               {TxtF::Group_Title4, season_row, season_panel},
                               {TxtF::Group_Title5, nothing, nothing}};

}  // namespace

const Figures& shown_figures() { return all_figures[gField_Group_Record - 1]; }

void step_figures(int by) {
  constexpr int count = int(std::size(all_figures));
  gField_Group_Record = (gField_Group_Record - 1 + by + count) % count + 1;
  SortGroupMemberList();
}

}  // namespace UserGroupF
