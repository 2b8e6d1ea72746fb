/*
 * Builds the office and its rows of books from boxes, sheets and turned pieces. The room's pieces
 * append themselves to one Model, with the floor at y = 0 and the back wall at z = 5.9, so
 * whatever stands out from the wall goes to smaller z. make_room adds the surfaces first, then the
 * pieces, and last multiplies light_at into the vertex colors, except where a normal is zero. As
 * light is worked out per vertex, wide faces are cut into small ones. Books skip that step: a
 * row's seed alone decides how they look.
 */
#include "content/models/office.h"

#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/dice.h"
#include "content/models/lathe.h"
#include "content/models/scenery.h"
#include "content/models/sheet.h"
#include "content/models/solid.h"

namespace Office {
namespace {

using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;

// These number the model's surfaces, so their order has to match the list of pictures in
// make_room.
enum Surface { plain, boards = wood, wallpaper, rug, view, painting };

// wall is a z, west and east are x, and ceiling and dado are heights above the floor.
constexpr float wall = 5.9f, west = -4.5f, east = 8, ceiling = 3.9f, dado = 0.95f;
constexpr Vec3 brass{0.92f, 0.68f, 0.26f}, baize{0.07f, 0.26f, 0.16f}, cream{0.93f, 0.88f, 0.76f},
    leather{0.46f, 0.13f, 0.08f}, mahogany{0.42f, 0.21f, 0.1f};
// Both the lamps themselves and their light on the wall are placed from here, so they move
// together.
constexpr Vec3 sconces[] = {{-0.5f, 2.45f, wall - 0.14f}, {2.98f, 2.45f, wall - 0.14f}};
constexpr Vec3 desk{3.75f, 0.78f, 4.45f}, armchair{-0.95f, 0, 4.95f};  // the middle of its top; of its foot

// 1 at `from`, about 0.37 at one reach along an axis and about 0.02 at two. No part of the reach
// may be zero, since it divides.
float glow(Vec3 place, Vec3 from, Vec3 reach) {
  const Vec3 away = (place - from) / reach;
  return std::exp(-glm::dot(away, away));
}

// The lamps and the window light the middle of the room, and furniture darkens the floor beneath it.
Vec3 light_at(Vec3 place) {
  // From 0.62 far away up to 0.98 in the middle of the room.
  float shade = 0.62f + 0.36f * glow(place, {middle_x, 1.5f, 5}, {4.8f, 2.2f, 4});
  // At a foot the shade is cut to 0.45 of itself. The reach upwards is only 0.15, so at a height
  // of 0.3 about 1% of the darkening is left and the furniture's upper parts stay as they were.
  // The armchair is told by its place and gets a narrower shadow.
  for (const Vec3 foot : {Vec3(desk.x, 0, desk.z), armchair, Vec3(middle_x, 0, wall)})
    shade *= 1 - 0.55f * glow(place, foot, {foot == armchair ? 0.65f : 1.4f, 0.15f, 0.7f});
  Vec3 light(shade);
  // Added after the shadows, so they do not dim it. The sum may exceed 1 close to a lamp.
  for (const Vec3 lamp : sconces) light += Vec3(0.5f, 0.38f, 0.18f) * glow(place, lamp, {0.42f, 0.75f, 0.5f});
  return light;
}

// A flat piece in many small ones, so that the light can vary over it. Its picture repeats so often.
void add_expanse(Model& model, Surface surface, Vec3 corner, Vec3 right, Vec3 down, Point repeats, Vec3 color) {
  // At least one piece, and each shorter than 0.22: the 12.5 of the wall's length gives 57.
  const auto pieces = [](Vec3 side) { return 1 + int(glm::length(side) / 0.22f); };
  add_sheet(model, surface, pieces(right), pieces(down), [&](float u, float v) {
    return SheetSpot{corner + right * u + down * v, {u * repeats.x, v * repeats.y}, color};
  });
}

// Four bars round a field that faces the viewer and lies at `z`.
void add_frame(Model& model, Rect field, float z, float width, float depth, Vec3 color) {
  const float left = field.x, right = left + field.width, low = field.y, high = low + field.height;
  const auto bar = [&](float x0, float y0, float x1, float y1) {
    add_box(model, {x0, y0, z - depth}, {x1, y1, z}, {color});
  };
  // The upper and lower bars take the corners, and the side bars fit between them, so no two
  // overlap.
  bar(left - width, high, right + width, high + width);
  bar(left - width, low - width, right + width, low);
  bar(left - width, low, left, high);
  bar(right, low, right + width, high);
}

// A raised panel, as of a door: lit along its upper edge, with a dark groove round it.
void add_panel(Model& model, Rect field, float z, Vec3 color) {
  const auto layer = [&](float inset, float lift, float out, float light) {
    add_box(model, {field.x + inset, field.y + inset + lift, z - out},
            {field.x + field.width - inset, field.y + field.height - inset + lift, z}, {color * light});
  };
  // Each layer stands further out than the one before and leaves its rim in sight. The second is
  // shifted up and the third down, so the bright rim is 0.012 wide above, 0.006 at the sides and
  // gone below. A field must be wider than 0.056, or the third layer turns inside out.
  layer(0, 0, 0.002f, 0.5f);
  layer(0.022f, 0.004f, 0.006f, 1.5f);
  layer(0.028f, -0.002f, 0.01f, 1.08f);
}

// v runs downwards, hence the 1 - v for the height. The picture's outer 2% are left out on each
// side.
void add_picture(Model& model, Surface surface, Rect field, float z, bool shines) {
  add_sheet(model, surface, 1, 1, [&](float u, float v) {
    return SheetSpot{{field.x + field.width * u, field.y + field.height * (1 - v), z},
                     {0.02f + 0.96f * u, 0.02f + 0.96f * v}};
  });
  // A zero normal tells make_room to leave the color alone. This counts on the four corners of the
  // single piece being the last vertices, so nothing may be added in between.
  if (shines)
    for (auto vertex = model.vertices.end() - 4; vertex != model.vertices.end(); ++vertex) vertex->normal = Vec3(0);
}

void add_walls(Model& model) {
  const Vec3 along{east - west, 0, 0};
  add_expanse(model, boards, {west, 0, wall}, along, {0, 0, -4}, {7, 5}, {1.25f, 1.05f, 0.9f});
  add_expanse(model, wallpaper, {west, ceiling, wall}, along, {0, dado - ceiling, 0}, {30, 7}, Vec3(1));
  // Lifted by 0.01 so that it does not lie in the same plane as the boards.
  add_expanse(model, rug, {-0.4f, 0.01f, 5.05f}, {3.3f, 0, 0}, {0, 0, -1.9f}, {1, 1}, Vec3(1));
  // Twenty lengths of 0.625 fill the 12.5 from west to east exactly, and 0.625 has no rounding
  // error in a float, so the loop ends right at the east. Short lengths also let the light change
  // along the rails. A panel of 0.485 with 0.07 on either side fills one length.
  for (float x = west; x < east; x += 0.625f) {
    const auto rail = [&](float low, float high, float out, Vec3 color) {
      add_box(model, {x, low, wall - out}, {x + 0.625f, high, wall}, {color});
    };
    rail(0, dado, 0.02f, mahogany);
    rail(0, 0.13f, 0.045f, mahogany * 0.75f);
    rail(dado - 0.03f, dado + 0.03f, 0.06f, mahogany * 1.3f);
    rail(3.3f, 3.38f, 0.05f, mahogany * 1.2f);
    rail(3.38f, ceiling, 0.02f, baize);
    add_panel(model, {x + 0.07f, 0.21f, 0.485f, 0.62f}, wall - 0.02f, mahogany);
  }
}

// The plate sits on the wall whatever the z of `place`, and the arm runs from it to 0.22 below the
// place, where it ends inside the turned cup.
void add_sconce(Model& model, Vec3 place) {
  add_disc(model, {place.x, place.y - 0.24f, wall - 0.01f}, {0, 0, 0.012f}, 0.055f, 14, {brass});
  add_tube(model, {place.x, place.y - 0.24f, wall}, place - Vec3(0, 0.22f, 0), 0.012f, 6, {brass});
  add_turned(model, place, {{0.012f, -0.08f}, {0.014f, -0.18f}, {0.035f, -0.2f}, {0, -0.26f}}, brass);
  add_cone(model, place - Vec3(0, 0.08f, 0), 0.19f, 0.115f, 0.065f, 14, {.color = {1, 0.92f, 0.68f}, .shines = true});
}

// Each place for a trophy has a small lamp above it.
void add_niches(Model& model, float left, float width, float low, float high) {
  add_sheet(model, plain, 54, 10, [&](float u, float v) {
    const Vec3 place{left + width * u, glm::mix(high, low, v), wall - 0.1f};
    // The remainder is the signed distance to the nearest slot's middle, so one formula serves all
    // the niches. The divisor widens the beam from 0.09 at the top to 0.29 at the bottom.
    const float beside = std::remainder(place.x - middle_x, slot_width) / (0.09f + 0.2f * v);
    // Light fades from the lamp down to the shelf, but the smoothstep keeps the topmost edge dark,
    // before the beam begins.
    const float lit = std::exp(-beside * beside) * (1.5f - 1.2f * v) * glm::smoothstep(0.0f, 0.15f, v);
    return SheetSpot{place, {}, baize * 0.55f + Vec3(0.13f, 0.22f, 0.09f) * lit};
  });
  for (int slot = -2; slot <= 2; ++slot)
    add_cone(model, {middle_x + slot_width * float(slot), high - 0.018f, shelf_z}, 0.018f, 0.03f, 0.04f, 8,
             {.color = {1, 0.95f, 0.75f}, .shines = true});
}

void add_cabinet(Model& model) {
  constexpr float half = 1.3f, left = middle_x - half, front = 5.32f, top = 2.86f;
  // `out` widens a board to the left, right and front alike; its back stays at the wall.
  const auto board = [&](float low, float high, float out, Vec3 color) {
    add_box(model, {left - out, low, front - out}, {left + 2 * half + out, high, wall}, {color});
  };
  board(0, 0.1f, 0.15f, mahogany * 0.7f);
  board(0.1f, lower_shelf - 0.05f, 0.12f, mahogany);
  board(lower_shelf - 0.05f, lower_shelf, 0.16f, mahogany * 1.4f);
  // With no overhang, this shelf fits just between the side posts. The brass strip after it stands
  // 0.004 proud, or it would share the shelf's front face.
  board(upper_shelf - 0.06f, upper_shelf, 0, mahogany * 1.3f);
  board(upper_shelf - 0.036f, upper_shelf - 0.024f, 0.004f, brass);
  board(top, top + 0.14f, 0.12f, mahogany);
  board(top + 0.02f, top + 0.035f, 0.125f, brass);
  board(top + 0.14f, top + 0.2f, 0.17f, mahogany * 1.4f);
  add_niches(model, left, 2 * half, lower_shelf, upper_shelf - 0.06f);
  add_niches(model, left, 2 * half, upper_shelf, top);
  for (const float x : {left - 0.11f, left + 2 * half}) {
    add_box(model, {x, lower_shelf, front - 0.04f}, {x + 0.11f, top, wall}, {mahogany});
    add_panel(model, {x + 0.015f, lower_shelf + 0.08f, 0.08f, top - lower_shelf - 0.16f}, front - 0.04f, mahogany);
  }
  // Four doors of 0.65 fill the width of 2.6. Even doors have the knob near their right edge and
  // odd ones near their left, so knobs come in pairs: the first two sit at 0.618 and 0.682.
  for (int door = 0; door < 4; ++door) {
    const float x = left + 0.65f * float(door);
    add_panel(model, {x + 0.06f, 0.18f, 0.53f, 0.55f}, front - 0.12f, mahogany);
    add_ball(model, {x + (door % 2 ? 0.032f : 0.618f), 0.5f, front - 0.14f}, Vec3(0.018f), brass);
  }
  add_rod(model, 0.02f, brass * 1.1f, [](float share) {  // a horseshoe, for luck
    // A turn of 0 points straight up, so leaving out 0.62 on both sides of it puts the opening on
    // top. z stays fixed, which keeps the rod's cross-section round.
    const float turn = 0.62f + (2 * pi - 1.24f) * share;
    return Vec3(middle_x + 0.085f * std::sin(turn), top + 0.11f + 0.1f * std::cos(turn), front - 0.2f);
  });
}

// side: -1 at the window's left. It is gathered at the height of the sill.
void add_curtain(Model& model, float x, float side) {
  add_sheet(model, plain, 24, 12, [&](float u, float v) {
    // 0.42 at the rod, 0.17 at v = 0.68, and 0.25 at the hem. That v lies at a height of 1.05,
    // where the brass band is added below.
    const float width =
        glm::mix(0.42f, 0.17f, glm::smoothstep(0.1f, 0.68f, v)) + 0.08f * glm::smoothstep(0.68f, 1.0f, v);
    // The outer edge stays at x and the cloth reaches towards the glass from there. u grows with x
    // on both sides, so both curtains face the same way. One wave gives four folds, and it also
    // colors them: those nearer the viewer are lighter.
    const float fold = std::sin(8 * pi * u), from_outside = side < 0 ? u : u - 1;
    return SheetSpot{
        {x + width * from_outside, 3.02f - 2.9f * v, wall - 0.16f - 0.03f * fold}, {}, baize * (1.35f + 0.45f * fold)};
  });
  add_ball(model, {x - 0.085f * side, 1.05f, wall - 0.17f}, {0.1f, 0.022f, 0.06f}, brass);
}

void add_window(Model& model) {
  constexpr Rect glass{-2.35f, 1.2f, 1.4f, 1.65f};
  constexpr float right = glass.x + glass.width;
  add_picture(model, view, glass, wall - 0.01f, true);
  add_frame(model, glass, wall, 0.07f, 0.06f, cream);
  add_box(model, {glass.x - 0.12f, 1.08f, wall - 0.12f}, {right + 0.12f, 1.13f, wall}, {cream});
  add_box(model, {glass.x + 0.68f, 1.2f, wall - 0.04f}, {glass.x + 0.72f, 2.85f, wall}, {cream});
  add_box(model, {glass.x, 2.3f, wall - 0.04f}, {right, 2.335f, wall}, {cream});
  add_tube(model, {glass.x - 0.3f, 3.03f, wall - 0.16f}, {right + 0.3f, 3.03f, wall - 0.16f}, 0.018f, 8, {brass});
  // Starting 0.22 outside the glass, a curtain covers 0.2 of it at the top and clears it by 0.05
  // where it is gathered.
  add_curtain(model, glass.x - 0.22f, -1);
  add_curtain(model, right + 0.22f, 1);
}

void add_painting(Model& model) {
  constexpr Rect canvas{3.5f, 1.65f, 1.4f, 1};
  add_picture(model, painting, canvas, wall - 0.03f, false);
  add_frame(model, canvas, wall, 0.1f, 0.05f, brass * 0.7f);
  // Narrower than the first frame but 0.01 further out, so it shows as a bright inner edge.
  add_frame(model, canvas, wall, 0.035f, 0.06f, brass * 1.15f);
}

// A box with round edges
void add_cushion(Model& model, Vec3 middle, Vec3 half) {
  // Pushes a wave towards -1 and 1, which flattens the sides: 0.5 becomes about 0.73. The sign is
  // put back afterwards, because a negative number to a broken power is not a number.
  const auto squared = [](float wave) { return std::copysign(std::pow(std::abs(wave), 0.45f), wave); };
  add_sheet(model, plain, 20, 10, [&](float u, float v) {
    const float girth = squared(std::sin(pi * v));
    const Vec3 out{girth * squared(std::cos(2 * pi * u)), squared(std::cos(pi * v)),
                   girth * squared(std::sin(2 * pi * u))};
    // Lighter on top and on the side towards the viewer, where out.z is negative.
    return SheetSpot{middle + half * out, {}, leather * (0.95f + 0.3f * out.y - 0.15f * out.z)};
  });
}

void add_armchair(Model& model, Vec3 foot) {
  add_cushion(model, foot + Vec3(0, 0.72f, 0.3f), {0.38f, 0.45f, 0.11f});
  add_cushion(model, foot + Vec3(0, 0.24f, 0), {0.42f, 0.13f, 0.36f});
  add_cushion(model, foot + Vec3(0, 0.42f, -0.04f), {0.3f, 0.075f, 0.34f});
  for (const float side : {-1.0f, 1.0f}) {
    add_cushion(model, foot + Vec3(0.38f * side, 0.47f, 0), {0.095f, 0.22f, 0.38f});
    add_cone(model, foot + Vec3(0.33f * side, 0, -0.27f), 0.14f, 0.022f, 0.04f, 8, {mahogany * 0.6f});
  }
  for (const Point at : {Point{-0.18f, 0.98f},
                         {0, 0.98f},
                         {0.18f, 0.98f},
                         {-0.09f, 0.83f},
                         {0.09f, 0.83f},
                         {-0.18f, 0.68f},
                         {0, 0.68f},
                         {0.18f, 0.68f}})
    add_ball(model, foot + Vec3(at.x, at.y, 0.192f), Vec3(0.014f), leather * 0.45f);
}

void add_desk(Model& model) {
  // Corners are told from the middle of the desk's top: below zero is the body, above zero lies on
  // it, and -desk.y is the floor.
  const auto box = [&](Vec3 low, Vec3 high, Vec3 color) { add_box(model, desk + low, desk + high, {color}); };
  // Stands behind the desk, and its back reaches up to 1.25, above the top at 0.78.
  add_armchair(model, {desk.x + 0.15f, 0.08f, desk.z + 0.8f});
  box({-0.95f, -0.05f, -0.42f}, {0.95f, 0, 0.42f}, mahogany * 1.4f);
  box({-0.5f, 0, -0.3f}, {0.55f, 0.004f, 0.3f}, baize * 1.2f);
  box({-0.9f, -0.7f, -0.37f}, {0.9f, -0.05f, 0.37f}, mahogany);
  box({-0.92f, -desk.y, -0.39f}, {0.92f, -0.7f, 0.39f}, mahogany * 0.7f);
  // Unlike the boxes, panels take heights from the floor. Their z is the front of the body, so the
  // two have to change together.
  for (const float x : {-0.84f, -0.26f, 0.32f})
    add_panel(model, {desk.x + x, 0.16f, 0.52f, 0.5f}, desk.z - 0.37f, mahogany);
  box({-0.15f, 0.004f, -0.15f}, {0.25f, 0.02f, 0.14f}, cream);  // the entries for tomorrow
  box({0.58f, 0, -0.2f}, {0.86f, 0.05f, 0.02f}, leather);
  box({0.61f, 0.05f, -0.18f}, {0.84f, 0.09f, 0.02f}, {0.12f, 0.2f, 0.4f});

  const Vec3 lamp = desk + Vec3(-0.68f, 0, 0.1f);
  add_turned(model, lamp,
             {{0.01f, 0.34f}, {0.012f, 0.1f}, {0.03f, 0.06f}, {0.02f, 0.035f}, {0.085f, 0.02f}, {0.09f, 0}}, brass);
  // The shade closes at its top with a radius of 0 and hangs down to 0.3, over the end of the stem
  // at 0.34.
  add_turned(model, lamp, {{0, 0.45f}, {0.07f, 0.44f}, {0.13f, 0.4f}, {0.165f, 0.33f}, {0.17f, 0.3f}},
             {0.1f, 0.62f, 0.3f});
}

Model make_room() {
  Model made;
  for (const char* picture : {"", "", "office_wallpaper", "office_rug", "office_view", "office_painting"})
    add_surface(made, picture);
  add_walls(made);
  add_cabinet(made);
  add_window(made);
  add_painting(made);
  add_desk(made);
  add_armchair(made, armchair);
  for (const Vec3 place : sconces) add_sconce(made, place);
  // Has to come after every piece, as vertices added later would miss the light.
  for (Model::Vertex& vertex : made.vertices)
    if (vertex.normal != Vec3(0)) vertex.color *= light_at(vertex.position);
  return made;
}

// Stud books come in sets: a few in one binding, then another.
Model make_books(int seed) {
  constexpr Vec3 bindings[] = {leather,       {0.12f, 0.2f, 0.42f}, {0.62f, 0.44f, 0.22f}, {0.6f, 0.14f, 0.12f},
                               cream * 0.85f, {0.24f, 0.13f, 0.08f}};
  Model made;
  add_surface(made);
  // The same seed gives the same row, as long as the dice are asked in the same order.
  Dice dice(static_cast<std::uint32_t>(seed));
  // Both loops move x: the inner one by each book, the outer one by the gap of 0.012 between sets.
  // A book may only start before 0.46, so with a width of up to 0.085 the row ends by 0.545.
  for (float x = -0.5f; x < 0.36f; x += 0.012f) {
    const float height = dice.between(0.36f, 0.56f), width = dice.between(0.055f, 0.085f);
    // Counting the seed up gives neighboring sets different bindings.
    const Vec3 binding = bindings[seed++ % std::size(bindings)];
    for (int left = int(dice.between(2, 5)); left > 0 && x < 0.46f; --left, x += width + 0.005f) {
      add_box(made, {x, 0, -0.14f}, {x + width, height, 0.14f}, {binding * dice.between(0.85f, 1.15f)});
      // Brass bands at shares of the book's height, 0.003 in front of the spine so that they are
      // not hidden in it. A book of 0.5 has them at 0.05, 0.31 and 0.44, the middle one thicker.
      for (const float y : {0.1f, 0.62f, 0.88f})
        add_box(made, {x + 0.006f, height * y, -0.143f},
                {x + width - 0.006f, height * y + (y == 0.62f ? 0.05f : 0.01f), 0}, {brass});
    }
  }
  return made;
}

}  // namespace

const Model& room() { return scenery(make_room); }

// Rows go from 0 to 3. `at` throws for others, also for negative ones, which become huge when
// cast.
const Model& books(int row) {
  // Divided by the six bindings these leave 1, 4, 3 and 2, so each row begins with a different
  // one.
  constexpr std::array seeds{1, 10, 15, 26};
  return scenery(make_books, seeds.at(static_cast<std::size_t>(row)));
}

}  // namespace Office
