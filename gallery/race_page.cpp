// Any race at once: the course, the distance, the weather and the class, and the start.
#include <random>
#include <string>

#include "core/text.h"
#include "engine/platform/device.h"
#include "gallery/made_up_race.h"
#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "race/calendar/courses.h"
#include "state/identity.h"
#include "ui/base/buttons.h"
#include "ui/base/glyphs.h"
#include "ui/base/tap.h"

namespace {

constexpr const char* weathers[] = {"Sunny", "Cloudy", "Rain", "Heavy rain"};
constexpr const char* classes[] = {"Group 2", "Group 1", "International"};
constexpr const char* qualities[] = {"Low", "Standard", "High"};

MadeUpRace race{.land = 1, .distance = 1200, .spurts = true, .race_class = 8};

// Lays buttons out in rows, under a title.
class Choice {
 public:
  Choice(const char* title, float top, float width) : top_(top), width_(width) {
    draw_text(title, left, top - 32, 400, 30, {.color = Colors::yellow});
  }

  bool tapped(std::string_view text, bool chosen) {
    if (x_ + width_ > 1270) {
      x_ = left;
      top_ += 56;
    }
    const Color ground = chosen ? Color{0.2f, 0.65f, 0.3f, 1} : Color{0.35f, 0.35f, 0.38f, 1};
    static Buttons buttons;
    Button& button = buttons[int(top_) * 1280 + int(x_)];
    draw_text_button(button, text, {x_, top_, width_ - 8}, {.color = ground});
    x_ += width_;
    return button.clicked();
  }

 private:
  static constexpr float left = 225;
  float x_ = left, top_, width_;
};

void choose_course() {
  Choice land("Course", 44, 206);
  for (int i = 0; i < land_count; ++i) {
    if (!land.tapped(land_names[i], race.land == i + 1)) continue;
    race.land = i + 1;
    race.distance = calendar::lands[i].routes[0].distance;
  }
  Choice distance("Metres", 304, 103);
  for (const calendar::Route& route : calendar::lands[race.land - 1].routes)
    if (route.distance && distance.tapped(PubF::CStr(route.distance), race.distance == route.distance))
      race.distance = route.distance;
}

void choose_day() {
  Choice weather("Weather", 396, 206), kind("Class", 488, 206), quality("Graphics", 580, 206);
  for (int i = 0; i < 4; ++i)
    if (weather.tapped(weathers[i], race.weather == i + 1)) race.weather = i + 1;
  for (int i = 0; i < 3; ++i) {
    if (kind.tapped(classes[i], race.race_class - 7 + race.international == i)) {
      race.race_class = i == 0 ? 7 : 8;
      race.international = i == 2;
    }
    if (quality.tapped(qualities[i], PubF::gDisplayLevel == i + 1)) Device::set_quality(PubF::gDisplayLevel = i + 1);
  }
}

}  // namespace

void draw_race_page() {
  prepare_toolkit();
  choose_course();
  choose_day();
  if (Choice("", 656, 1030).tapped("They're off!", true)) show_race(race, std::random_device()());
}
