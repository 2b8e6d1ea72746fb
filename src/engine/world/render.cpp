#include "engine/world/render.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <utility>

#include "core/log.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"
#include "engine/platform/memory.h"
#include "engine/platform/multisampling.h"
#include "engine/platform/shader.h"
#include "engine/platform/window.h"
#include "engine/world/blur.h"
#include "engine/world/draw_list.h"
#include "engine/world/portions.h"
#include "engine/world/shaders.h"
#include "engine/world/sky.h"

namespace {

bool running = false, in_software = false, rehearsing = false;
bool is_new_scene = true;

struct Program {
  GLuint id = 0;
  GLint offset = 0, fog = 0, haze = 0, density = 0, to_mirrored = 0, figure = 0;
};
enum Shading { plain, with_holes, with_bones, with_mirror, as_wire };
std::array<Program, 5> programs;

Target coarse;  // the view in fewer pixels than the screen has
std::map<const Node*, Target> reflections;

GLuint air_buffer = 0, bone_buffer = 0, place_buffer = 0;
GLint bone_step = 256;
constexpr std::size_t bone_block = most_bones * 3;  // rows

ScenePictures pictures;
std::optional<std::pair<Sky, Color>> painted;

// As the shader has it.
struct AirBlock {
  glm::mat4 view;
  glm::vec4 sky, equator, ground, sun, sun_way, eye, right, high;
  float pixel_size, seconds, fill, unused = 0;
};

// Scenes light their ambient up to 1.8, and white is to stay white then.
constexpr float light_share = 0.5f, sun_share = 0.85f;

glm::vec4 light_of(Color color, float share = light_share) { return glm::vec4(color.r, color.g, color.b, 1) * share; }

// Few programs, as each takes its time at the start. Only looking for holes costs something in every pixel.
const Program& program_for(Shading shading) {
  constexpr const char* settings[] = {"", "#define HOLES\n", "#define HOLES\n#define SKINNED\n", "#define MIRROR\n",
                                      "#define WIRE\n"};
  Program& program = programs[shading];
  if (program.id) return program;
  program.id = build_program(settings[shading], vertex_shader, pixel_shader);
  glUseProgram(program.id);
  glUniform1i(glGetUniformLocation(program.id, "mirrored"), 1);
  program.to_mirrored = glGetUniformLocation(program.id, "to_mirrored");
  program.offset = glGetUniformLocation(program.id, "offset");
  program.figure = glGetUniformLocation(program.id, "figure");
  program.fog = glGetUniformLocation(program.id, "fog");
  program.density = glGetUniformLocation(program.id, "density");
  program.haze = glGetUniformLocation(program.id, "haze");
  glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Air"), 0);
  if (shading == with_bones) glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Bones"), 1);
  return program;
}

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

Color horizon(const Render::Air& air) { return air.foggy() || air.look == Sky::none ? air.fog : horizon_of(air.look); }

void paint(const Render::Air& air) {
  const std::pair wanted(air.look, horizon(air));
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
  for (const Node& node : Node::all)
    if (node.visible && node.sun) {
      block.sun = light_of(*node.sun, sun_share);
      block.sun_way = glm::vec4(glm::normalize(Vec3(node.in_world[2])), 0);
    }
  return block;
}

template <class Value>
void fill(GLenum kind, GLuint buffer, std::span<const Value> values) {
  glBindBuffer(kind, buffer);
  glBufferData(kind, GLsizeiptr(values.size_bytes()), values.data(), GL_STREAM_DRAW);
}

void begin_step(DrawList::Step step) {
  const bool clear = step > DrawList::Step::sky;
  // However many parts of a body lie over one another, its shadow is equally dark.
  (step == DrawList::Step::cast_shadows ? glEnable : glDisable)(GL_STENCIL_TEST);
  (clear ? glEnable : glDisable)(GL_BLEND);
  (clear ? glEnable : glDisable)(GL_POLYGON_OFFSET_FILL);  // marks and shadows lie on the ground, not in it
  glDepthMask(!clear);
}

void lay_on_reflection(const Program& program, const Node& mirror) {
  std::array<GLint, 4> view{};
  glGetIntegerv(GL_VIEWPORT, view.data());
  const bool flip = mirror.mirror->Flip;
  glUniform4f(program.to_mirrored, 1.0f / float(view[2]), (flip ? -1.0f : 1.0f) / float(view[3]), flip ? 1 : 0,
              mirror.mirror->share);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, reflections[&mirror].color);
  glActiveTexture(GL_TEXTURE0);
}

