// The sheet that tells of a retired horse: who it is, and the GI races that it has won. For legends and the farm.
#pragma once
#include <string_view>

#include "ui/base/scroll_list.h"

class RecordSheet {
 public:
  struct Horse {
    std::string_view name, sex;
    int region = 0, grade = 0, grade_percent = 0;
    int international_wins = 0, g1_wins = 0;
    // Eight characters a race: 9 if it was international, the region, its number in two, the place, the jockey in three
    std::string_view results;
  };

  void draw(const Horse& horse, int left, int top);  // 400 x 590

 private:
  ScrollList wins_{{}, 70};
};

void draw_empty_board();  // where no horse is yet
