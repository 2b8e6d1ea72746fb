/*
 * Draws the scene through a camera: onto the screen with Render::view, into a camera's own picture
 * with view_to_picture, or once into pixels with photograph. All three lead to draw_camera, which
 * first draws what the mirrors in view show and then the view itself; draw_view clears, paints the
 * sky if it has changed, and hands Painter a list of what is seen. The triangles of these drawings
 * add up in one count, from which thrift lowers the detail, until Render::view closes the frame.
 * Render::start comes first; end_scene closes the reflections, which are kept by the address of
 * their node.
 */
#include "engine/world/render.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>
#include <map>
#include <optional>
#include <string>
#include <utility>

#include "core/log.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"
#include "engine/platform/memory.h"
#include "engine/platform/multisampling.h"
#include "engine/platform/window.h"
#include "engine/world/blur.h"
#include "engine/world/draw_list.h"
#include "engine/world/painter.h"
#include "engine/world/portions.h"
#include "engine/world/sky.h"
#include "engine/world/wardrobe.h"

namespace {

bool running = false, rehearsing = false;
bool is_new_scene = true;

Target coarse;  // the view in fewer pixels than the screen has
std::map<const Node*, Target> reflections;

GLuint air_buffer = 0;

// Triangles of the frame, and the share of their details that models have where these would be too many. It changes by
// steps, and returns only when there is room for one: or forms would flicker.
float spent = 0, thrift = 1;
// From 1 the steps lead to 0.85, 0.72 and so on; the last one starts at 0.32 and ends at 0.27, a
// little below most_thrift.
constexpr float thrift_step = 0.85f, most_thrift = 0.3f;

ScenePictures pictures;
std::optional<std::pair<Sky, Color>> painted;

// As the shader has it.
struct AirBlock {
  glm::mat4 view;
  glm::vec4 sky, equator, ground, sun, sun_way, eye, right, high;
  glm::vec2 haze{0};
  float pixel_size, seconds, fill;
  // The members before this take 212 bytes; the uniform block ends on a multiple of 16, at 224.
  std::array<float, 3> unused{};
};

// Scenes light their ambient up to 1.8, and white is to stay white then.
constexpr float light_share = 0.5f, sun_share = 0.85f;

// The share also lands in the fourth component. At half share an ambient of 1.8 comes to 0.9.
glm::vec4 light_of(Color color, float share = light_share) { return glm::vec4(color.r, color.g, color.b, 1) * share; }

// A white disc that fades away towards its edge.
Pixels soft_disc(float solid) {
  constexpr int size = 32;
  Pixels pixels{size, size, {}};
  for (int i = 0; i < size * size; ++i) {
    const float out = std::hypot(float(i % size) - 15.5f, float(i / size) - 15.5f) / 15.5f;
    const float alpha = 1 - glm::smoothstep(solid, 1.0f, out);
    pixels.rgba.insert(pixels.rgba.end(), {255, 255, 255, std::uint8_t(alpha * 255)});
  }
  return pixels;
}

// Clearing the view and painting the sky both use this colour, so that the two agree.
Color horizon(const Render::Air& air) { return air.foggy() || air.look == Sky::none ? air.fog : horizon_of(air.look); }

void paint(const Render::Air& air) {
  const std::pair wanted(air.look, horizon(air));
  // Asked for each view, but a sky is painted anew only when the look or the colour of the horizon
  // has changed.
  if (painted == wanted) return;
  painted = wanted;
  release_picture(pictures.sky);
  if (air.look != Sky::none) pictures.sky = make_picture("sky", paint_sky(air.look, wanted.second));
}

AirBlock air_block(const SceneView& view, int height, const Render::Air& air) {
  AirBlock block{.view = view.matrix,
                 .sky = light_of(air.sky),
                 .equator = light_of(air.equator),
                 .ground = light_of(air.ground),
                 .sun = {},
                 .sun_way = {},
                 .eye = glm::vec4(view.eye, 1),
                 .right = glm::vec4(view.right, 0),
                 .high = glm::vec4(view.up, 0),
                 .pixel_size = 2 * view.high / float(height),
                 .seconds = air.seconds,
                 .fill = air.fill};
  // Distance times x plus y then runs from 0 where the fog begins to 1 where it is full: from 50
  // to 250 m gives 0.005 and -0.25, so 0.5 at 150 m. Without fog both stay 0.
  if (air.foggy()) block.haze = glm::vec2(1, -air.fog_from) / (air.fog_to - air.fog_from);
  for (const Node& node : Node::all)
    if (node.visible && node.sun) {
      // Of several visible suns the last node's counts; with none, light and direction stay 0.
      block.sun = light_of(*node.sun, sun_share);
      block.sun_way = glm::vec4(glm::normalize(Vec3(node.in_world[2])), 0);
    }
  return block;
}

void bind_air(const AirBlock& block) {
  glBindBuffer(GL_UNIFORM_BUFFER, air_buffer);
  glBufferData(GL_UNIFORM_BUFFER, sizeof(AirBlock), &block, GL_STREAM_DRAW);
  // Binding point 0 is where program_for looks for the air. It keeps this buffer while
  // Painter::draw binds its bones to the same target.
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, air_buffer);
}

