// The small marks: which picture stands where, for what it marks.
#include "engine/gui/gui.h"
#include "tests/support/furnished_phone.h"
#include "ui/base/palette.h"
#include "ui/widgets/marks.h"

namespace {

class Marks : public FurnishedPhone {};

TEST_F(Marks, StarsShowTheWayToTheNextGrade) {
  draw([] { PubF::DrawStar(0, 40, 0, 100, 10, 20, 20); });
  EXPECT_EQ(lefts("PT_star").size(), 1u);
  EXPECT_EQ(lefts("40%"), std::vector<float>{123});
  draw([] {
    PubF::DrawStar(7, 50, 0, 100, 10, 20, 20);
    PubF::DrawStar(2, 0, 1, 300, 10, 20, 20);
    PubF::DrawStar(1, 0, 2, 400, 10, 20, 20);
  });
  EXPECT_EQ(lefts("PT_star"), (std::vector<float>{100, 120, 140, 160, 180, 200, 220}));
  EXPECT_FALSE(phone.text("50%"));
  EXPECT_EQ(lefts("BN_horse_star_mating_2"), (std::vector<float>{300, 320}));
  EXPECT_EQ(lefts("BN_horse_star_mating_2_blue"), std::vector<float>{400});
}

TEST_F(Marks, ClassesHaveTheirColors) {
  const struct {
    int international, race_class;
    const char *name, *short_name;
    Color color;
  } classes[] = {{1, 6, "GI", "G1", {0.8f, 0.5f, 0, 1}},
                 {0, 8, "GI", "G1", {0.6f, 0, 0, 1}},
                 {0, 7, "GII", "G2", {0, 0, 0.6f, 1}},
                 {0, 6, "GIII", "G3", {0, 0.6f, 0, 1}},
                 {0, 5, "", "", {0.5f, 1, 1, 1}}};
  for (const auto& c : classes) {
    draw([&] {
      Gui::color = {0.5f, 1, 1, 1};
      PubF::Draw_Class(c.international, c.race_class, 10, 10, 58, 40);
      PubF::Draw_ShortClass(c.international, c.race_class, 100, 10, 58, 40);
      EXPECT_EQ(Gui::color, (Color{0.5f, 1, 1, 1}));
    });
    EXPECT_EQ(color_of("Class_Bar"), Palette::enamel(c.color));
    EXPECT_EQ(places("Class_Bar"), (std::vector<Rect>{{10, 10, 58, 40}, {100, 10, 58, 40}}));
    for (const char* const name : {c.name, c.short_name}) EXPECT_EQ(lefts(name).size(), *name ? 1u : 0u);
  }
}

TEST_F(Marks, AClassCanHaveACount) {
  draw([] { PubF::Draw_Class(1, 8, 100, 10, 40, 32, true, 12, 120); });
  EXPECT_EQ(places("Class_Bar"), (std::vector<Rect>{{100, 10, 27, 25}}));
  EXPECT_EQ(places("Class_Bar2"), (std::vector<Rect>{{120, 10, 82, 25}}));
  EXPECT_EQ(color_of("12"), (Color{0.9f, 0.9f, 0, 0.9f}));
}

TEST_F(Marks, OutsideTheirFamiliesNothingIsDrawn) {
  int next = -1;
  draw([&] {
    for (const int region : {0, 8}) {
      PubF::DrawFlag(region, 0, 0);
      PubF::DrawFlag1(region, 0, 0);
    }
    for (const int level : {-1, 20}) PubF::DrawGroupLevel(level, 0, 0, 60, 60);
    for (const int cup : {0, 11}) next = PubF::DrawUserCup(cup, 3, 100, 0);
    PubF::DrawUserCup(1, 0, 100, 0);
  });
  EXPECT_TRUE(Recording::drawn().empty());
  EXPECT_EQ(next, 0);
  draw([&] {
    PubF::DrawFlag(7, 0, 0);
    PubF::DrawFlag1(1, 0, 0);
    PubF::DrawGroupLevel(0, 0, 0, 60, 60);
    next = PubF::DrawUserCup(10, 1, 100, 0);
  });
  for (const char* const picture : {"flag_DUBAI", "flag1_HK", "badge_lv1", "3D_cup_10"})
    EXPECT_TRUE(phone.picture(picture)) << picture;
  EXPECT_FALSE(phone.picture("Class_Bar"));
  EXPECT_EQ(next, 160);
}

TEST_F(Marks, ArrowsBobOnceASecond) {
  phone.show([] {
    PubF::Draw_ArrowUpDown(1, 0, 0);
    PubF::Draw_ArrowUpDown(2, 300, 100);
  });
  std::vector<float> heights;
  for (int frame = 0; frame < 4; ++frame) {
    phone.frame(0.25f);
    heights.push_back(places("MA_arrow_up")[0].y);
    EXPECT_EQ(places("MA_arrow_down")[0].y, 100 - heights.back());
  }
  EXPECT_EQ(heights, (std::vector<float>{-5, -10, -5, 0}));
}

TEST_F(Marks, RanksAndPlacesHaveTheirBadges) {
  draw([] {
    int left = 0;
    for (const int rank : {0, 1, 3, 20, 21}) PubF::Draw_RecordRankNo(rank, left += 100, 0);
    PubF::Draw_RunNo(5, 700, 0, 77, 60);
    PubF::Draw_RunNo(4, 900, 0, 78, 60);
  });
  EXPECT_EQ(places("PT_icon_Lost"), (std::vector<Rect>{{113, 12, 50, 34}, {700, 0, 46, 35}}));
  EXPECT_EQ(places("letter_1"), (std::vector<Rect>{{213, 11, 50, 35}}));
  EXPECT_EQ(places("letter_3"), (std::vector<Rect>{{315, 12, 45, 31}}));
  EXPECT_EQ(places("letter_20"), (std::vector<Rect>{{417, 14, 40, 28}}));
  EXPECT_EQ(places("PT_icon_Fourth"), (std::vector<Rect>{{900, 0, 46, 34}}));
  for (const char* const text : {"21", "77", "78"}) EXPECT_TRUE(phone.text(text)) << text;
}

}  // namespace