Shading shading_of(const DrawList::Item& item, bool holes) {
  if (item.form == Model::Form::wire) return as_wire;
  return item.bones >= 0 ? with_bones : item.mirror ? with_mirror : holes ? with_holes : plain;
}

void draw_batch(const DrawList::Item& item, std::size_t first, std::size_t count, const Render::Air& air) {
  const bool clear = item.step > DrawList::Step::sky, holes = !clear && (item.thin || item.form == Model::Form::figure);
  const Program& program = program_for(shading_of(item, holes));
  glUseProgram(program.id);
  if (item.mirror) lay_on_reflection(program, *item.mirror);
  glUniform2f(program.density, holes ? 0.4f : 0, clear ? 0 : 1);
  glUniform2f(program.offset, item.offset.x, item.offset.y);
  glUniform1i(program.figure, item.form == Model::Form::figure);
  glUniform3f(program.fog, air.fog.r, air.fog.g, air.fog.b);
  const float haze = air.foggy() && item.step != DrawList::Step::sky ? 1 / (air.fog_to - air.fog_from) : 0;
  glUniform2f(program.haze, haze, -air.fog_from * haze);
  glBindTexture(GL_TEXTURE_2D, item.texture);
  (item.thin || item.step > DrawList::Step::see_through ? glDisable : glEnable)(GL_CULL_FACE);
  if (item.bones >= 0)
    glBindBufferRange(GL_UNIFORM_BUFFER, 1, bone_buffer, item.bones * GLintptr(sizeof(glm::vec4)),
                      bone_block * sizeof(glm::vec4));
  glBindVertexArray(item.mesh->arrays);
  for (GLuint row = 0; row < 4; ++row)
    glVertexAttribPointer(6 + row, 4, GL_FLOAT, GL_FALSE, sizeof(DrawList::Place),
                          reinterpret_cast<const void*>(first * sizeof(DrawList::Place) + row * sizeof(glm::vec4)));
  const int start = item.mesh->starts[item.surface], end = item.mesh->starts[item.surface + 1];
  glDrawElementsInstanced(GL_TRIANGLES, rehearsing ? std::min(end - start, 3) : end - start, GL_UNSIGNED_INT,
                          reinterpret_cast<const void*>(std::size_t(start) * 4), GLsizei(count));
}

// Many of a kind, such as trees, can be more than one portion.
void draw_in_portions(const DrawList::Item& item, std::size_t first, std::size_t count, const Render::Air& air) {
  const auto each = std::size_t(item.mesh->starts[item.surface + 1] - item.mesh->starts[item.surface]) / 3;
  for (const std::size_t end = first + count; first < end; first += count) {
    count = Portions::admit(end - first, each);
    draw_batch(item, first, count, air);
  }
}

void draw(const SceneView& view, int height, const Render::Air& air, bool with_sky) {
  ScenePictures shown = pictures;
  if (!with_sky) shown.sky = {};
  const std::array block{air_block(view, height, air)};
  const float shadows = air.look == Sky::rain ? 0.14f : air.look == Sky::night ? 0.3f : 0.42f;
  const SceneLight light{(light_of(air.equator) + light_of(air.sky)) * 0.7f, Vec3(block[0].sun_way), shadows};
  DrawList list = draw_list(view, shown, light, std::size_t(bone_step));
  list.bones.resize(list.bones.size() + bone_block);  // the last model's block reaches that far

  std::vector<DrawList::Place> places;
  places.reserve(list.items.size());
  for (const DrawList::Item& item : list.items) places.push_back(item.place);
  fill(GL_ARRAY_BUFFER, place_buffer, std::span<const DrawList::Place>(places));
  fill(GL_UNIFORM_BUFFER, bone_buffer, std::span<const glm::vec4>(list.bones));
  fill(GL_UNIFORM_BUFFER, air_buffer, std::span<const AirBlock>(block));
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, air_buffer);

  for (std::size_t i = 0; i + 1 < list.batches.size(); ++i) {
    const std::size_t first = list.batches[i];
    begin_step(list.items[first].step);
    glBindBuffer(GL_ARRAY_BUFFER, place_buffer);
    const auto draw_them = in_software && !rehearsing ? draw_in_portions : draw_batch;
    draw_them(list.items[first], first, list.batches[i + 1] - first, air);
  }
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
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glFrontFace(GL_CW);
  glPolygonOffset(-1, -4);
  glStencilFunc(GL_EQUAL, 0, 1);
  glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
  glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  draw(view, height, air, with_ground);
  begin_step(DrawList::Step::solid);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(0);
}