// Makes the list again with less detail until it fits into what the frame has left, or thrift has
// reached its bottom. With a limit of 100000 and 60000 spent on mirrors, a list of 50000 is too
// much, and thrift drops by a step. The lower thrift stays for later views. A rehearsal takes the
// first list.
DrawList affordable_list(SceneView view, const ScenePictures& shown, const SceneLight& light) {
  const float finest = view.detail.triangles;
  for (;; thrift *= thrift_step) {
    view.detail.triangles = finest * thrift;
    DrawList list = draw_list(view, shown, light, Painter::bone_rows());
    float triangles = 0;
    for (const DrawList::Batch& batch : list.batches) triangles += float(batch.corners * batch.count) / 3;
    if (spent + triangles > view.detail.most && thrift > most_thrift && !view.rehearsal) continue;
    spent += triangles;
    return list;
  }
}

void end_frame(const Detail& detail) {
  // Detail comes back only below 85 % of the limit: 84000 of 100000 triangles grow to about 98800
  // by one step up, which still fits.
  if (spent < thrift_step * detail.most) thrift = std::min(thrift / thrift_step, 1.0f);
  spent = 0;
}

void draw(const SceneView& view, int height, const Render::Air& air, bool with_sky) {
  ScenePictures shown = pictures;
  if (!with_sky) shown.sky = {};
  const AirBlock block = air_block(view, height, air);
  const float shadows = air.look == Sky::rain ? 0.14f : air.look == Sky::night ? 0.3f : 0.42f;
  const SceneLight light{(light_of(air.equator) + light_of(air.sky)) * 0.7f, Vec3(block.sun_way), shadows};
  bind_air(block);
  Painter::draw(affordable_list(view, shown, light), air.fog, reflections, rehearsing);
  Wardrobe::give_away();
}

