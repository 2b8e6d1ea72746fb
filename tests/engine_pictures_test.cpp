// Packed pictures hold two pixels for a unit of the design: a large screen shows them all, a small one their means.
#include <gtest/gtest.h>
#include <zstd.h>

#include <array>
#include <cstring>
#include <fstream>
#include <tuple>

#include "engine/gui/gui.h"
#include "engine/pictures/pack.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"

namespace {

using Bytes = std::vector<std::uint8_t>;

// 2 x 1 units: a dense half that is striped, and one with clear pixels of another colour.
const Bytes fine{0, 0, 0, 255, 200, 100, 50, 255, 0,   255, 0,   0,   80, 40,  20, 200,
                 0, 0, 0, 255, 200, 100, 50, 255, 160, 80,  240, 100, 0,  255, 0,  0};
const Bytes means{100, 50, 25, 255, 107, 53, 93, 75};

class Pack : public testing::Test {
 protected:
  void write(const Bytes& frame, const char* mark = pack_mark) const {
    PackHead head{{}, 1};
    std::memcpy(head.mark, mark, sizeof head.mark);
    const PackEntry entry{"striped", 2, 1, 2, std::uint32_t(frame.size()), sizeof(PackHead) + sizeof(PackEntry)};
    std::ofstream file(folder_.path / "pictures.pack", std::ios::binary);
    file.write(reinterpret_cast<const char*>(&head), sizeof head);
    file.write(reinterpret_cast<const char*>(&entry), sizeof entry);
    file.write(reinterpret_cast<const char*>(frame.data()), std::streamsize(frame.size()));
  }
  static Bytes packed() {
    Bytes frame(ZSTD_compressBound(fine.size()));
    frame.resize(ZSTD_compress(frame.data(), frame.size(), fine.data(), fine.size(), 1));
    return frame;
  }
  EngineOptions screen(int height, EngineOptions::Output output) const {
    return {
        .width = 200, .height = height, .output = output, .content_folder = folder_.path.string(), .first_scene = ""};
  }

  const ScratchFolder folder_;
};

}  // namespace

TEST_F(Pack, ShowsAsManyPixelsAsTheScreenHas) {
  write(packed());
  for (const auto& [height, unit, reds] : {std::tuple{720, 1.f, std::array{100, 31}}, {1080, 2.f, {0, 200}}}) {
    Phone phone(screen(height, EngineOptions::offscreen));
    const Texture striped = load_picture("striped");
    EXPECT_EQ(striped.width(), 2);
    EXPECT_EQ(striped.height(), 1);
    EXPECT_EQ(read_pixels(striped).rgba, means);
    phone.show([&, side = unit] { Gui::picture({10, 10, 2 * side, side}, striped); });
    const Pixels seen = phone.look();
    const std::uint8_t* const first = &seen.rgba[std::size_t(10 * seen.width + 10) * 4];
    EXPECT_NEAR(first[0], reds[0], 2);
    EXPECT_NEAR(first[4], reds[1], 2);
  }
}

TEST_F(Pack, SaysWhatIsWrong) {
  write(packed(), "PICS");
  {
    Phone phone(screen(720, EngineOptions::recorded));
    EXPECT_FALSE(load_optional_picture("striped"));
    EXPECT_NE(logged().back().find("another version"), std::string::npos);
  }
  Bytes cut_short = packed();
  cut_short.resize(cut_short.size() / 2);
  write(cut_short);
  for (const int height : {720, 1080}) {
    Phone phone(screen(height, EngineOptions::recorded));
    EXPECT_EQ(read_pixels(load_picture("striped")).rgba, Bytes(8));
    EXPECT_EQ(logged().back(), "The picture striped is damaged");
  }
}
