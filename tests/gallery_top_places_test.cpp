// The rankings that only the gallery shows.
#include <gtest/gtest.h>

#include "gallery/gallery.h"
#include "tests/support/phone.h"

TEST(TopPlaces, FollowEachOtherOnATap) {
  Phone phone;
  add_gallery_scenes();
  ASSERT_TRUE(Gallery::open("Top places"));
  phone.run(0.1f);
  int sheets = 0, continued = 0;
  do {
    EXPECT_TRUE(phone.text("Me 我") || phone.text("Golden Arrow 3")) << sheets;
    continued += phone.text("Show more") != nullptr;
    phone.tap(500, 70);
    phone.frame();
  } while (++sheets < 30 && !phone.text("Past: Top Players"));
  EXPECT_EQ(sheets, 19);
  EXPECT_EQ(continued, 4);
}