void clear_view(int width, int height, const Render::Air& air, bool with_ground) {
  glViewport(0, 0, width, height);
  const Color edge = with_ground ? horizon(air) : Color{0, 0, 0, 0};
  glClearColor(edge.r, edge.g, edge.b, edge.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void draw_view(const SceneView& view, int width, int height, const Render::Air& air, bool with_ground) {
  clear_view(width, height, air, with_ground);
  paint(air);
  draw(view, height, air, with_ground);
}

// First what the mirrors in its view show. Each camera has them drawn anew.
void draw_camera(const Node& camera, int width, int height, const Render::Air& air, bool with_ground, int quality) {
  constexpr int mirror_width = 800;
  const Point screen = Device::screen_size();
  SceneView view(camera, float(width) / float(height), detail_of(quality));
  // A picture with fewer lines than the screen needs fewer triangles, and a spot is shadow enough in it.
  const float lines = std::min(float(height) / (screen.y * view.detail.resolution), 1.0f);
  // At half the lines a picture has a quarter of the triangles, and outlined is four times as
  // large.
  view.detail.triangles *= lines * lines;
  view.detail.outlined /= lines * lines;
  view.rehearsal = rehearsing;
  for (const Node& node : Node::all) {
    if (!node.mirror || !node.visible || !node.drawn) continue;
    const Mesh& mesh = mesh_of(*node.model);
    if (!view.sees_box(node.in_world, mesh.low, mesh.high)) continue;
    Target& reflection = reflections[&node];
    reflection.open(mirror_width, int(std::ceil(screen.y * mirror_width / screen.x)));
    const DrawingInto into(reflection);
    // By draw_view and not draw_camera, so mirrors seen in a mirror do not start drawings of their
    // own.
    draw_view(view.through(node), reflection.width, reflection.height, air, with_ground);
  }
  draw_view(view, width, height, air, with_ground);
}

// A driver makes its shaders for each way of drawing, on the screen and in pictures. These are all that differ.
struct Way {
  DrawList::Step step;
  bool thin = false, boned = false, painted = true;  // painted: in a picture, not in plain colours
  Model::Form form = Model::Form::plain;
};
constexpr Way ways[] = {
    {DrawList::Step::solid},
    {.step = DrawList::Step::solid, .painted = false},
    {.step = DrawList::Step::solid, .thin = true},
    {.step = DrawList::Step::solid, .boned = true},
    {.step = DrawList::Step::solid, .boned = true, .painted = false},
    {.step = DrawList::Step::solid, .thin = true, .boned = true, .painted = false},
    {DrawList::Step::shadows},
    {.step = DrawList::Step::cast_shadows, .boned = true, .painted = false},
    {.step = DrawList::Step::wires, .thin = true, .painted = false, .form = Model::Form::wire},
    {.step = DrawList::Step::wires, .thin = true, .boned = true, .painted = false, .form = Model::Form::wire}};
std::size_t practised = 0;  // on the screen and in a picture, and the blur at last

void practise_blur() {
  constexpr int size = 10;  // no power of two: for those a driver may have shaders of their own
  Target picture;
  picture.open(size, size);
  Blur::draw({}, 2 * size, 2 * size, picture);  // shrunk, as in the race: else the driver copies in another way
  picture.close();
}

const Model& boned_square() {
  static const Model model = [] {
    // A copy of the flat square with one bone, so that it is drawn as a boned model; static, so
    // that its address stays the same.
    Model made = upright_square();
    made.bones.resize(1);
    return made;
  }();
  return model;
}

// Each pixel becomes the mean of a block of pixels, so that edges are smooth. The lowest row comes first.
Pixels shrunk(const std::vector<std::uint8_t>& large, int width, int height, int block) {
  Pixels small{width, height, {}};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      // Colours are weighted by alpha: four opaque red pixels and twelve clear ones in a block of
      // 4 by 4 give red 255 and alpha 63, not a dark red.
      int red = 0, green = 0, blue = 0, alpha = 0;  // what is clear has no colour to add
      for (int i = 0; i < block * block; ++i) {
        // glReadPixels delivers the lowest row first, so with blocks of 4 the top row of a picture
        // 100 high comes from rows 396 to 399.
        const int row = (height - 1 - y) * block + i / block, column = x * block + i % block;
        const std::uint8_t* const pixel = &large[std::size_t(row * width * block + column) * 4];
        red += pixel[0] * pixel[3];
        green += pixel[1] * pixel[3];
        blue += pixel[2] * pixel[3];
        alpha += pixel[3];
      }
      const int weight = std::max(alpha, 1);
      for (const int part : {red / weight, green / weight, blue / weight, alpha / (block * block)})
        small.rgba.push_back(std::uint8_t(part));
    }
  return small;
}

}  // namespace

bool Render::start() {
  glGenBuffers(1, &air_buffer);
  pictures = {.plain = make_picture("plain", {1, 1, {255, 255, 255, 255}}),
              .spot = make_picture("spot", soft_disc(0.25f)),
              .shadow = make_picture("shadow", soft_disc(0)),
              .sky = {}};
  running = Painter::start();
  return running;
}

void Render::stop() {
  Painter::stop();
  glDeleteBuffers(1, &air_buffer);
  for (Texture* const picture : {&pictures.plain, &pictures.spot, &pictures.shadow, &pictures.sky})
    release_picture(*picture);
  Blur::stop();
  Portions::stop();
  Multisampling::release();
  coarse.close();
  spent = 0;
  thrift = 1;
  // The sky picture is gone, so the next paint must not take it for done.
  painted.reset();
  practised = 0;
  running = false;
}

void Render::end_scene() {
  for (auto& [mirror, reflection] : reflections) reflection.close();
  reflections.clear();
  Wardrobe::clear();
  // Only after a scene that has been shown, and only where there is no graphics card; a second
  // call in a row does not push out again.
  if (!std::exchange(is_new_scene, true) && !Window::has_graphics_card()) Portions::push_out();
}

void Render::rehearse(bool on) {
  rehearsing = on;
  if (!on) glReleaseShaderCompiler();  // it takes 6 MB, and the scene has its shaders now
}

