// Moves of the long test: the rankings.
#include "server/tally.h"
#include "tests/support/long_play.h"

namespace {

// Page by page to the end: the ranks follow each other, and his own row holds his career.
void read_region_ranking(LongPlay& play) {
  constexpr int row_length = 8;
  int rank = 0, own_rank = 0;
  for (int cursor = 1; cursor != 0;) {
    const Fields page = play.ask("D51", cursor);
    cursor = page.num(1);
    for (int row = 2; row < page.size(); row += row_length) {
      ASSERT_EQ(page.num(row), ++rank);
      if (page.whole(row + 1) != play.player().id) continue;
      own_rank = rank;
      EXPECT_EQ(page.num(row + 7), trainer_career(play.world(), play.player().id, play.player().region).g3);
    }
  }
  EXPECT_EQ(own_rank, career_rank(play.world(), play.player().id, play.player().region));
}

// Numbers out of range are refused or give an empty list, and never throw.
void ask_for_any_list(LongPlay& play) {
  const int number = play.luck.between(-2, 66);
  play.ask(play.luck.one_of(std::array{"D08", "D09", "D19", "D53", "D54", "D06", "D11P"}), number);
}

const Moves moves{{"read the region's ranking", read_region_ranking}, {"ask for any list", ask_for_any_list}};

}  // namespace
