// What the ranks of a championship win, read from its two texts in state/championships.h, and the panel that shows it.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/checked.h"
#include "ui/base/boxes.h"

namespace RecordF {

struct Prize {
  struct Horse {
    int number = 0, grade = 0;
    std::string name{};
    int born = 0;  // the colour of its stars
  };
  int first_rank = 0, last_rank = 0;
  std::int64_t gold = 0, credits = 0, coin = 0;  // medals, coins, diamonds
  Array<int, 9> food{};                          // 1 to 8
  int coupons = 0;
  std::vector<Horse> horses{};
};

class PrizePanel {
 public:
  void draw(const BoxPlace& ranking_box, int event, int rank);  // rank 0: the box alone

 private:
  const Prize* prize_of(int event, int rank);

  std::string read_from_;
  std::vector<Prize> prizes_;
};

}  // namespace RecordF
