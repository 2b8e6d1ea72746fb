#include "ui/base/motion.h"

#include <gtest/gtest.h>

TEST(Motion, PointsGlideAndThenFadeIn) {
  Vec3 now{0, 0, 0.5f};
  const Vec3 steps[] = {{25, 0, 0.5f}, {50, 0, 0.5f}, {75, 0, 0.5f}, {100, 0, 0.5f + 125 / 300.0f}, {100, 0, 1}};
  for (const auto& step : steps) {
    now = PubF::VectorMove({0, 0}, {100, 0}, now, 1000, 250);
    EXPECT_LT(glm::distance(now, step), 1e-4f);
  }
  EXPECT_EQ(PubF::VectorMove({9, 9}, {0, 5}, {1, 6, 0.5f}, 100, 50).x, 0);  // backwards, and never past the end
  EXPECT_EQ(PubF::MovePointBetweenVector({0, 0, 0}, {0, 10, 0}, 2), Vec3(0, 8, 0));
  EXPECT_EQ(PubF::MovePointBetweenVector({1, 2, 3}, {1, 2, 3}, 2), Vec3(1, 2, 3));
  EXPECT_EQ(PubF::CalBarRatio(5, 0) + PubF::CalBarRatio(-3, 10), 0);
  EXPECT_EQ(PubF::CalBarRatio(15, 10), 1);
  EXPECT_EQ(PubF::CalBarRatio(5, 10), 0.5f);
}
