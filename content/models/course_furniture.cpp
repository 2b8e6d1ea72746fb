#include "content/models/course_furniture.h"

#include <cmath>

#include "content/models/course_stands.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 white{1.04f, 1.04f, 1.0f}, steel{0.62f, 0.65f, 0.68f}, dark{0.10f, 0.11f, 0.13f},
    glass{0.20f, 0.30f, 0.38f};

Model plain_model() {
  Model made;
  add_surface(made);
  return made;
}

// Every other side of the cone that was added last takes a colour.
void stripe_cone(Model& made, std::size_t sides, Vec3 color) {
  const auto corners = std::span(made.vertices).last(4 * sides);
  for (std::size_t i = 0; i < corners.size(); ++i)
    if (i / 4 % 2) corners[i].color = color;
}

void add_canopy(Model& made, float eaves, float radius, float height, Vec3 stripes) {
  constexpr int sides = 12;
  const auto ring = [&](float low, float high, float from, float to) {
    add_cone(made, {0, eaves + low * height, 0}, (high - low) * height, from * radius, to * radius, sides, {white});
    stripe_cone(made, sides, stripes);
  };
  ring(-0.16f, 0, 1, 1);
  ring(0, 0.45f, 1, 0.35f);
  ring(0.45f, 1, 0.35f, 0.01f);
}

void add_wheels(Model& made, float half_base, float half_width, float radius) {
  for (const float x : {-half_base, half_base}) {
    add_disc(made, {x, radius + 0.06f, 0}, {0, 0, half_width + 0.02f}, radius, 10, {dark});
    add_disc(made, {x, radius + 0.06f, 0}, {0, 0, half_width + 0.04f}, radius * 0.55f, 8, {steel});
  }
}

}  // namespace

Model make_marquee(Vec3 stripes) {
  Model made = plain_model();
  add_canopy(made, 2.6f, 3.8f, 2.6f, stripes * 0.92f);
  for (const float x : {-2.5f, 2.5f})
    for (const float z : {-2.5f, 2.5f}) add_tube(made, {x, 0, z}, {x, 2.6f, z}, 0.06f, 4, {white});
  add_box(made, {-2.5f, 0, -2.6f}, {2.5f, 2.6f, -2.5f}, {white * 0.75f});
  add_box(made, {-1.8f, 0, 1.6f}, {1.8f, 0.85f, 2.3f}, {white});
  const std::size_t people = add_surface(made, crowd_picture, true);
  add_people(made, people, {-2.3f, 0, 0.9f}, 4.5f, 3, 0.85f);
  add_people(made, people, {-3.2f, 0, 3.2f}, 1.7f, 17, 1);
  add_shade(made, 4.8f, 4.8f);
  return made;
}

Model make_parasol(Vec3 color) {
  Model made = plain_model();
  add_canopy(made, 2.3f, 1.6f, 0.7f, color);
  add_tube(made, {0, 0, 0}, {0, 2.4f, 0}, 0.03f, 4, {white});
  add_disc(made, {0, 0.9f, 0}, {0, 0.03f, 0}, 0.5f, 10, {white});
  add_people(made, add_surface(made, crowd_picture, true), {-1.15f, 0, -0.5f}, 2.3f, 9, 0.95f);
  add_shade(made, 2, 2);
  return made;
}

Model make_flag(Vec3 upper, Vec3 lower) {
  constexpr float top = 6.5f, band = 0.4f;
  Model made = plain_model();
  add_tube(made, {0, 0, 0}, {0, top + 0.2f, 0}, 0.06f, 5, {white});
  const std::size_t cloth = add_surface(made, "", true);
  const auto at = [](int fold, float y) {
    const float tapered = glm::mix(y, top - 2 * band, float(fold) / 5);
    return Vec3(0.5f * float(fold), tapered, 0.13f * std::sin(1.9f * float(fold)));
  };
  float y = top;
  for (const Vec3 color : {upper, white, lower}) {
    for (int fold = 0; fold < 5; ++fold)
      add_board(made, {at(fold, y), at(fold + 1, y), at(fold + 1, y - band), at(fold, y - band)}, {0, 1, 0},
                {.color = color * (fold % 2 ? 0.85f : 1.0f), .surface = cloth});
    y -= band;
  }
  return made;
}

Model make_floodlight(float height, int lamps) {
  Model made = plain_model();
  const float half = 0.5f * float(lamps);
  const int rows = (lamps + 1) / 2;
  add_cone(made, {0, 0, 0}, height, 0.08f + height / 70, 0.06f + height / 200, 6, {steel});
  add_box(made, {-half, height, -0.2f}, {half, height + float(rows), 0.1f}, {dark});
  for (int row = 0; row < rows; ++row)
    for (int lamp = 0; lamp < lamps; ++lamp)
      add_disc(made, {float(lamp) + 0.5f - half, height + float(row) + 0.5f, 0.15f}, {0, -0.03f, 0.1f}, 0.42f, 6,
               {.color = {1.6f, 1.6f, 1.4f}, .shines = true});
  const std::size_t halo = add_surface(made, "course_shade", true);
  made.surfaces[halo].tint = {1, 0.97f, 0.85f, 0.3f};
  const Vec3 middle{0, height + 0.5f * float(rows), 0.6f};
  add_board(made, {middle, middle, middle, middle}, {0, 0, 1}, {.surface = halo, .shines = true});
  for (Model::Vertex& corner : std::span(made.vertices).last(4))
    corner.spread = {(corner.uv.x - 0.5f) * 4.5f * half, (0.5f - corner.uv.y) * 3.5f * half};
  return made;
}

