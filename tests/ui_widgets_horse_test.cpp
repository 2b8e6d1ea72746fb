// The panels of horses.
#include "core/date.h"
#include "state/championships.h"
#include "tests/support/furnished_phone.h"
#include "ui/widgets/horse_panel.h"

namespace {

class HorsePanel : public FurnishedPhone {};

constexpr Color white{1, 1, 1, 1}, red{1, 0, 0, 1}, light_green{0.7f, 1, 0.7f, 1}, light_blue{0.7f, 0.7f, 1, 1};

TEST_F(HorsePanel, TheNameTellsTheOwner) {
  const struct {
    std::int64_t owner, me;
    int room;
    Color color;
    float top;
  } cases[] = {
      {0, 0, 3, white, 100}, {7, 7, 0, light_green, 100}, {8, 7, 0, light_blue, 100}, {7, 7, 3, light_green, 121}};
  for (const auto& c : cases) {
    draw([&] { PubF::DrawHorseInfo(100, 100, 300, 20, red, "Arrow", 0, "", "", 1, 4, c.owner, c.me, c.room); });
    EXPECT_EQ(color_of("Arrow"), c.color);
    EXPECT_EQ(color_of("4"), red);
    EXPECT_EQ(lefts("3").size(), c.top > 100 ? 1u : 0u);
  }
}

TEST_F(HorsePanel, ArrowsStandForRunningMethods) {
  const struct {
    int chosen;
    const char* methods;
    std::vector<float> arrows;
  } cases[] = {{2, "134", {350}}, {0, "1x34", {339, 364, 377}}, {5, "2", {350}}, {0, "", {}}};
  for (const auto& c : cases) {
    draw([&] { PubF::DrawHorseInfoDist(100, 100, 300, 56, {}, "Arrow", c.chosen, c.methods, "", 1, 0, 1200, 1600); });
    EXPECT_EQ(lefts("RA_style_arrow_orange"), c.arrows);
    EXPECT_EQ(phone.picture("MA_style_sign_bg") != nullptr, !c.arrows.empty());
    EXPECT_TRUE(phone.text("1200-1600m"));
  }
}

TEST_F(HorsePanel, SpecialCoatsHaveTheirOwnSexIcon) {
  EXPECT_EQ(PubF::getSpecialHorseTex("F", 13), PubF::TexPT_icon_female);
  EXPECT_EQ(PubF::getSpecialHorseTex("G", 26), PubF::TexPT_icon_male);
  const Texture stallion = PubF::getSpecialHorseTex("M", 14);
  EXPECT_NE(stallion, PubF::TexPT_icon_male);
  EXPECT_NE(stallion, PubF::getSpecialHorseTex("F", 14));
  EXPECT_EQ(stallion, PubF::getSpecialHorseTex("G", 14));  // made once
}

TEST_F(HorsePanel, WeightsFollowThePlayersUnit) {
  EXPECT_EQ(PubF::weight_text(1100), "1100 lbs");
  PubF::gWeightDisplay = 2;
  EXPECT_EQ(PubF::weight_text(1100), "498 kg");
}

TEST_F(HorsePanel, WeightsAreJudged) {
  const struct {
    int weight, width;
    Color color;
    const char* arrow;
    float left;
  } cases[] = {{1050, 180, light_blue, "MA_arrow_down", 247},
               {1060, 180, white, "", 0},
               {1100, 180, white, "", 0},
               {1101, 100, {1, 0.7f, 0.7f, 1}, "MA_arrow_up", 190}};
  for (const auto& c : cases) {
    draw([&] {
      PubF::DrawHorseWeight(100, 10, c.width, 56, c.weight, 1060, 1100, true);
      PubF::DrawHorseWeight(100, 200, c.width, 56, c.weight, 1060, 1100, false);
    });
    EXPECT_EQ(color_of(PubF::weight_text(c.weight)), c.color);
    for (const char* const arrow : {"MA_arrow_down", "MA_arrow_up"})
      EXPECT_EQ(lefts(arrow), c.arrow == std::string_view(arrow) ? std::vector{c.left} : std::vector<float>{});
  }
}

TEST_F(HorsePanel, SkillsAndTrainingsAreRead) {
  draw([] {
    PubF::DrawRaceHorseSkill(100, 10, 48, 48, "D99A05C12180");
    PubF::DrawHorseTrain(100, 100, 48, 48, "1Z65CDK");
  });
  EXPECT_EQ(lefts("item_frame"), (std::vector<float>{100, 149, 198}));
  for (const char* const skill : {"item_adaptability_6", "item_mating_1", "item_gate_1"})
    EXPECT_TRUE(phone.picture(skill)) << skill;
  const std::vector<std::pair<const char*, float>> icons{{"food_free_1", 102}, {"food_1", 200},  {"food_8", 249},
                                                         {"food_7", 298},      {"train_1", 347}, {"train_8", 396}};
  for (const auto& [icon, left] : icons) EXPECT_EQ(lefts(icon), std::vector{left}) << icon;
}

TEST_F(HorsePanel, AHorseIsFitToTrain) {
  const struct {
    int allowed, drink, state;
    const char* sign;
  } cases[] = {{0, 0, 3, "sign_condition_bad"},
               {6, 0, 4, "sign_condition_thirsty"},
               {5, 1, 2, "sign_condition_normal"},
               {6, 1, 1, "sign_condition_good"}};
  for (const auto& c : cases) {
    int state = 0;
    draw([&] { state = PubF::DrawAllowTrain(c.allowed, c.drink, 10, 10, 48, 48); });
    EXPECT_EQ(state, c.state);
    EXPECT_TRUE(phone.picture(c.sign)) << c.sign;
  }
}

TEST_F(HorsePanel, ResultsAreTagsInARow) {
  draw([] { PubF::DrawRaceLastTenRecord(100, 10, "810A606551"); });
  EXPECT_EQ(places("tag_record_GI")[0].x, 100);
  EXPECT_EQ(color_of("1"), (Color{1, 1, 0, 1}));
  EXPECT_EQ(lefts("tag_record_CI"), std::vector<float>{136});
  EXPECT_EQ(lefts("tag_record_GIII"), std::vector<float>{172});
  EXPECT_EQ(lefts("tag_record_arrow_2"), (std::vector<float>{125, 161}));
  EXPECT_EQ(lefts("x").size(), 1u);
  EXPECT_EQ(lefts("5").size(), 1u);

  // Slots that the race table does not have, but for an international race; ten races at most.
  draw([] {
    PubF::DrawHorseLastTenRecord(100, 10,
                                 "81001007"
                                 "81652007"
                                 "91653007"
                                 "91004007"
                                 "01005007"
                                 "71646007"
                                 "00000000"
                                 "00000000"
                                 "00000000"
                                 "00000000"
                                 "81017007");
  });
  EXPECT_TRUE(places("tag_record_GI").empty());
  EXPECT_EQ(lefts("tag_record_GI_int"), std::vector<float>{100});
  EXPECT_EQ(lefts("tag_record_CI"), std::vector<float>{136});
  EXPECT_EQ(lefts("tag_record_GII"), std::vector<float>{172});

  int points = 0;
  draw([&] { points = PubF::DrawHorseKing20Record(100, 10, "R8A1206330570009"); });
  EXPECT_EQ(points, 434);
  EXPECT_EQ(places("tag_record_GI"), (std::vector<Rect>{{100, 13, 25, 50}}));
  EXPECT_EQ(lefts("tag_record_GIII"), std::vector<float>{126});
  EXPECT_TRUE(places("tag_record_GII").empty());
}

TEST_F(HorsePanel, MarksTheChampionshipAHorseCanEnter) {
  using namespace RecordF;
  const struct {
    int born, event, group, least, most;
    const char* mark;
  } cases[] = {{1, 13, 0, 1000, 1200, "W5"}, {1, 10, 1, 1000, 1200, ""},   {0, 10, 1, 1200, 1400, "W4"},
               {0, 10, 1, 1400, 1600, ""},   {0, 10, 2, 1400, 1600, "W4"}, {0, 10, 2, 1000, 1400, ""},
               {0, 10, 2, 1400, 2000, "W4"}, {0, 10, 3, 1600, 2000, "W4"}, {0, 10, 3, 1600, 1800, ""},
               {0, 10, 0, 1000, 3000, ""}};
  for (const auto& c : cases) {
    for (const int event : {10, 13}) gRaceEvents_StartDate[event] = gRaceEvents_EndDate[event] = "";
    gRaceEvents_StartDate[c.event] = "2024/05/01 00:00:00";
    gRaceEvents_EndDate[c.event] = "2024/06/01 00:00:00";
    gRaceEvents_Group[10] = c.group;
    draw([&] { PubF::DrawHorseChamp(10, 10, c.born, c.least, c.most); });
    EXPECT_EQ(lefts(c.mark).size(), *c.mark ? 1u : 0u) << c.least << '-' << c.most;
    EXPECT_EQ(Recording::drawn().empty(), !*c.mark);
  }
  gRaceEvents_EndDate[10] = "2024/05/20 11:00:00";
  draw([] { PubF::DrawHorseChamp(10, 10, 0, 1600, 1600); });
  EXPECT_TRUE(Recording::drawn().empty());
}

}  // namespace
