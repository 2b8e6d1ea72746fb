// Every scene, popup and panel opens and closes, in every language, for a player who has much and one who has nothing,
// and also if the server is a contrary one.
#include "tests/support/tour.h"

#include <set>

#include "core/random.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "stable/home.h"
#include "state/frame.h"
#include "tests/support/game_test.h"
#include "ui/base/inspection.h"
#include "ui/base/scale.h"
#include "ui/base/tap.h"
#include "ui/dialogs/message_box.h"
#include "ui/popup.h"

namespace {

// A part of the tour: from this stop up to the first of the next leg
constexpr std::string_view legs[] = {"MainScr", "FuncList", "Map", "BuyHorse", "PlayGround_HK_SaiTin"};
constexpr int other_courses = std::size(legs) - 1;  // they have no captions of their own

std::span<const Stop> stops_of(int leg) {
  return {&stop_named(legs[leg]), leg == other_courses ? tour().data() + tour().size() : &stop_named(legs[leg + 1])};
}

struct Visit {
  int leg;
  Player::Language language;
  bool far_along;
  bool contrary = false;
};

std::vector<Visit> visits() {
  std::vector<Visit> all{{other_courses, Player::english, true}};
  for (int leg = 0; leg < other_courses; ++leg)
    for (const auto language : {Player::chinese, Player::english, Player::simplified, Player::japanese})
      for (const bool far_along : {true, false}) all.push_back({leg, language, far_along});
  for (int leg = 0; leg < other_courses; ++leg) all.push_back({leg, Player::english, true, true});
  return all;
}

std::string name_of(const testing::TestParamInfo<Visit>& visit) {
  constexpr const char* languages[] = {"Chinese", "English", "Simplified", "Japanese"};
  return std::string(languages[visit.param.language - 1]) + (visit.param.far_along ? "_far_along_" : "_empty_") +
         (visit.param.contrary ? "contrary_" : "") + std::string(legs[visit.param.leg]);
}

void PrintTo(const Visit& visit, std::ostream* out) { *out << legs[visit.leg]; }

void has_nothing(server::World& world, server::Player& player) {
  player.wallet = {};
  world.gifts.clear();
  world.mails.clear();
}

std::set<std::string> flaws;

std::vector<Rect> bare_buttons;  // some get their caption afterwards

void note_flaw(Inspection::Flaw flaw, std::string_view text, Rect box) {
  if (flaw == Inspection::Flaw::empty) return bare_buttons.push_back(box);
  constexpr const char* names[] = {"", "a label without words in ", "too wide for ", "too high for "};
  flaws.insert(names[int(flaw)] + PubF::CStr(int(box.width)) + " x " + PubF::CStr(int(box.height)) + ": " +
               replaced(text, "\r", " / "));
}

// Beyond the edge of its dialog, or of the screen. A cross lies on the corner of its box.
bool hangs_out(const Rect& button) {
  constexpr float reach = 25;
  const Rect whole{0, 0, PubF::gScreenWidth, PubF::gScreenHeight};
  const Rect home = PubF::ARect(Inspection::dialog == Rect{} ? whole : Inspection::dialog);
  return button.x < home.x - reach || button.y < home.y - reach ||
         button.x + button.width > home.x + home.width + reach ||
         button.y + button.height > home.y + home.height + reach;
}

// In one more frame, which shows what has been reached
std::set<std::string> flawed_captions(Player& player) {
  Inspection::caption_watcher = note_flaw;
  player.phone->frame(0);
  Inspection::caption_watcher = nullptr;
  for (const Drawn& drawn : Recording::drawn())
    for (const char* const gap : {"{0}", "{1}", "{2}", "{3}", "{4}"})
      if (drawn.name.find(gap) != std::string::npos) flaws.insert("not filled in: " + drawn.name);
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.name.find(PubF::gUTF8) != std::string::npos) flaws.insert("not decoded: " + drawn.name);
  for (const Rect& button : std::exchange(bare_buttons, {})) {
    const auto is_on_it = [&](const Drawn& drawn) {
      return drawn.kind == Drawn::text && Touch::overlap(drawn.place, button) != Rect{};
    };
    if (std::ranges::none_of(Recording::drawn(), is_on_it)) flaws.insert("a button without a caption");
  }
  for (const Rect& button : Inspection::buttons())
    if (hangs_out(button))
      flaws.insert("a button hangs out: " + PubF::CStr(int(button.x)) + ", " + PubF::CStr(int(button.y)) + ", " +
                   PubF::CStr(int(button.width)) + " x " + PubF::CStr(int(button.height)));
  if (MsgBoxF::gShowMsgBox && MsgBoxF::gMessage.empty()) flaws.insert("an empty message");
  return std::exchange(flaws, {});
}

// Drawing changes nothing, and draws no number: the same pass once more, in which a counter would jump by a second
void expect_same_again() {
  static int numbers_drawn;
  numbers_drawn = 0;
  set_uniform([] { return float(++numbers_drawn % 2) / 2; });
  const float elapsed = std::exchange(PubF::gTimeElapsed, 1000);
  const std::vector<Drawn> before = Recording::drawn();
  Recording::clear();
  Gui::begin_pass(true);
  Scenes::gui();
  Gui::end_pass();
  PubF::gTimeElapsed = elapsed;
  set_uniform(nullptr);
  EXPECT_EQ(numbers_drawn, 0);
  const std::vector<Drawn>& after = Recording::drawn();
  ASSERT_EQ(after.size(), before.size());
  for (std::size_t i = 0; i < after.size(); ++i) {
    EXPECT_EQ(after[i].name, before[i].name);
    EXPECT_EQ(after[i].place, before[i].place) << after[i].name;
    EXPECT_EQ(after[i].color, before[i].color) << after[i].name;
  }
}

struct Tour : GameTest, testing::WithParamInterface<Visit> {};

}  // namespace

TEST(TourTable, HasEverySceneAndPopup) {
  for (const SceneRow& scene : scenes) EXPECT_EQ(stop_named(scene.name).scene, scene.name);
  for (const PopupRow& popup : popups) EXPECT_NO_THROW(stop_named(popup.name));
}

TEST_P(Tour, OpensAndClosesEveryStop) {
  const auto [leg, language, far_along, contrary] = GetParam();
  picture_prefix = name_of({GetParam(), 0}) + "_";
  if (contrary) server.be_contrary();
  log_in(far_along ? server::far_along : has_nothing, language);
  std::vector<int> home_parts_seen(HomeScreen::parts_in_view().size());
  for (const Stop& stop : stops_of(leg)) {
    if (!far_along && stop.open != Stop::to_all) continue;
    SCOPED_TRACE(stop.name);
    approach(*this, stop);
    stop.enter(*this);
    wait(stop.fills_in);
    see(stop.name);
    expect_same_again();
    for (const std::string& flaw : flawed_captions(*this)) ADD_FAILURE() << stop.name << ": " << flaw;
    for (const PopupRow& popup : popups)
      if (popup.name == stop.name) { EXPECT_TRUE(popup.shown || (popup.also_while && popup.also_while())); }
    for (std::size_t part = 0; const bool in_view : HomeScreen::parts_in_view()) home_parts_seen[part++] += in_view;
    leave(*this, stop);
  }
  EXPECT_TRUE(go_home(*this));
  if (leg == 0 && far_along) { EXPECT_EQ(std::ranges::count(home_parts_seen, 0), 0) << "parts of the home screen"; }
}

INSTANTIATE_TEST_SUITE_P(Whole, Tour, testing::ValuesIn(visits()), name_of);