// First what the mirrors in its view show. Each camera has them drawn anew.
void draw_camera(const Node& camera, int width, int height, const Render::Air& air, bool with_ground, int quality) {
  constexpr int mirror_width = 800;
  const Point screen = Device::screen_size();
  SceneView view(camera, float(width) / float(height), detail_of(quality));
  view.rehearsal = rehearsing;
  for (const Node& node : Node::all) {
    if (!node.mirror || !node.visible || !node.drawn) continue;
    const Mesh& mesh = mesh_of(*node.model);
    if (!view.sees_box(node.in_world, mesh.low, mesh.high)) continue;
    Target& reflection = reflections[&node];
    reflection.open(mirror_width, int(std::ceil(screen.y * mirror_width / screen.x)));
    const DrawingInto into(reflection);
    draw_view(view.through(node), reflection.width, reflection.height, air, with_ground);
  }
  draw_view(view, width, height, air, with_ground);
}

// Each pixel becomes the mean of a block of pixels, so that edges are smooth. The lowest row comes first.
Pixels shrunk(const std::vector<std::uint8_t>& large, int width, int height, int block) {
  Pixels small{width, height, {}};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      int red = 0, green = 0, blue = 0, alpha = 0;  // what is clear has no colour to add
      for (int i = 0; i < block * block; ++i) {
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
  in_software = !Window::has_graphics_card();
  glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &bone_step);
  bone_step = std::max(bone_step, GLint(sizeof(glm::vec4)));
  for (GLuint* const buffer : {&air_buffer, &bone_buffer, &place_buffer}) glGenBuffers(1, buffer);
  pictures = {.plain = make_picture("plain", {1, 1, {255, 255, 255, 255}}),
              .spot = make_picture("spot", soft_disc(0.25f)),
              .shadow = make_picture("shadow", soft_disc(0)),
              .sky = {}};
  running = program_for(with_bones).id != 0;
  return running;
}

void Render::stop() {
  for (Program& program : programs) glDeleteProgram(std::exchange(program, {}).id);
  for (const GLuint buffer : {air_buffer, bone_buffer, place_buffer}) glDeleteBuffers(1, &buffer);
  for (Texture* const picture : {&pictures.plain, &pictures.spot, &pictures.shadow, &pictures.sky})
    release_picture(*picture);
  Blur::stop();
  Portions::stop();
  Multisampling::release();
  coarse.close();
  painted.reset();
  running = false;
}

void Render::end_scene() {
  for (auto& [mirror, reflection] : reflections) reflection.close();
  reflections.clear();
  if (!std::exchange(is_new_scene, true) && in_software) Portions::push_out();
}

void Render::rehearse(bool on) {
  rehearsing = on;
  if (!on) glReleaseShaderCompiler();  // it takes 6 MB, and the scene has its shaders now
}

void Render::view(const Node* camera, int width, int height, const Render::Air& air) {
  if (!rehearsing && std::exchange(is_new_scene, false)) Memory::give_back();
  if (!camera) return clear_view(width, height, air, true);
  const int quality = Device::quality();
  if (const float resolution = detail_of(quality).resolution; resolution < 1) {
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
  if (const auto& blur = camera->camera->blur) Blur::draw(*blur, width, height, camera->camera->blur_target);
}

Texture Render::open_picture(const Node& node, Node::Camera& camera, int width, int height) {
  release_picture(camera.picture);
  if (running) camera.target.open(width, height);
  return camera.picture = Pictures::from_camera(node.name, camera.target.color, width, height);
}

Texture Render::open_blurred(Node::Camera& camera, int width, int height) {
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
  target.open(width * block, height * block);
  std::vector<std::uint8_t> large(std::size_t(width) * std::size_t(height) * block * block * 4);
  {
    const DrawingInto into(target);
    draw_camera(camera, target.width, target.height, air, false, standard_quality);
    glReadPixels(0, 0, target.width, target.height, GL_RGBA, GL_UNSIGNED_BYTE, large.data());
  }
  target.close();
  return shrunk(large, width, height, block);
}
