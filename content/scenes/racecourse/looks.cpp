/*
 * Keeps a table of how racecourses look, and gives out the entry for a land or for the race being
 * run. Whatever an entry leaves out keeps the default that Look declares for it. The first request
 * builds the whole table and adds to every entry, once, what the courses have in common on a race
 * day. Lands before the same stands are led to one entry through a second, short table that is
 * indexed by land. The race itself gets a copy, whose two pictures are exchanged when the calendar
 * knows the course by the name on the race card.
 */
#include "content/scenes/racecourse/looks.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <string>

#include "core/fault.h"
#include "race/calendar/courses.h"
#include "state/identity.h"
#include "state/race_card.h"
#include "state/race_course.h"

namespace racecourse {
namespace {

using enum Prop;
using enum Side;
using enum Zone;
using enum Band::Kind;

// Every course has its apron before the stands, with people at the fence, and an ambulance that waits by the lane.
Look with_race_day(Look look) {
  // These go in before the search for inner boards further down. That search also tests the side,
  // so the outer boards added here can't be mistaken for the ones it wants. Boards stand at 1.5
  // metres from the outer rail and paving at 5.5, just in front of the first line of people at
  // 5.6. The look came in by value, so the additions change only this function's own copy until it
  // is returned.
  look.bands.insert(look.bands.end(), {{boards, outer, home, 1.5f}, {paving, outer, home, 5.5f}});
  // Five lines of people, with more room between them the further back they stand: the steps are
  // 1, 1.6, 2.4 and 4 metres. They set no lift and so stay on the level, unlike the people behind
  // the inner boards.
  for (const float gap : {5.6f, 6.6f, 8.2f, 10.6f, 14.6f}) look.bands.push_back({crowd, outer, home, gap});
  // Most finishes are filmed towards the infield, and see little more of it than the boards: people line those too.
  const auto inner_boards =
      std::ranges::find_if(look.bands, [](const Band& band) { return band.kind == boards && band.side == inner; });
  // The gap is copied out before the loop adds anything, because push_back may move the vector's
  // storage and leave inner_boards pointing at nothing. Boards at 2.6 metres get people at 2.9,
  // 3.7, 4.5 and 5.3, raised by 0, 0.3, 0.6 and 0.9, so that each line looks over the one before
  // it. Flemington's boards stand behind roses at 4.6, and its lines move back with them to 4.9
  // and beyond. Only the kind boards counts: Meydan, with some_boards there, and both Newmarket
  // courses, with neither, get no people from this loop.
  if (inner_boards != look.bands.end())
    for (const float gap = inner_boards->gap; const float step : {0.0f, 1.0f, 2.0f, 3.0f})
      look.bands.push_back({crowd, inner, home, gap + 0.3f + 0.8f * step, 0.3f * step});
  // Unlike the bands, these go to the front of the list, ahead of the course's own rows. The
  // ambulance has no scatter, so it keeps to its 7.5 metres from the rail, and its spacing of 700
  // makes it a rare sight. The parasols follow each other at 13 and may stand up to 6 metres
  // further back than their gap, which puts them between 20 and 26 metres from the rail.
  look.rows.insert(look.rows.begin(), {{{ambulance}, outer, away, 7.5f, 700}, {{parasol}, outer, home, 20, 13, 6}});
  return look;
}

// clang-format off
std::vector<Look> all_looks() { return {
// Sha Tin: a park in the infield, and towers of flats under steep hills
{.land = land::sha_tin, .boards = "course_boards_sha_tin", .sign = "course_paint_sha_tin",
 .livery = {0.10f, 0.22f, 0.52f}, .post = Post::gets_frame,
 .dirt = {0.92f, 0.88f, 0.88f},
 .bands = {{boards, inner, home, 2.6f}, {flowers, inner, away, 2.6f}, {path, inner, all, 7},
           {hedge, outer, away, 2}, {road, outer, away, 4.8f}, {boards, outer, away, 11}, {tall_hedge, outer, away, 12}},
 .rows = {{{palm}, outer, away, 16, 12}, {{azalea, bush}, inner, all, 12, 9, 8}, {{palm, lime}, inner, all, 22, 20, 40},
          {{oak, lime}, outer, away, 22, 11, 14}, {{flats, pink_flats}, outer, away, 55, 48, 25},
          {{flats, tower, pink_flats}, outer, all, 170, 60, 120}},
 .landmarks = {{city_stand, {50, 52}, 6}, {screen, {-80, -46}}},
 .emblems = {{flats, 300, 0.4f, 3}, {pink_flats, 300, 0.4f, 2}, {tower, 300, 0.4f}},
 .lakes = {{{-150, -66}, {120, 22}}},
 .skyline = {flats, pink_flats, tower},
 .woods = 0.35f, .hills = 260},

// Happy Valley: by night, in a wall of lit houses, with trams in the street and pitches in the infield
{.land = land::happy_valley, .boards = "course_boards_happy_valley", .sign = "course_paint_happy_valley",
 .livery = {0.36f, 0.14f, 0.48f}, .post = Post::always_festive, .night = true,
 .turf = {0.95f, 1.08f, 0.98f},
 .bands = {{boards, inner, home, 2.6f}, {lavender, inner, away, 2.6f}, {path, inner, all, 7},
           {boards, outer, away, 1.5f}, {hedge, outer, away, 2.2f}, {road, outer, away, 4.8f}},
 .rows = {{{floodlight}, outer, all, 12.5f, 90}, {{lamp}, inner, all, 11.5f, 45}, {{goal}, inner, all, 20, 52},
          {{tram, red_car, red_car, white_car}, outer, away, 8.6f, 24}, {{lit_house}, outer, away, 21, 20},
          {{lit_flats, lit_tower}, outer, away, 48, 30}, {{lit_flats, lit_tower}, outer, all, 120, 42, 60},
          {{bush, azalea}, inner, all, 12, 16, 3}},
 .landmarks = {{night_stand, {10, 48}, 5}, {screen, {-60, -24}}},
 .woods = 0.2f, .hills = 240, .hill_color = Vec3(0.25f)},

// Tokyo: cherry trees in blossom, the great screen, and the mountain far away
{.land = land::tokyo, .boards = "course_boards_tokyo", .sign = "course_paint_tokyo",
 .livery = {0.08f, 0.40f, 0.24f}, .mirror = land::tokyo,
 .turf = {1.02f, 1.04f, 0.92f}, .dirt = {1.0f, 1.06f, 1.14f},
 .bands = {{boards, inner, home, 2.6f}, {flowers, inner, away, 2.6f}, {path, inner, all, 8},
           {hedge, outer, away, 2}, {road, outer, away, 4.8f}, {tall_hedge, outer, away, 11.5f},
           {some_boards, outer, away, 1.5f}},
 .rows = {{{cherry}, outer, away, 17, 12}, {{topiary}, inner, home, 6.2f, 8}, {{azalea, bush}, inner, all, 13, 8, 6},
          {{cherry, maple, cedar}, inner, all, 22, 18, 45}, {{oak, cedar, cherry}, outer, away, 26, 11, 18},
          {{tea_house, villa}, outer, away, 58, 26, 30}, {{pink_flats, tower}, outer, all, 330, 170, 100}},
 .landmarks = {{city_stand, {50, 52}, 7}, {screen, {-85, -50}}, {screen, {-210, -50}}},
 .emblems = {{volcano, 700, 0.55f}, {city_stand, 200, 0.7f, 3}},
 .lakes = {{{-120, -84}, {60, 22}}},
 .hills = 26},

// Nakayama: cedars and maples, and the fences of the steeplechase course
{.land = land::nakayama, .boards = "course_boards_nakayama", .sign = "course_paint_nakayama",
 .livery = {0.52f, 0.13f, 0.17f},
 .turf = {1.08f, 1.02f, 0.92f}, .dirt = {0.98f, 1.02f, 1.08f},
 .bands = {{boards, inner, home, 2.6f}, {lavender, inner, away, 2.6f},
           {hedge, outer, away, 2}, {path, outer, away, 5.5f}, {boards, outer, away, 10}, {tall_hedge, outer, away, 11}},
 .rows = {{{hurdle}, inner, all, 12, 55}, {{cedar, cedar, maple}, outer, away, 16, 8, 6},
          {{azalea, topiary}, inner, all, 19, 9, 4}, {{cedar, maple}, inner, all, 28, 20, 35},
          {{cedar, cherry}, outer, away, 28, 11, 16}, {{tea_house}, outer, away, 54, 24, 30}},
 .landmarks = {{glass_stand, {40, 54}, 5}, {screen, {-90, -56}}},
 .emblems = {{glass_stand, 160, 0.7f, 3}},
 .woods = 0.6f, .hills = 50},

// Rosehill: jacarandas and gums, red roofs, and the city on the skyline
{.land = land::rosehill, .boards = "course_boards_rosehill", .sign = "course_paint_rosehill",
 .livery = {0.62f, 0.14f, 0.32f},
 .turf = {1.02f, 1.04f, 0.9f}, .mowing = Mowing::chequered, .dry = {1.35f, 1.15f, 0.95f},
 .bands = {{boards, inner, home, 2.6f}, {path, inner, all, 6.5f},
           {hedge, outer, away, 2}, {road, outer, away, 4.8f}, {fence, outer, away, 11.5f},
           {some_boards, outer, away, 1.5f}},
 .rows = {{{jacaranda, jacaranda, gum}, outer, away, 15, 14, 4}, {{bungalow}, outer, away, 30, 22},
          {{palm}, inner, home, 12, 26}, {{bush, azalea}, inner, all, 11, 12, 6}, {{jacaranda, gum}, inner, all, 24, 22, 60},
          {{gum}, outer, away, 44, 14, 25}},
 .landmarks = {{glass_stand, {10, 50}, 3}, {club_stand, {-175, 50}, 2}, {screen, {-55, -22}}},
 .emblems = {{club_stand, 220, 1, 2}},
 .lakes = {{{-150, -36}, {85, 22}}},
 .skyline = {tower, flats, pink_flats},
 .woods = 0.4f, .hills = 55},

// Flemington: roses all along the rails, marquees, and the towers of the city
{.land = land::flemington, .boards = "course_boards_flemington", .sign = "course_paint_flemington",
 .livery = {0.27f, 0.18f, 0.52f}, .post = Post::always_festive,
 .turf = {0.96f, 1.04f, 0.95f}, .mowing = Mowing::lengthwise,
 .bands = {{yellow_roses, inner, home, 2}, {boards, inner, home, 4.6f},
           {roses, inner, away, 3.2f}, {path, inner, all, 8.5f}, {roses, outer, all, 2}, {yellow_roses, outer, away, 4.2f},
           {path, outer, away, 6.8f}, {some_boards, outer, away, 10.8f}, {tall_hedge, outer, away, 11.5f}},
 .rows = {{{marquee, marquee, striped_marquee}, inner, home, 17, 11}, {{flag}, inner, home, 12.3f, 22},
          {{palm, poplar}, outer, away, 16, 13}, {{gum, oak}, outer, away, 24, 12, 24},
          {{gum, bush, bush}, inner, away, 16, 24, 70}},
 .landmarks = {{golden_stand, {30, 54}}, {city_stand, {-30, 54}, 3}, {club_stand, {-210, 54}, 2}, {screen, {-65, -30}}},
 .emblems = {{golden_stand, 160, 0.7f, 2}},
 .lakes = {{{-160, -62}, {100, 30}}},
 .skyline = {tower, tower, flats},
 .woods = 0.4f},

// Churchill Downs: the twin spires, red roses, white fences and the barns of the back side
{.land = land::churchill, .boards = "course_boards_churchill", .sign = "course_paint_churchill",
 .livery = {0.08f, 0.32f, 0.19f}, .post = Post::gets_frame, .mirror = land::churchill_dirt,
 .turf = {0.92f, 1.02f, 1.05f}, .dirt = {1.1f, 0.98f, 0.88f},
 .bands = {{boards, inner, home, 2.5f}, {roses, inner, home, 5.8f},
           {roses, inner, away, 3.2f},
           {fence, inner, all, 9}, {crowd, inner, home, 10}, {crowd, inner, home, 11.5f},
           {hedge, outer, away, 2}, {path, outer, away, 5.5f}, {fence, outer, away, 10},
           {some_boards, outer, away, 1.5f}},
 .rows = {{{barn}, outer, away, 18, 38}, {{marquee, striped_marquee}, inner, all, 19, 17}, {{flag}, inner, home, 13, 25},
          {{oak, lime}, outer, away, 32, 13, 10}, {{barn, villa}, outer, away, 52, 42}, {{oak}, outer, away, 70, 16, 30}},
 .landmarks = {{spire_stand, {-15, 76}}, {white_stand, {43, 76}}, {white_stand, {-73, 76}, 4}, {screen, {-70, -34}}},
 .emblems = {{spire_stand, 130, 0.7f}, {pavilion, 14, 0.85f}},
 .woods = 0.55f, .hills = 35},

// Longchamp: deep in the woods, with the windmill, the golden stand, and the iron tower above the trees
{.land = land::longchamp, .boards = "course_boards_longchamp", .sign = "course_paint_longchamp",
 .livery = {0.46f, 0.11f, 0.21f},
 .turf = {0.94f, 1.02f, 0.92f},
 .bands = {{boards, inner, home, 2.6f}, {lavender, inner, home, 5.4f}, {path, inner, all, 7.5f},
           {some_boards, inner, away, 2.5f}, {hedge, inner, away, 3}, {hedge, outer, away, 2}, {path, outer, away, 5.5f}},
 .rows = {{{topiary}, inner, home, 11.5f, 7}, {{lime, oak, oak}, outer, away, 13, 9, 5}, {{flag}, inner, home, 14, 28},
          {{oak, poplar, birch, maple}, outer, away, 22, 9, 20}, {{oak, bush, poplar}, inner, away, 14, 12, 50},
          {{topiary}, inner, away, 5.8f, 12}, {{azalea, bush}, inner, away, 12, 10, 8},
          {{marquee}, inner, home, 20, 15}, {{oak, lime}, outer, all, 60, 14, 40}},
 .landmarks = {{golden_stand, {30, 62}, 3}, {white_stand, {-150, 62}, 2}, {screen, {-65, -28}}},
 .emblems = {{iron_tower, 550, 0.34f}, {windmill, 22, 0.55f}},
 .lakes = {{{-190, -58}, {70, 24}}},
 .woods = 0.85f, .hills = 30},

// Meydan: by night, in the desert, with palms, a lake that fills the infield, and the needle among the towers
{.land = land::meydan, .boards = "course_boards_meydan", .sign = "course_paint_meydan",
 .livery = {0.08f, 0.32f, 0.42f}, .night = true,
 .turf = {0.95f, 1.1f, 0.98f}, .dirt = {1.08f, 0.94f, 0.84f}, .mowing = Mowing::chequered,
 .ground = "course_sand", .lush = Vec3(0.88f), .dry = Vec3(1.08f),
 .bands = {{some_boards, inner, home, 2.4f}, {flowers, inner, all, 3}, {boards, outer, away, 1.5f}, {hedge, outer, away, 2.2f}, {road, outer, away, 4.8f},
           {road, inner, all, 7}},
 .rows = {{{floodlight}, outer, away, 12.5f, 100}, {{palm}, outer, away, 14, 11}, {{lamp}, inner, all, 14, 50},
          {{palm}, inner, all, 16, 19, 6}, {{marquee}, outer, away, 24, 60, 10}, {{palm, bush}, outer, away, 26, 20, 70},
          {{palm}, inner, away, 40, 24, 60}},
 .landmarks = {{crescent_stand, {-10, 44}}, {night_stand, {48, 44}}, {night_stand, {-68, 44}, 5}, {screen, {-80, 56}}},
 .emblems = {{needle_tower, 500, 0.25f}},
 .lakes = {{{-137, -125}, {320, 74}}},
 .skyline = {lit_tower, lit_tower, lit_flats},
 .woods = 0, .hills = 34, .hill_color = Vec3(0.3f)},

// Ascot: the long glass stand, flags, marquees and picnics on the heath, among old oaks
{.land = land::ascot, .boards = "course_boards_ascot", .sign = "course_paint_ascot",
 .livery = {0.11f, 0.16f, 0.36f}, .post = Post::always_festive,
 .turf = {0.93f, 1.03f, 0.93f}, .mowing = Mowing::lengthwise,
 .bands = {{boards, inner, home, 2.6f}, {fence, inner, home, 7}, {crowd, inner, home, 8},
           {crowd, inner, home, 9.6f}, {lavender, inner, away, 2.6f}, {path, inner, away, 6}, {fence, inner, away, 10},
           {some_boards, inner, away, 9.5f}, {path, outer, away, 5.5f}, {tall_hedge, outer, away, 10}},
 .rows = {{{marquee}, inner, home, 17, 10}, {{flag}, inner, home, 11, 16}, {{oak, oak, lime}, outer, away, 17, 11, 8},
          {{red_car, white_car, blue_car}, inner, home, 28, 6, 8}, {{gorse, bush, birch}, inner, away, 12, 8, 30},
          {{parasol, marquee, white_car, blue_car}, inner, away, 14, 30, 8},
          {{villa, bungalow}, outer, away, 38, 60, 10}, {{oak, cedar}, outer, away, 34, 13, 40}},
 .landmarks = {{glass_stand, {40, 52}, 6}, {screen, {-65, -30}}},
 .emblems = {{glass_stand, 160, 0.7f, 3}},
 .lakes = {{{-260, -110}, {70, 34}}},
 .woods = 0.65f, .hills = 45},

// Newmarket's long course: open heath under a wide sky, with gorse and the old dyke
{.land = land::newmarket, .boards = "course_boards_newmarket", .sign = "course_paint_newmarket",
 .livery = {0.13f, 0.26f, 0.52f}, .post = Post::always_festive,
 .turf = {1.06f, 1.02f, 0.92f}, .ground = "course_heath", .lush = {0.82f, 0.95f, 0.85f}, .dry = {1.15f, 1.06f, 0.98f},
 .bands = {{path, inner, all, 7}, {bank, inner, all, 70}, {path, outer, away, 5.5f}, {fence, outer, away, 10}},
 .rows = {{{gorse, gorse, bush}, inner, all, 14, 9, 30}, {{gorse, gorse, bush}, outer, away, 13, 8, 50},
          {{birch, cedar}, outer, away, 50, 60, 80}, {{barn, cottage}, outer, away, 120, 400, 60}},
 .landmarks = {{city_stand, {20, 52}}, {club_stand, {-40, 52}, 3}, {screen, {-55, -18}}},
 .woods = 0.08f, .hills = 22, .hill_color = {1.5f, 1.3f, 1.1f}},

// Its summer course lies behind the dyke, under trees, and has thatched roofs
{.land = land::newmarket_july, .boards = "course_boards_newmarket", .sign = "course_paint_newmarket",
 .livery = {0.13f, 0.26f, 0.52f}, .post = Post::always_festive,
 .mowing = Mowing::lengthwise, .ground = "course_heath", .lush = {0.7f, 0.92f, 0.78f}, .dry = {1.0f, 1.02f, 0.92f},
 .bands = {{flowers, inner, home, 3.4f}, {path, inner, all, 7}, {bank, inner, all, 60}, {hedge, outer, away, 2},
           {path, outer, away, 5.5f}},
 .rows = {{{gorse, bush}, inner, all, 12, 9, 8}, {{cottage, striped_marquee}, outer, away, 16, 70},
          {{azalea, bush}, outer, away, 10, 9, 3}, {{oak, lime, cedar}, outer, away, 14, 9, 40}},
 .landmarks = {{club_stand, {20, 52}, 3}, {cottage, {75, 50}}},
 .woods = 0.35f, .hills = 22, .hill_color = {1.5f, 1.3f, 1.1f}},
};}
// clang-format on

// By land: the one whose look it has, since both lie before the same stands
constexpr int shared_looks[] = {
    land::sha_tin,   land::happy_valley, land::sha_tin,        land::tokyo,    land::tokyo,   land::rosehill,
    land::churchill, land::churchill,    land::longchamp,      land::meydan,   land::meydan,  land::flemington,
    land::ascot,     land::newmarket,    land::newmarket_july, land::nakayama, land::nakayama};
// The list is read at land - 1, so its order must follow the numbers of the lands: land 3 reads
// entry 2 and gets the look of Sha Tin, land 7 reads entry 6 and gets that of Churchill Downs. A
// new land needs its entry at the right place, or every land after it gets its neighbour's look.
// The check compares only the number of entries. Whether the table of looks has one for the land
// named in an entry shows at run time, in look_of.
static_assert(std::size(shared_looks) == land_count, "each land needs a look");

}  // namespace

// The land must lie between 1 and land_count, as it is used as an index without a test. The looks
// are built at the first call and stay until the program ends, so the reference that is returned
// remains good and callers needn't copy it. Building them takes a long list of strings and
// vectors, which is why it happens once and not at every request. Since all callers share these
// entries, they are const; whoever wants a variant has to copy one first, as look_of_race does.
const Look& look_of(int land) {
  static const std::vector<Look> looks = [] {
    std::vector<Look> made = all_looks();
    // Each look is copied into with_race_day and the result is put back in the same place, so
    // reading and writing one vector does no harm here. It has to happen inside this initializer:
    // with_race_day adds without looking at what is there already, and a second pass would double
    // the crowd, the ambulance and the parasols.
    std::ranges::transform(made, made.begin(), with_race_day);
    return made;
  }();
  // Two steps lead to the look: the land gives the land whose look it shares, and that one is
  // searched for in the table. The table can therefore be in any order.
  const auto look = std::ranges::find(looks, shared_looks[land - 1], &Look::land);
  if (look != looks.end()) return *look;
  // Reached when shared_looks names a land for which the table has no entry. The message gives the
  // land that was asked for, not the one it was led to. The first entry, Sha Tin, then stands in,
  // so that the caller still gets a whole look to build from.
  report_fault("looks.cpp", "land " + std::to_string(land) + " has no look");
  return looks.front();
}

// Returns a value and not a reference, because the pictures of one race must not stay behind in
// the table that all races share. Only boards and sign can differ from the shared look; livery,
// stands, rows and colours remain those of the scene. The land and the name on the race card have
// to be set before this is called.
Look look_of_race() {
  Look look = look_of(RunV::gRacLand);
  // The land alone would not settle it, since several courses may share one, so the name has to
  // agree too. The race card's name is compared with the calendar's name in the language now in
  // use, and matches only if it is written in that language.
  const auto course = std::ranges::find_if(calendar::courses, [](const calendar::CourseRow& one) {
    return one.land == RunV::gRacLand && one.name.in(PubF::gLang) == RaceCardF::gCur_RaceRacecourse;
  });
  // Without a match the pictures named in the table remain, which suit the course the look was
  // made for.
  if (course == std::end(calendar::courses)) return look;
  // The English name is used whatever the language, so that one set of pictures serves them all.
  // It is copied because the letters are changed in place. A course called Happy Valley becomes
  // happy_valley and gets course_boards_happy_valley and course_paint_happy_valley, so a new
  // course in the calendar needs pictures named by this pattern.
  std::string name(course->name.english);
  std::ranges::transform(name, name.begin(), [](char c) { return c == ' ' ? '_' : char(std::tolower(c)); });
  look.boards = "course_boards_" + name;
  look.sign = "course_paint_" + name;
  return look;
}

}  // namespace racecourse
