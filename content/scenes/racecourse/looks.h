// What tells one racecourse from another: its colours, what lines its rails, and what stands about it.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "content/models/course_props.h"
#include "content/scenes/racecourse/plan.h"

namespace racecourse {

enum class Zone { all, home, away };  // home: before the stands
enum class Mowing { across, lengthwise, chequered };

// What runs along the rails without a break.
struct Band {
  enum Kind {
    hedge,
    tall_hedge,
    flowers,
    roses,
    yellow_roses,
    lavender,
    boards,
    some_boards,
    fence,
    crowd,
    road,
    path,
    paving,
    bank
  };

  Kind kind;
  Side side;
  Zone zone;
  float gap;       // metres from the rail
  float lift = 0;  // of people on a terrace
};

// Things that stand along the rails and face the track, in any order.
struct Row {
  std::vector<Prop> props;
  Side side;
  Zone zone;
  float gap, spacing;
  float scatter = 0;  // metres that one may stand further back; such rows differ in size too
};

// Places are metres past the winning post and outward from the rail there. What would stand in a camera's way moves
// back.
struct Landmark {
  Prop prop;
  Vec2 place;
  int count = 1;  // side by side, against the direction of running
};
// What the place is famous for. It stands where the cameras of the race see most of it; the first also behind the
// winner.
struct Emblem {
  Prop prop;
  float nearest;  // metres behind the field
  float scale = 1;
  int count = 1;  // side by side
};
struct Lake {
  Vec2 place, half;
};

// The winning post has a festive form for international races.
enum class Post { changes, gets_frame, always_festive };  // gets_frame: the everyday one stays, within the festive one

struct Look {
  int land;                  // the track before the stands
  std::string boards, sign;  // pictures
  Vec3 livery;               // of gate and posts
  Post post = Post::changes;
  int mirror = 0;  // the land that has one at its finish, in its own races
  bool night = false;
  Vec3 turf{1}, dirt{1};
  Mowing mowing = Mowing::across;
  std::string_view ground = "course_lawn";
  Vec3 lush{0.86f, 0.95f, 0.86f}, dry{1.14f, 1.08f, 0.92f};  // the ground's patches
  std::vector<Band> bands{};
  std::vector<Row> rows{};
  std::vector<Landmark> landmarks{};
  std::vector<Emblem> emblems{};
  std::vector<Lake> lakes{};
  std::vector<Prop> skyline{};  // all round, before the hills
  float woods = 0.5f;           // how much of the country round about is wooded
  float hills = 40;             // metres
  Vec3 hill_color{1};
};

const Look& look_of(int land);
Look look_of_race();  // with the signs of the course at which it is run: several share a scene

}  // namespace racecourse
