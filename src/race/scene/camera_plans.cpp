#include "race/scene/camera_plans.h"

#include <iterator>

#include "race/calendar/courses.h"

namespace {

using namespace marks;
using enum Shot::Aim;

constexpr Vec3 usual{0, 0, 0};

// Nakayama's two rings
constexpr Races inner_ring = over<1400, 1800, 2000, 2400, 2500, 3200>;
constexpr Races outer_ring = not_over<1400, 1800, 2000, 2400, 2500, 3200>;

#include "race/scene/camera_shots.inc"

// By land
constexpr CameraPlan plans[] = {
    {{100000, 10000, 30000}, 1000, 1650, sha_tin_turf},
    {{28740, 4000, -2500}, 1000, 1650, happy_valley},
    {{100000, 10000, 30000}, 1000, 1650, sha_tin_dirt},
    {{14530, 9000, 80000}, 200, 1500, tokyo_turf},
    {{14530, 9000, 80000}, 200, 1500, tokyo_dirt},
    {{27322.57f, 8000, 40000}, 1000, 1650, rosehill},
    {{-8648.421f, 20000, 80000}, 200, 1500, churchill_turf},
    {{-8648.421f, 18000, 80000}, 200, 1500, churchill_dirt},
    {{32739.62f, 12000, 80000}, 1500, 2200, longchamp},
    {{35313.13f, 6000, -29608}, 1000, 1800, meydan_turf},
    {{35313.13f, 6000, -29608}, 700, 1200, meydan_dirt},
    {{42400, 8000, -42200}, 200, 1000, flemington},
    {{34080, 8500, 50000}, 600, 1000, ascot},
    {{-99600, 6000, -102490}, 1200, 1800, newmarket_long},
    {{-78963.51f, 6000, 30000}, 1300, 1900, newmarket_short},
    {{6550.727f, 9000, -12000}, 300, 1300, nakayama_turf},
    {{6550.727f, 9000, -12000}, 300, 1300, nakayama_dirt},
};
static_assert(std::size(plans) == land_count, "each land needs a camera plan");

}  // namespace

const CameraPlan& camera_plan(int land) { return plans[land - 1]; }
