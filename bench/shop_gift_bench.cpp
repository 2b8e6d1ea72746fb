// The gift box with a short list and a long one.
#include "bench/screen.h"
#include "shop/gifts.h"

namespace {

template <int count>
void show_gifts(Player& player) {
  using namespace GiftF;
  player.log_in_at("Gift");
  gUGT.clear();
  for (int i = 0; i < count; ++i) {
    const int row = gUGT.add();
    gUGT_Date[row] = gUGT_ExpiredDate[row] = "2024/05/20 11:00:00";
    gUGT_EVT_No[row] = 1 + i % 20;
    for (const Good good : {Good::coins, Good::diamonds, Good::food_1}) gUGT_Reward[row][good] = 1 + i;
  }
  gCurUGTArrNo = 1;
}

const ScreenBenchmarks few("Gifts20", show_gifts<20>), many("Gifts1000", show_gifts<1000>);

}  // namespace
