// What runs along the rails without a break: hedges, beds, boards, lanes, and the people at the fence.
#include <algorithm>
#include <glm/geometric.hpp>

#include "content/models/course_plants.h"
#include "content/models/course_stands.h"
#include "content/models/solid.h"
#include "content/scenes/racecourse/kit.h"

namespace racecourse {
namespace {

constexpr float hides_hooves = 0.85f;  // a border may reach so much higher into a view than other things

struct Form {
  Material material;
  std::vector<Outline> outline;
  float picture_length;
  float rough = 0;  // how much its height varies
  float step = 4;
  std::vector<const Model*> things{};  // one of these stands on each piece

  float depth() const { return outline.back().out; }
  float height() const { return std::ranges::max(outline, {}, &Outline::height).height; }
  bool is_solid() const { return outline.size() >= 4; }
};

std::vector<Outline> clipped(float width, float height) {
  const float side = height / 2.5f, top = width / 2.5f;
  return {{0, -0.1f, 0.55f, 0},
          {0.02f, height * 0.82f, 1.15f, side},
          {width * 0.2f, height, 1.25f, side + 0.1f},
          {width * 0.8f, height, 1.25f, side + top},
          {width - 0.02f, height * 0.82f, 1.15f, side + top + 0.1f},
          {width, -0.1f, 0.55f, 2 * side + top}};
}

// Plants on a low mound of leaves
Form bed(const std::string& picture, float height, int quality) {
  constexpr float apart[] = {0.8f, 0.6f, 0.38f};  // by quality, in heights of a plant
  Form form{{"course_hedge"},
            {{0, -0.1f, 0.5f, 0}, {0.4f, 0.14f, 0.7f, 0.2f}, {1.6f, 0.14f, 0.7f, 0.8f}, {2, -0.1f, 0.5f, 1}},
            2,
            0,
            8};
  for (std::uint32_t seed = 1; seed <= 2; ++seed)
    form.things.push_back(&keep(make_flower_bed(picture, form.step, height, height * apart[quality - 1], seed)));
  return form;
}

// All bands show the same groups of people, which are drawn together.
std::vector<const Model*> onlookers(float width) {
  static const std::vector<Model> groups = [&] {
    std::vector<Model> made;
    for (std::uint32_t seed = 1; seed <= 5; ++seed) made.push_back(make_onlookers(width, seed));
    return made;
  }();
  std::vector<const Model*> all;
  for (const Model& group : groups) all.push_back(&group);
  return all;
}

// On a step of a terrace. The lowest is just above the paving, or the two would flicker.
Form people(float lift) {
  lift += 0.03f;
  Form form{{"course_paving"},
            {{0, -0.1f, 0.6f, 0}, {0.01f, lift, 0.7f, 0.1f}, {0.8f, lift, 0.7f, 0.2f}, {0.81f, -0.1f, 0.6f, 0.3f}},
            8,
            0,
            8};
  form.things = onlookers(form.step);
  return form;
}

Form strip(std::string_view picture, float width, float picture_length, float repeats) {
  return {{picture}, {{0, 0, 1, 0}, {width, 0, 1, repeats}}, picture_length};
}

Form form_of(const Band& band, const Look& look, int quality) {
  switch (band.kind) {
    case Band::hedge: return {{"course_hedge"}, clipped(1.1f, 0.95f), 2, 0.05f};
    case Band::tall_hedge: return {{"course_hedge"}, clipped(1.8f, 2.2f), 4, 0.12f};
    case Band::flowers: return bed("course_plant_mixed", 0.7f, quality);
    case Band::roses: return bed("course_plant_roses", 0.95f, quality);
    case Band::yellow_roses: return bed("course_plant_yellow_roses", 0.9f, quality);
    case Band::lavender: return bed("course_plant_lavender", 0.7f, quality);
    case Band::some_boards:
    case Band::boards: return {{look.boards}, {{0, 0.05f, 1, 0.99f}, {0.1f, 1.05f, 1.08f, 0.01f}}, 16, 0, 8};
    case Band::fence: return {wires, {{0, 0}, {0, 1.3f}}, 1};
    case Band::crowd: return people(band.lift);
    case Band::road: return strip("course_road", 5.5f, 12, 1);
    case Band::path: return strip("course_gravel", 3, 8, 0.3f);
    case Band::paving: return strip("course_paving", 18, 8, 2);
    case Band::bank:
      return {{look.ground},
              {{0, -0.2f, 0.9f, 0}, {7, 3.6f, 1.1f, 0.45f}, {10, 3.6f, 1.1f, 0.6f}, {17, -0.2f, 0.9f, 1}},
              16};
  }
  return {};
}

// Closes an end. way: where it looks
void add_cap(Model& model, const Station& end, const Form& form, Vec3 way, Vec3 color) {
  const auto corner = [&](std::size_t i) {
    const Outline& point = form.outline[i];
    return Model::Vertex{.position = end.at(0, point.out, point.height),
                         .normal = way,
                         .uv = {point.out / form.picture_length, point.height / form.picture_length},
                         .color = color * point.shade};
  };
  for (std::size_t i = 0, last = form.outline.size() - 1; 2 * i + 2 < last; ++i)
    add_quad(model, {corner(i), corner(i + 1), corner(last - i - 1), corner(last - i)});
}

void add_fence(Model& model, const Station& from, const Station& to, Vec3 color) {
  for (const float share : {0.25f, 0.75f}) {
    const Vec3 foot = glm::mix(from.place, to.place, share);
    add_wire(model, foot - up * 0.1f, foot + up * 1.3f, 0.06f, {color * 0.92f});
  }
  for (const float height : {0.45f, 0.8f, 1.15f})
    add_wire(model, {{from.at(0, 0, height), from.ahead}, {to.at(0, 0, height), to.ahead}}, 0.055f, {color});
}

struct Piece {
  Station from, to;
  int number;
};

// Between two rings, people turn to the one that is raced on.
void add_things(Site& site, const Band& band, const Form& form, const Piece& piece) {
  const Vec3 middle = (piece.from.at(0, form.depth() / 2) + piece.to.at(0, form.depth() / 2)) / 2.0f;
  const Vec3 behind = glm::normalize(piece.from.outward + piece.to.outward);
  site.put(*form.things[std::size_t(piece.number) % form.things.size()], middle,
           site.plan.is_raced(middle + behind * 14.0f) ? behind : -behind, 1, band.lift);
}

void add_piece(Site& site, const Band& band, const Form& form, const Piece& piece) {
  Station from = piece.from, to = piece.to;
  const bool boards = band.kind == Band::boards || band.kind == Band::some_boards;
  if (!form.things.empty()) add_things(site, band, form, piece);
  Model& model = site.tile(form.material, from.place);
  const Vec3 color = boards ? Vec3(1) : site.light(from.place);
  if (band.kind == Band::fence) return add_fence(model, from, to, color * 1.1f);
  // Pictures run from left to right for who stands on the track.
  const float rightward = glm::dot(from.ahead, glm::cross(up, from.outward)) > 0 ? form.step : -form.step;
  const Vec2 u = Vec2(piece.number, piece.number + 1) * rightward / form.picture_length;
  sweep(model, from, to, form.outline, color, u);
  if (boards) {
    for (Station* const end : {&from, &to}) *end = {end->at(0, 2 * form.depth()), end->ahead, -end->outward};
    sweep(model, from, to, form.outline, color, -u);
  }
  if (form.is_solid() && site.quality > 1 && band.kind != Band::bank && band.kind != Band::crowd) {
    const Outline below[] = {{-0.7f, 0.02f, 1, 0}, {form.depth() + 0.7f, 0.02f, 1, 1}};
    sweep(site.tile(shade, from.place), from, to, below, Vec3(0), Vec2(0.5f));
  }
}

std::vector<Piece> pieces_beside(const Site& site, const Stretch& stretch, const Band& band, const Form& form) {
  std::vector<Piece> pieces;
  stretch.walk(band.side, band.gap, form.step, [&](Station from, Station to, int number) {
    if (band.kind == Band::some_boards && number % 10 >= 4) return;
    const float half = form.depth() / 2;
    const Vec3 middle = (from.at(0, half) + to.at(0, half)) / 2.0f;
    // Between two rings the people have all the room up to the other ring's boards.
    const float room = band.kind == Band::crowd && band.side == Side::inner ? 1.8f : band.gap + half - 0.3f;
    if (!site.is_in(band.zone, middle) || site.plan.clearance(middle) < room) return;
    if (!site.plan.is_first_beside(stretch, middle) || site.is_reserved(middle, half)) return;
    if (std::min(site.plan.clearance(from.place), site.plan.clearance(to.place)) < 1) return;
    // Between two rings there is room for one ring's borders only.
    if (band.side == Side::outer && band.gap < 8 && site.plan.clearance(from.at(0, 12 - band.gap)) < 0) return;
    const float height = band.kind == Band::crowd ? band.lift + crowd_height : form.height();
    if (height > 0.9f && site.blocks_view(middle, half, height - hides_hooves)) return;
    for (Station* const end : {&from, &to}) {
      // An end within another part's piece lies a little behind and below that, or the two would flicker.
      const bool overlaps = !site.plan.is_first_beside(stretch, end->at(end == &from ? 0.2f : -0.2f, 0));
      end->place.y = site.plan.ground(end->place) + 0.06f - form.rough * patchiness(end->place, 5);
      if (overlaps) end->place = end->at(0, 0.06f, -0.02f);
    }
    pieces.push_back({from, to, number});
  });
  return pieces;
}

}  // namespace

void add_bands(Site& site) {
  int shuffled = 0;  // so that rows of people, one behind the other, are not the same people
  for (const Band& band : site.look.bands) {
    const Form form = form_of(band, site.look, site.quality);
    if (site.quality == 1 && band.kind == Band::crowd && band.lift > 0) continue;
    shuffled += 2;
    for (const Stretch& stretch : site.plan.stretches) {
      const std::vector<Piece> pieces = pieces_beside(site, stretch, band, form);
      for (std::size_t i = 0; i < pieces.size(); ++i) {
        const auto& [from, to, number] = pieces[i];
        const bool begins = i == 0 || pieces[i - 1].number != number - 1,
                   ends = i + 1 == pieces.size() || pieces[i + 1].number != number + 1;
        // Where a camera passes low, a single piece of hedge between two of its views would fill the picture.
        if (begins && ends && form.is_solid() && form.things.empty()) continue;
        add_piece(site, band, form, {from, to, number + shuffled});
        if (!form.is_solid()) continue;
        Model& model = site.tile(form.material, from.place);
        const Vec3 color = site.light(from.place);
        if (begins) add_cap(model, from, form, -from.ahead, color);
        if (ends) add_cap(model, to, form, to.ahead, color);
      }
    }
  }
}

}  // namespace racecourse
