// The home screen: the stable, its camera, and the buttons beside it.
#include "engine/world/object.h"
#include "rules/horse_store.h"
#include "server/far_along.h"
#include "stable/main_view.h"
#include "state/home.h"
#include "tests/support/game_test.h"

using namespace MainScrF;

namespace {
struct Home : GameTest {};
}  // namespace

TEST_F(Home, LooksAtTheFirstHorse) {
  log_in(server::far_along);
  see("home");
  EXPECT_EQ(horse_count(), 4);
  EXPECT_EQ(selected_horse(), 1);
  EXPECT_TRUE(sees(PubF::gHORName[1]));
  EXPECT_FLOAT_EQ(find_object("StableCamera").position().x, 24);
}
