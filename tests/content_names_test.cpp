// Every picture and sound that the game can ask for exists: one that is asked for in vain is a fault. Scene objects and
// animations are asked for when their scene opens or plays, and so by the tour and the tests of the scenes.
#include <fstream>
#include <set>
#include <sstream>

#include "content/scenes/racecourse/looks.h"
#include "core/text.h"
#include "engine/platform/sound.h"
#include "horses/silks_editor_styles.h"
#include "panels/care_pictures.h"
#include "panels/horse_looks.h"
#include "race/calendar/courses.h"
#include "rules/jockeys.h"
#include "state/build.h"
#include "state/jockeys.h"
#include "state/race_card.h"
#include "state/race_course.h"
#include "tests/support/folders.h"
#include "tests/support/furnished_phone.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/rule_pictures.h"

using namespace PubF;

namespace {

struct ContentNames : FurnishedPhone {};

std::string program_text() {
  std::ostringstream text;
  for (const char* const folder : {"src", "content"})
    for (const auto& file : std::filesystem::recursive_directory_iterator(source_folder() / folder))
      if (file.path().extension() == ".cpp" || file.path().extension() == ".h")
        text << std::ifstream(file.path()).rdbuf();
  return text.str();
}

// What stands in quotes as the whole argument of this function, anywhere in the program
std::vector<std::string> names_given_to(const std::string& function) {
  std::vector<std::string> names;
  const std::string text = program_text();
  for (std::size_t at = 0; (at = text.find(function + "(\"", at)) != text.npos;) {
    at += function.size() + 2;
    const std::size_t end = text.find('"', at);
    if (text[end + 1] == ')') names.push_back(text.substr(at, end - at));
  }
  return names;
}

void load_family(const std::string& name, int last) {
  for (int number = 1; number <= last; ++number) load_picture(replaced(name, "#", CStr(number)));
}

}  // namespace

TEST_F(ContentNames, ThatAreWrittenOutExist) {
  const auto pictures = names_given_to("load_picture"), sounds = names_given_to("load_sound");
  EXPECT_FALSE(pictures.empty() || sounds.empty());
  for (const std::string& name : pictures) load_picture(name);
  for (const std::string& name : sounds) load_sound(name);
}

TEST_F(ContentNames, OfSharedPicturesAreUsed) {
  const std::string text = program_text();
  const auto is_read = [&](const std::string& field) {
    for (std::size_t at = 0; (at = text.find(field, at)) != text.npos;)
      if (const char next = text[at += field.size()]; next != '_' && !std::isalnum(next)) return true;
    return false;
  };
  for (const char* const field : {
#define PICTURE(name) "Tex" #name,
#define NUMBERED(name, ...) PICTURE(name)
#include "ui/base/textures.inc"
#undef NUMBERED
#undef PICTURE
       })
    EXPECT_TRUE(is_read(field)) << field << " has a row in textures.inc, but nothing draws it";
}

TEST_F(ContentNames, ThatANumberChoosesExist) {
  for (int number = 0; number <= gMaxSpecialHR + 1; ++number) {
    for (const bool dark : {false, true}) {
      training_picture(number, dark);
      feed_picture(number, dark);
    }
    item_picture(number);
    mane_picture(number);
    PrepareSpecialHorseTex("F", number);
    const int runner = std::clamp(number, 1, RunV::gMaxRacingHorse);
    Prepare_HorseTexture(
        number,
        {.number = runner, .saddle = number, .horseshoes = number, .pacifiers1 = 1, .pacifiers2 = 1, .bandages = 1});
  }
  JockeyF::getJockeyList();
  for (int jockey = 0; jockey < JockeyF::gJOCGrade.size(); ++jockey) JockeyF::photo(jockey);
  for (gUserTrainerRegion = 1; gUserTrainerRegion <= 6; ++gUserTrainerRegion)
    for (gUserTrainerNo = 1; gUserTrainerNo <= 3; ++gUserTrainerNo) {
      Textrainer = {};
      LoadTrainer();
    }
}

// Several courses share a scene.
TEST_F(ContentNames, OfTheSignsAreThoseOfTheRacesOwnCourse) {
  std::set<std::string> courses, signs;
  for (const calendar::CourseRow& course : calendar::courses) {
    RunV::gRacLand = course.land;
    RaceCardF::gCur_RaceRacecourse = course.name.in(gLang);
    const racecourse::Look look = racecourse::look_of_race();
    load_picture(look.boards);
    load_picture(look.sign);
    courses.emplace(course.name.english);
    signs.insert(look.sign);
  }
  EXPECT_EQ(signs.size(), courses.size());
}

// A pattern without its layer would be plain, and no fault.
TEST_F(ContentNames, OfTheSilksHaveALayerForEachColour) {
  using namespace JockeyClothF;
  const std::pair<std::string, std::span<const Style>> parts[] = {
      {"Cap", cap_styles}, {"Body", body_styles}, {"Sleeve", sleeve_styles}};
  for (const auto& [part, styles] : parts)
    for (const Style& style : styles)
      for (const char* const size : {"", "_large"})
        load_family(part + CStr(style.number) + "-#" + size, style.colors - 1);
}

// Screens put these together themselves, and the tour meets only some of them.
TEST_F(ContentNames, ThatScreensPutTogetherExist) {
  load_family("RB_no#", RunV::gMaxRacingHorse);
  load_family("buy_chest_box_#", 5);
  load_family("buy_chest_img_#", 8);
  for (const char* const way : {"", "_R"}) {
    load_family(std::string("MM_OnFireA0#") + way, 8);
    for (const char* const name : {"MM_racing_map_point", "MM_racing_map_point_bar"})
      load_picture(std::string(name) + way);
  }
  for (const std::string name : {"tag_success_", "tag_failure_", "tag_stamp_enrolled_", "LC_tap_"})
    for (const char* const language : {"Chi", "Eng", "Sim", "Jpn"}) load_picture(name + language);
  for (const std::string banner :
       {"6star", "buyhorse", "exchange", "race", "tutorial", "x2", "fb", "discord", "firstbuy", "sociel", "nft",
        "guesswin_Chi", "guesswin_Eng", "keywin_Chi", "keywin_Eng"})
    load_picture("ban_" + banner);
}
