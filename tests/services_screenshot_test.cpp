// A picture of the screen: taken with its caption, shown, shared, and given up when the phone writes none.
#include <gtest/gtest.h>

#include <fstream>

#include "engine/pictures/image_file.h"
#include "race/calendar/race_table.h"
#include "services/screenshot.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/race_run.h"
#include "tests/support/phone.h"
#include "text/language.h"
#include "ui/screen.h"
#include "ui/toolkit.h"

using namespace CaptureScrF;

namespace {

struct EmptyScreen : Screen {
  void Draw_Main() override {}
};

void start_capture(Phone& phone, Screenshot type) {
  PubF::gLang = Language::english;
  PubF::gUserRegion = RaceCardF::gRaceCardRacNo = RunV::gRacRunAIWinner[1] = 1;
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
  RaceF::getRaceList(1);
  phone.show<EmptyScreen>();
  Start_CaptureScr(type);
  phone.frame(0.2f);
}

}  // namespace

TEST(Screenshots, HoldTheCaptionAndAreShared) {
  Phone phone({.output = EngineOptions::offscreen, .sound = false, .first_scene = ""});
  RaceF::gRAC_HOR_Name[1] = "Somebody else's";
  start_capture(phone, Screenshot::replay);
  EXPECT_FALSE(phone.text("Somebody else's"));
  phone.frame(0.3f);
  phone.frame(0.3f);

  const Pixels picture = read_pixels(Device::load_file("TempScrShot.png"));
  const auto red = [&](int x, int y) { return picture.rgba.at(4 * (y * picture.width + x)); };
  EXPECT_NE(red(2, 700), red(1000, 700));    // the caption
  EXPECT_EQ(red(1120, 150), red(900, 150));  // where the button stands now

  phone.tap(phone.text("Share"));
  EXPECT_EQ(Recording::opened(), std::vector{Device::data_folder() + "/TempScrShot.png"});
  phone.tap(phone.picture(PubF::Texbox_close_2[1].name()));
  phone.frame();
  EXPECT_FALSE(gShowCaptureScr);
  EXPECT_EQ(gCapScreenStatus, 0);
}

TEST(Screenshots, EndQuietlyWithoutAReadableFile) {
  Phone phone;
  for (const bool damaged : {false, true}) {
    start_capture(phone, Screenshot::parade_ring);
    phone.frame(0.1f);
    EXPECT_TRUE(gShowCaptureScr);
    const std::string file = Device::data_folder() + "/TempScrShot.png";
    std::filesystem::remove(file);
    if (damaged) std::ofstream(file) << "no picture";
    for (int frame = 0; frame < (damaged ? 4 : 60); ++frame) phone.frame(0.1f);
    EXPECT_FALSE(gShowCaptureScr);
    EXPECT_EQ(gCapScreenStatus, 0);
  }
}