void Render::practise() {
  // One step for each call, which spreads the cost: with ten ways, 0 to 19 draw, 20 is the blur,
  // and from 21 on nothing is left to do.
  if (!running || practised > 2 * std::size(ways)) return;
  if (practised == 2 * std::size(ways)) return ++practised, practise_blur();
  const Way& way = ways[practised / 2];
  const Texture worn = way.painted ? pictures.spot : pictures.plain;
  // Painter binds a texture array for items with bones, so theirs has to come from the Wardrobe.
  const unsigned texture = way.boned ? Wardrobe::place_of(worn).texture : Pictures::texture(worn);
  DrawList list;
  list.items.push_back({.step = way.step,
                        .thin = way.thin,
                        .mesh = &mesh_of(way.boned ? boned_square() : upright_square()),
                        .surface = 0,
                        .texture = texture,
                        .far_edge = 0,
                        .place = {},
                        .form = way.form,
                        .bones = way.boned ? 0 : -1});
  list.batches.push_back({.first = 0, .count = 1, .corner = 0, .corners = 3});
  bind_air({});
  if (practised++ % 2 == 0) return Painter::draw(std::move(list), {}, reflections, true);
  Target picture;
  picture.open(8, 8);
  {
    const DrawingInto into(picture);
    Painter::draw(std::move(list), {}, reflections, true);
  }
  picture.close();
}

void Render::view(const Node* camera, int width, int height, const Render::Air& air) {
  if (!rehearsing && std::exchange(is_new_scene, false)) Memory::give_back_soon();
  if (!camera) return clear_view(width, height, air, true);
  const int quality = Device::quality();
  if (const float resolution = detail_of(quality).resolution; resolution < 1) {
    // A resolution of 0.75 turns 1280 by 720 into 960 by 540; rounding up keeps at least one
    // pixel.
    coarse.open(int(std::ceil(float(width) * resolution)), int(std::ceil(float(height) * resolution)));
    {
      const DrawingInto into(coarse);
      draw_camera(*camera, coarse.width, coarse.height, air, true, quality);
    }
    copy_from(coarse, width, height);
    glViewport(0, 0, width, height);
  } else {
    quality == 3 ? Multisampling::begin(width, height) : Multisampling::release();
    draw_camera(*camera, width, height, air, true, quality);
    Multisampling::end();
  }
  // This also closes the count of what view_to_picture and photograph have drawn since the last
  // frame, as they add to spent too.
  end_frame(detail_of(quality));
  // Last, when the view is complete on the screen; it fills the target whose picture open_blurred
  // has handed out.
  if (const auto& blur = camera->camera->blur) Blur::draw(*blur, width, height, camera->camera->blur_target);
}

Texture Render::open_picture(const Node& node, Node::Camera& camera, int width, int height) {
  release_picture(camera.picture);
  // When the graphics have not started no target is opened, but the caller still gets a picture of
  // the wanted size.
  if (running) camera.target.open(width, height);
  return camera.picture = Pictures::from_camera(node.name, camera.target.color, width, height);
}

Texture Render::open_blurred(Node::Camera& camera, int width, int height) {
  // Can be asked for in each frame: the same size gives the same picture, and only another size
  // makes it anew.
  if (camera.blurred.width() == width && camera.blurred.height() == height) return camera.blurred;
  release_picture(camera.blurred);
  if (running) camera.blur_target.open(width, height);
  return camera.blurred = Pictures::from_camera("blurred", camera.blur_target.color, width, height);
}

void Render::close_picture(Node::Camera& camera) {
  release_picture(camera.picture);
  release_picture(camera.blurred);
  camera.target.close();
  camera.blur_target.close();
}

void Render::view_to_picture(const Node& camera, const Render::Air& air) {
  const Target& target = camera.camera->target;
  const DrawingInto into(target);
  draw_camera(camera, target.width, target.height, air, camera.camera->background, Device::quality());
}

Pixels Render::photograph(const Node& camera, int width, int height, const Render::Air& air) {
  constexpr int block = 4, standard_quality = 2;
  Target target;
  // Sixteen pixels for each one wanted: 200 by 100 is drawn at 800 by 400, and takes 1280000 bytes
  // to read.
  target.open(width * block, height * block);
  std::vector<std::uint8_t> large(std::size_t(width) * std::size_t(height) * block * block * 4);
  {
    const DrawingInto into(target);
    draw_camera(camera, target.width, target.height, air, false, standard_quality);
    // Inside the braces, as it reads from the frame buffer that is bound.
    glReadPixels(0, 0, target.width, target.height, GL_RGBA, GL_UNSIGNED_BYTE, large.data());
  }
  target.close();
  return shrunk(large, width, height, block);
}
