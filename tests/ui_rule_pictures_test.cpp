// The pictures that belong to rules.
#include <gtest/gtest.h>

#include "state/jockeys.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/phone.h"
#include "ui/base/textures.h"
#include "ui/widgets/rule_pictures.h"

TEST(RulePictures, FollowTheRules) {
  Phone phone;
  for (int condition = 1; condition <= 5; ++condition)
    PubF::TexPT_status_arrow[condition] = blank("arrow" + std::to_string(condition), 10, 10);
  EXPECT_EQ(PubF::getConditionTex(1).name(), "arrow1");
  for (const int condition : {5, 0, 6, -1}) EXPECT_EQ(PubF::getConditionTex(condition).name(), "arrow5");

  JockeyF::gJOCGrade[3] = 4;  // jockeys of this grade have no photo, so none may be missed
  EXPECT_FALSE(JockeyF::photo(3));
}
