// A player in the gallery: opens a page, scrolls its list with the finger, types into its fields.
#include <gtest/gtest.h>

#include "engine/world/object.h"
#include "gallery/gallery.h"
#include "tests/support/phone.h"

TEST(Gallery, CanBeUsedWithAFinger) {
  Phone phone;
  add_gallery_scenes();
  ASSERT_TRUE(Gallery::open("Texts"));
  phone.run(0.5f);
  phone.tap(phone.text("GUI"));
  phone.frame();
  EXPECT_TRUE(phone.text("賽馬日"));
  EXPECT_TRUE(phone.text("Row 1 "));
  EXPECT_FALSE(phone.text("Row 12 "));

  phone.drag({1000, 350}, {1000, 50});
  EXPECT_FALSE(phone.text("Row 1 "));
  EXPECT_TRUE(phone.text("Row 12 "));

  phone.tap(1200, 460);
  phone.type("!\b と店");
  EXPECT_TRUE(phone.text("Type here 名前 と店"));

  ASSERT_TRUE(Gallery::open("Race"));
  phone.run(0.1f);
  EXPECT_FALSE(phone.text("1650"));
  phone.tap(phone.text("Happy Valley"));
  phone.frame();
  EXPECT_TRUE(phone.text("1650"));
}

TEST(Gallery, OpensEachPage) {
  Phone phone;
  add_gallery_scenes();
  for (const GalleryPage& page : gallery_pages) {
    ASSERT_TRUE(Gallery::open(page.name));
    phone.run(0.1f);
    EXPECT_TRUE(page.content ? bool(scene_root().find_optional("Main Camera"))
                             : Recording::drawn().size() > gallery_pages.size() + 1)
        << page.name;
  }
}