Model make_screen() {
  constexpr float half = 10, low = 1.6f, high = 9.1f;
  Model made = plain_model();
  add_box(made, {-half - 0.5f, low - 0.5f, -1.4f}, {half + 0.5f, high + 0.5f, 0}, {{0.16f, 0.22f, 0.21f}});
  add_box(made, {-half + 1, 0, -1.2f}, {half - 1, low, -0.2f}, {steel});
  add_board(made, {{half, high, 0.1f}, {-half, high, 0.1f}, {-half, low, 0.1f}, {half, low, 0.1f}}, {0, 0, 1},
            {.surface = add_surface(made, "course_screen"), .shines = true});
  add_shade(made, 13, 4);
  return made;
}

// A steeplechase fence. Its course runs beside the track, so it stands across x.
Model make_hurdle() {
  Model made = plain_model();
  for (const float y : {0.25f, 0.6f}) add_tube(made, {0.8f, y, -4}, {0.8f, y, 4}, 0.09f, 5, {{1.1f, 0.55f, 0.15f}});
  for (const float z : {-4.1f, 4.1f})
    for (const float y : {0.5f, 1.0f, 1.5f}) add_beam(made, {0, y, z}, {3, y * 0.6f, z * 1.15f}, 0.06f, 0.14f, {white});
  add_box(made, {-0.6f, 0, -4}, {0.6f, 1.4f, 4}, {.surface = add_surface(made, "course_hedge"), .picture = 2.5f});
  add_shade(made, 2, 5);
  return made;
}

Model make_goal() {
  Model made = plain_model();
  for (const float z : {-3.6f, 3.6f}) {
    add_tube(made, {0, 0, z}, {0, 2.4f, z}, 0.07f, 4, {white});
    add_tube(made, {-1.5f, 0, z}, {0, 2.4f, z}, 0.04f, 4, {steel});
  }
  add_tube(made, {0, 2.4f, -3.6f}, {0, 2.4f, 3.6f}, 0.07f, 4, {white});
  return made;
}

Model make_car(Vec3 color) {
  constexpr float half = 0.86f, sill = 0.92f, roof = 1.46f;
  Model made = plain_model();
  add_box(made, {-2.1f, 0.32f, -half}, {2.1f, sill, half}, {color});
  add_box(made, {-2.16f, 0.3f, -half + 0.04f}, {2.16f, 0.48f, half - 0.04f}, {dark});
  add_cone(made, {0, sill, 0}, roof - sill, 1.2f, 0.85f, 4, {glass});
  for (Model::Vertex& corner : std::span(made.vertices).last(16)) corner.position.x = corner.position.x * 1.6f - 0.3f;
  add_box(made, {-1.3f, roof, -0.63f}, {0.7f, roof + 0.05f, 0.63f}, {color});
  add_wheels(made, 1.3f, half, 0.32f);
  add_shade(made, 2.9f, 1.5f);
  return made;
}

Model make_van(VanSize size, Vec3 color, Vec3 stripe) {
  constexpr float deck = 2;
  const float x = size.length / 2, z = size.width / 2, top = 0.45f + deck * float(size.decks);
  Model made = plain_model();
  add_box(made, {-x, 0.45f, -z}, {x, top, z}, {color});
  add_box(made, {-x + 0.2f, top, -z + 0.15f}, {x - 0.2f, top + 0.15f, z - 0.15f}, {white});
  const Paint window{.color = size.decks > 1 ? Vec3(1.0f, 0.88f, 0.55f) : glass, .shines = size.decks > 1};
  for (float floor = 0.45f; floor < top - 1; floor += deck) {
    add_box(made, {-x - 0.02f, floor + 0.55f, -z - 0.02f}, {x + 0.02f, floor + 0.8f, z + 0.02f}, {stripe});
    add_box(made, {-x - 0.03f, floor + 1, -z + 0.15f}, {x + 0.03f, floor + 1.7f, z - 0.15f}, window);
    for (float left = -x + 0.3f; left < x - 1; left += 1.22f)
      add_box(made, {left, floor + 1, -z - 0.03f}, {left + 1.02f, floor + 1.7f, z + 0.03f}, window);
  }
  add_wheels(made, x * 0.6f, z, 0.38f);
  add_shade(made, x + 1, z + 0.9f);
  return made;
}
