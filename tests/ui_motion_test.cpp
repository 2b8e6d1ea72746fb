#include "ui/base/motion.h"

#include <gtest/gtest.h>

TEST(Motion, PointsAndBarsKeepWithinTheirEnds) {
  EXPECT_EQ(PubF::MovePointBetweenVector({0, 0, 0}, {0, 10, 0}, 2), Vec3(0, 8, 0));
  EXPECT_EQ(PubF::MovePointBetweenVector({1, 2, 3}, {1, 2, 3}, 2), Vec3(1, 2, 3));
  EXPECT_EQ(PubF::CalBarRatio(5, 0) + PubF::CalBarRatio(-3, 10), 0);
  EXPECT_EQ(PubF::CalBarRatio(15, 10), 1);
  EXPECT_EQ(PubF::CalBarRatio(5, 10), 0.5f);
}
