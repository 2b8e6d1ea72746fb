// The panels of trainers, groups and jockeys, and the cells and counts beside them.
#include "state/jockeys.h"
#include "state/notices.h"
#include "tests/support/furnished_phone.h"
#include "ui/widgets/player_panel.h"

namespace {

class PlayerPanel : public FurnishedPhone {};

TEST_F(PlayerPanel, ATrainersWinsStandBesideHisSilks) {
  const Texture shirt = blank("shirt", 128, 128);
  const struct {
    const char* name;
    int abroad;
    bool classes;
    std::vector<float> badges;
  } cases[] = {{"Wong", 0, true, {164}}, {"Wong", 3, true, {164, 275}}, {"Wong", 3, false, {}}, {"", 3, true, {}}};
  for (const auto& c : cases) {
    draw([&] { PubF::DrawUserInfo(100, 10, 300, 56, {}, shirt, c.name, c.abroad, 8, c.classes); });
    EXPECT_EQ(places("shirt"), (std::vector<Rect>{{95, 9, 73, 59}}));  // within its row
    EXPECT_EQ(lefts("Class_Bar"), c.badges);
    EXPECT_EQ(lefts("Wong").size(), *c.name ? 1u : 0u);
  }
}

TEST_F(PlayerPanel, ThePlayersGroupStandsOut) {
  PubF::gGRPID = 5;
  draw([] {
    PubF::DrawGroupInfo(0, 10, 300, 56, {1, 0, 0, 1}, 5, "Mine", 0, 0, 0);
    PubF::DrawGroupInfo(0, 100, 300, 56, {1, 0, 0, 1}, 6, "Theirs", 0, 0, 0, false);
  });
  EXPECT_EQ(color_of("Mine"), (Color{0.9f, 0.9f, 0, 0.9f}));
  EXPECT_EQ(color_of("Theirs"), (Color{1, 0, 0, 1}));
  EXPECT_EQ(lefts("Class_Bar"), (std::vector<float>{64, 190}));
  draw([] { PubF::DrawGroupInfo(0, 10, 300, 56, {}, 5, "", 0, 0, 0); });
  EXPECT_TRUE(Recording::drawn().empty());
}

TEST_F(PlayerPanel, GoodJockeysHaveAPhotoAndTheBestABar) {
  for (const int grade : {4, 5, 7}) {
    JockeyF::gJOCGrade[3] = grade;
    draw([&] { PubF::DrawJockeyInfo(100, 10, 250, 56, {}, 3, "Sand", grade); });
    EXPECT_EQ(places("PT_star").size(), std::size_t(grade));
    EXPECT_EQ(places("bar_H60").size(), grade == 7 ? 1u : 0u);
    EXPECT_EQ(places("jockey3"), grade < 5 ? std::vector<Rect>{} : (std::vector<Rect>{{291, 12, 52, 52}}));
  }
}

TEST_F(PlayerPanel, DetailCellsShowTheirTitle) {
  const Texture cell = blank("cell", 100, 50), icon = blank("icon", 30, 20);
  const Color white{1, 1, 1, 1}, yellow{1, 0.9215686f, 0.0156863f, 1};
  int next = 0;
  draw([&] {
    next = PubF::DrawSimpleDetail(cell, 0, 0, "Inset", 1, {});
    next = PubF::DrawSimpleDetail(cell, next, 0, "A", 7, {}, true, 4);
    next = PubF::DrawSimpleDetail(cell, next, 0, "0", 2, {});
    next = PubF::DrawSimpleDetail(cell, next, 0, "Hidden", 1, icon, false);
    next = PubF::DrawSimpleDetail(cell, next, 0, "Unknown", 8, {});
    next = PubF::DrawSimpleDetail(cell, next, 0, "", 1, icon, true, 3, 60);
    next = PubF::DrawSimpleHeader(cell, next, 0, "", icon);
  });
  EXPECT_EQ(next, 700);
  EXPECT_EQ(lefts("Inset"), std::vector<float>{8});
  EXPECT_EQ(color_of("Inset"), white);
  EXPECT_GT(lefts("A")[0], 130);
  EXPECT_EQ(color_of("A"), yellow);
  for (const char* const text : {"0", "Hidden", "Unknown"}) EXPECT_TRUE(lefts(text).empty()) << text;
  EXPECT_EQ(places("icon"), (std::vector<Rect>{{535, 20, 30, 20}, {635, 15, 30, 20}}));
  draw([&] { PubF::DrawSimpleDetail(cell, 0, 0, "0", 21, {}); });
  EXPECT_EQ(lefts("0").size(), 1u);
}

TEST_F(PlayerPanel, PlacesAreCountedInColumns) {
  draw([] { PubF::Draw_RecordRanking(100, 10, 504, 1, 2, 3, 4, 5); });
  EXPECT_EQ(lefts("tag_record_W_1"), std::vector<float>{102});
  EXPECT_EQ(lefts("tag_record_4th_1"), std::vector<float>{402});
  EXPECT_EQ(lefts("tag_record_4th"), std::vector<float>{434});
  EXPECT_EQ(places("tag_record_Unqualified_2"), (std::vector<Rect>{{522, 10, 60, 50}}));
  draw([] { PubF::Draw_RecordRanking2(100, 10, 160, 1, 2, 3, 5); });
  EXPECT_TRUE(places("tag_record_4th").empty());
  EXPECT_EQ(lefts("tag_record_3rd_1"), std::vector<float>{182});
  EXPECT_TRUE(places("tag_record_3rd_2").empty());
  EXPECT_EQ(lefts("tag_record_3rd"), std::vector<float>{181});
}

}  // namespace
