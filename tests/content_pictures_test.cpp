// The pictures and sounds that the build makes: the file is sound, and what the layout relies on has its size.
#include <gtest/gtest.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "engine/pictures/pack.h"
#include "tests/support/folders.h"

namespace {

struct Size {
  std::uint32_t width, height;
  bool operator==(const Size&) const = default;
};

class ContentPictures : public testing::Test {
 protected:
  void SetUp() override {
    std::ifstream file(content_folder() / "pictures.pack", std::ios::binary | std::ios::ate);
    pack_.resize(file ? std::size_t(file.tellg()) : 0);
    file.seekg(0).read(pack_.data(), std::streamsize(pack_.size()));
    PackHead head{};
    ASSERT_GT(pack_.size(), sizeof head) << "build the target \"content\" first";
    std::memcpy(&head, pack_.data(), sizeof head);
    entries_.resize(head.count);
    std::memcpy(entries_.data(), pack_.data() + sizeof head, head.count * sizeof(PackEntry));
  }

  const PackEntry* find(const std::string& name) const {
    const auto found = std::ranges::find_if(entries_, [&](const PackEntry& entry) { return name == entry.name; });
    return found == entries_.end() ? nullptr : &*found;
  }

  Size size(const std::string& name) const {
    const PackEntry* const entry = find(name);
    return entry ? Size{entry->width, entry->height} : Size{};
  }

  static std::uint64_t bytes(const PackEntry& entry) {
    return std::uint64_t{entry.width} * entry.height * entry.fineness * entry.fineness * 4;
  }

  std::vector<std::uint8_t> pixels(const PackEntry& entry) const {
    std::vector<std::uint8_t> rgba(bytes(entry));
    const std::size_t got = ZSTD_decompress(rgba.data(), rgba.size(), pack_.data() + entry.offset, entry.size);
    return got == rgba.size() ? rgba : std::vector<std::uint8_t>{};
  }

  std::string pack_;
  std::vector<PackEntry> entries_;
};

TEST_F(ContentPictures, ArePackedInOrderAndWhole) {
  EXPECT_TRUE(std::ranges::is_sorted(entries_, {}, [](const PackEntry& entry) { return std::string(entry.name); }));
  for (const PackEntry& entry : entries_) {
    const char* const frame = pack_.data() + entry.offset;
    EXPECT_EQ(ZSTD_findFrameCompressedSize(frame, entry.size), entry.size) << entry.name;
    EXPECT_EQ(ZSTD_getFrameContentSize(frame, entry.size), bytes(entry)) << entry.name;
  }
  EXPECT_LT(pack_.size(), 40u << 20);
}

// The layout places these pieces side by side and takes their sizes for granted.
TEST_F(ContentPictures, PiecesFitTogether) {
  for (int look = 1; look <= 6; ++look) {
    const std::string box = "box_" + std::to_string(look);
    EXPECT_EQ(size(box + "_head_1"), (Size{29, 45}));
    EXPECT_EQ(size(box + "_bottom_3"), (Size{30, 46}));
    EXPECT_EQ(size(box + "_title_1"), (Size{50, 45}));
    EXPECT_EQ(size(box + "_bar_head_1"), (Size{50, 21}));
    EXPECT_EQ(size(box + "_bar_bottom_3"), (Size{50, 22}));
    EXPECT_EQ(size("box_close_" + std::to_string(look) + "_1"), (Size{46, 46}));
  }
  for (int type = 1; type <= 11; ++type) EXPECT_EQ(size("btn_" + std::to_string(type) + "_1"), (Size{50, 56}));
  EXPECT_EQ(size("bar_H60").height, 60u);
  EXPECT_EQ(size("box_introduction_head_1"), (Size{20, 20}));
  EXPECT_EQ(size("PT_touch_ripple_1"), (Size{194, 194}));
}

TEST_F(ContentPictures, FiguresAreEquallyWideAndLettersSixtyHigh) {
  for (int code = 33; code <= 126; ++code) EXPECT_EQ(size("ENG_" + std::to_string(code)).height, 60u) << code;
  for (int figure = '0'; figure <= '9'; ++figure)
    EXPECT_EQ(size("ENG_" + std::to_string(figure)).width, size("ENG_48").width) << figure;
}

// A layer that reaches beyond the coat is cut off, and one with more pixels than the coat is left out altogether.
TEST_F(ContentPictures, LayersLieWithinTheCoat) {
  const std::map<std::string, Size> places{
      {"HorseBodyA", {0, 54}},          {"HorseBodyB", {147, 202}},       {"RacingObj_A", {100, 17}},
      {"RacingObj_B01", {130, 54}},     {"RacingObj_B20", {130, 54}},     {"RacingObj_Ca01", {119, 165}},
      {"RacingObj_Cb01", {119, 165}},   {"RacingObj_Cc01", {0, 0}},       {"RacingObj_Cd01", {0, 0}},
      {"RacingObj_Ea01", {0, 0}},       {"RacingObj_Eb01", {0, 0}},       {"RacingObj_Fa01", {109, 165}},
      {"RacingObj_Fb01", {109, 165}},   {"RacingObj_Ga01", {116, 23}},    {"RacingObj_Gb01", {98, 20}},
      {"texture_eye_full_1", {0, 153}}, {"texture_foot_1", {0, 54}},      {"texture_foot_10", {0, 54}},
      {"texture_body_1", {98, 21}},     {"texture_leg_front_3", {0, 137}}};
  for (const auto& [name, place] : places) {
    const PackEntry* const layer = find(name + "_256");
    ASSERT_TRUE(layer) << name;
    EXPECT_LE(place.width + layer->width, 256u) << name;
    EXPECT_LE(place.height + layer->height, 256u) << name;
  }
}

// A tint takes colour off, so what is not white would come out in a colour that nobody chose.
TEST_F(ContentPictures, DyedLayersAreGrey) {
  int seen = 0;
  for (const PackEntry& entry : entries_) {
    const std::string name = entry.name;
    const bool silk = name.starts_with("Cap") || name.starts_with("Body") || name.starts_with("Sleeve");
    const bool tack = name.starts_with("RacingObj_") && name.find("b01") == std::string::npos;
    if (!silk && !tack) continue;
    ++seen;
    const auto rgba = pixels(entry);
    int coloured = 0;
    for (std::size_t i = 0; i < rgba.size(); i += 4)
      coloured += rgba[i + 3] > 0 && (rgba[i] != rgba[i + 1] || rgba[i] != rgba[i + 2]);
    EXPECT_EQ(coloured, 0) << name;
  }
  EXPECT_GT(seen, 100);
}

TEST(ContentSounds, AreThere) {
  for (const char* const name :
       {"Last5Sec",    "AudSelect",      "AudClick",  "AudCredits",  "AudClose",  "HorseSound1",
        "HorseSound2", "whip1",          "Login",     "MainScreen",  "Ranch",     "LegHorse",
        "BuyHorse",    "Breeding_sound", "Horse1",    "RacingStart", "StandOpen", "PeopleBG",
        "Race_INT_1",  "Race_G1",        "Race_G2_1", "Race_G2_2",   "Race_G3_1", "Race_G3_2"}) {
    const std::filesystem::path file = content_folder() / "sounds" / (std::string(name) + ".ogg");
    ASSERT_TRUE(std::filesystem::exists(file)) << name;
    EXPECT_GT(std::filesystem::file_size(file), 2000u) << name;
  }
}

}  // namespace
