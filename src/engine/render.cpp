#include "engine/render.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/packing.hpp>
#include <numeric>
#include <tuple>
#include <unordered_map>
#include <utility>

#include "core/log.h"
#include "engine/particles.h"
#include "engine/pictures.h"
#include "engine/shader.h"
#include "engine/shaders.h"
#include "engine/sky.h"

namespace {

constexpr float near_plane = 0.3f, far_plane = 3000;
constexpr float light_share = 0.5f;  // the scenes light their ambient up to 1.8, and white is to stay white then

glm::vec4 vector_of(Color color) { return {color.r, color.g, color.b, color.a}; }

// ---- models on the graphics card

struct Corner {
  Vec3 position;
  std::uint32_t normal;
  Point uv;
  std::array<std::uint8_t, 4> color, bones, weights;
};
static_assert(sizeof(Corner) == 36);

struct Mesh {
  GLuint arrays = 0, corners = 0, order = 0;
  std::vector<GLsizei> starts;  // of the surfaces, and the end of the last
  Vec3 middle{0};
  float radius = 0;
  Vec3 low{0}, high{0};
};
std::unordered_map<const Model*, Mesh> meshes;

std::array<std::uint8_t, 4> bytes(float a, float b, float c, float d) {
  const auto byte = [](float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  return {byte(a), byte(b), byte(c), byte(d)};
}

// Colours go up to 2, so that a vertex can also lighten its picture.
Corner packed(const Model::Vertex& vertex) {
  const auto& w = vertex.weights;
  return {vertex.position, glm::packSnorm3x10_1x2(glm::vec4(vertex.normal, 0)),
          vertex.uv,       bytes(vertex.color.r / 2, vertex.color.g / 2, vertex.color.b / 2, 1),
          vertex.bones,    bytes(w[0], w[1], w[2], w[3])};
}

const Mesh& mesh_of(const Model& model) {
  Mesh& mesh = meshes[&model];
  if (mesh.arrays) return mesh;
  std::vector<Corner> corners;
  corners.reserve(model.vertices.size());
  mesh.low = Vec3(1e9f);
  mesh.high = Vec3(-1e9f);
  for (const Model::Vertex& vertex : model.vertices) {
    corners.push_back(packed(vertex));
    mesh.low = glm::min(mesh.low, vertex.position);
    mesh.high = glm::max(mesh.high, vertex.position);
  }
  mesh.middle = (mesh.low + mesh.high) * 0.5f;
  // Legs and necks reach beyond where they are at rest.
  mesh.radius = glm::length(mesh.high - mesh.middle) * (model.states.empty() ? 1 : 1.3f);
  std::vector<std::uint32_t> order;
  mesh.starts = {0};
  for (const Model::Surface& surface : model.surfaces) {
    order.insert(order.end(), surface.corners.begin(), surface.corners.end());
    mesh.starts.push_back(static_cast<GLsizei>(order.size()));
  }

  glGenVertexArrays(1, &mesh.arrays);
  glBindVertexArray(mesh.arrays);
  glGenBuffers(1, &mesh.corners);
  glBindBuffer(GL_ARRAY_BUFFER, mesh.corners);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(), GL_STATIC_DRAW);
  glGenBuffers(1, &mesh.order);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, mesh.order);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * 4), order.data(), GL_STATIC_DRAW);
  const auto part = [](GLuint place, GLint size, GLenum type, GLboolean scaled, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, type, scaled, sizeof(Corner), reinterpret_cast<const void*>(offset));
  };
  part(0, 3, GL_FLOAT, GL_FALSE, offsetof(Corner, position));
  part(1, 4, GL_INT_2_10_10_10_REV, GL_TRUE, offsetof(Corner, normal));
  part(2, 2, GL_FLOAT, GL_FALSE, offsetof(Corner, uv));
  part(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, color));
  glEnableVertexAttribArray(4);
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(Corner),
                         reinterpret_cast<const void*>(offsetof(Corner, bones)));
  part(5, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, weights));
  for (GLuint place = 6; place < 10; ++place) {
    glEnableVertexAttribArray(place);
    glVertexAttribDivisor(place, 1);
  }
  return mesh;
}

// ---- programs

enum Finish { solid, thin, clear };

struct Program {
  GLuint id = 0;
  GLint offset = -1, fog = -1;
};
std::array<Program, 6> programs;  // three finishes, without and with bones

const Program& program_for(Finish finish, bool bones) {
  Program& program = programs[std::size_t(finish) + (bones ? 3 : 0)];
  if (program.id) return program;
  const std::string settings = std::string(finish == thin    ? "#define THIN\n"
                                           : finish == clear ? "#define CLEAR\n"
                                                             : "") +
                               (bones ? "#define SKINNED\n" : "");
  program.id = build_program(settings, vertex_shader, pixel_shader);
  program.offset = glGetUniformLocation(program.id, "offset");
  program.fog = glGetUniformLocation(program.id, "fog");
  glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Air"), 0);
  if (bones) glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Bones"), 1);
  return program;
}

// ---- what a view shows

struct Instance {
  std::array<glm::vec4, 3> rows;
  Color tint;
};

struct Item {
  const Mesh* mesh;
  std::size_t surface;
  GLuint texture;
  Point offset;
  int bones = -1;  // where they begin in the buffer, in bytes
  Finish finish;
  float far_edge;  // as seen from the camera
  Instance instance;

  auto kind() const { return std::tuple(finish, mesh, surface, texture, bones, offset.x, offset.y); }
};

struct Batch {
  std::size_t first, count;
  float far_edge;
};

struct AirBlock {
  glm::mat4 view;
  glm::vec4 sky, equator, ground, sun, sun_way, haze;
};

bool running = false;
GLuint air_buffer = 0, bone_buffer = 0, instance_buffer = 0;
GLint bone_step = 256;  // the places in a buffer that a block can begin at
Texture white, spot;
Texture sky_picture;
Sky painted = Sky::none;
Color painted_horizon;

std::vector<glm::mat4> places;  // of all objects, in the world
std::vector<bool> shown;

std::vector<Item> items;
std::vector<glm::vec4> bones;

Pixels soft_spot() {
  constexpr int size = 32;
  Pixels pixels{size, size, {}};
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      const float out = std::hypot(float(x) - 15.5f, float(y) - 15.5f) / 15.5f;
      const float alpha = 1 - glm::smoothstep(0.25f, 1.0f, out);
      for (const int part : {255, 255, 255, int(alpha * 255)}) pixels.rgba.push_back(static_cast<std::uint8_t>(part));
    }
  return pixels;
}

std::array<glm::vec4, 3> rows_of(const glm::mat4& matrix) {
  const glm::mat4 rows = glm::transpose(matrix);
  return {rows[0], rows[1], rows[2]};
}

// The sky is a dome from a little below the horizon up to the zenith.
const Model& dome() {
  static const Model model = [] {
    constexpr std::uint32_t around = 32, up = 9;
    Model made;
    for (std::uint32_t row = 0; row <= up; ++row)
      for (std::uint32_t i = 0; i <= around; ++i) {
        const float turn = glm::radians(360.0f * float(i) / around);
        const float lift = glm::radians(90.0f * (float(row) - 1) / (up - 1));
        made.vertices.push_back(
            {.position = {std::cos(lift) * std::sin(turn), std::sin(lift), std::cos(lift) * std::cos(turn)},
             .normal = {0, 0, 0},
             .uv = {float(i) / around, std::clamp(1 - (float(row) - 1) / (up - 1), 0.002f, 0.998f)}});
      }
    std::vector<std::uint32_t> corners;
    for (std::uint32_t row = 0; row < up; ++row)
      for (std::uint32_t i = 0; i < around; ++i) {
        const std::uint32_t low = row * (around + 1) + i, high = low + around + 1;
        corners.insert(corners.end(), {low, high, low + 1, low + 1, high, high + 1});  // seen from within
      }
    made.surfaces.push_back({.corners = std::move(corners)});
    return made;
  }();
  return model;
}

struct View {
  glm::mat4 matrix;
  Vec3 eye, ahead, right, up;
  float wide, high;  // half the picture, a metre ahead

  bool sees(Vec3 middle, float radius) const {
    const Vec3 way = middle - eye;
    const float depth = glm::dot(way, ahead);
    if (depth + radius < near_plane || depth - radius > far_plane) return false;
    return std::abs(glm::dot(way, right)) < wide * depth + radius * std::sqrt(1 + wide * wide) &&
           std::abs(glm::dot(way, up)) < high * depth + radius * std::sqrt(1 + high * high);
  }
};

View view_of(std::size_t camera, int width, int height) {
  const glm::mat4& place = places[camera];
  View view;
  view.eye = place[3];
  view.ahead = glm::normalize(Vec3(place[2]));
  view.up = glm::normalize(Vec3(place[1]));
  view.right = glm::cross(view.up, view.ahead);
  const float angle = glm::radians(std::clamp(Node::all[camera].camera->field_of_view, 1.0f, 170.0f));
  const float aspect = float(width) / float(height);
  view.high = std::tan(angle / 2);
  view.wide = view.high * aspect;
  view.matrix = glm::perspectiveLH_NO(angle, aspect, near_plane, far_plane) *
                glm::lookAtLH(view.eye, view.eye + view.ahead, view.up);
  return view;
}

int add_bones(const Node& node) {
  std::array<glm::mat4, most_bones> matrices;
  const std::size_t count = std::min<std::size_t>(node.model->bones.size(), most_bones);
  node.animation->place_bones(std::span(matrices).first(count));
  const std::size_t step = std::size_t(bone_step) / sizeof(glm::vec4);
  bones.resize((bones.size() + step - 1) / step * step);
  const std::size_t start = bones.size();
  for (std::size_t i = 0; i < count; ++i)
    for (const glm::vec4& row : rows_of(matrices[i])) bones.push_back(row);
  return static_cast<int>(start * sizeof(glm::vec4));
}

// A soft dark spot below whatever stands on its feet.
void add_shadow(const Mesh& mesh, const glm::mat4& place, float far_edge) {
  const Vec3 size = (mesh.high - mesh.low) * Vec3(1.5f, 0, 1.1f);
  const glm::vec4 middle = place * glm::vec4(mesh.middle.x, 0.02f, mesh.middle.z, 1);
  const glm::mat4 flat{place[0] * size.x, place[2] * size.z, glm::vec4(0, -1, 0, 0), middle};
  items.push_back({&mesh_of(upright_square()),
                   0,
                   Pictures::texture(spot),
                   {},
                   -1,
                   clear,
                   far_edge + 1000,
                   {rows_of(flat), {0, 0, 0, 0.5f}}});
}

void add_objects(const View& view) {
  for (std::size_t i = 0; i < places.size(); ++i) {
    const Node& node = Node::all[i];
    if (!shown[i] || !node.drawn || !node.model) continue;
    const Mesh& mesh = mesh_of(*node.model);
    const bool square = node.model == &upright_square();
    if (square && !node.materials[0].texture) continue;
    const glm::mat4 place = glm::scale(places[i], node.stretch);
    const Vec3 middle = place * glm::vec4(mesh.middle, 1);
    const float size = std::max({glm::length(place[0]), glm::length(place[1]), glm::length(place[2])});
    if (!view.sees(middle, mesh.radius * size)) continue;
    const float far_edge = glm::dot(middle - view.eye, view.ahead) + mesh.radius * size;
    const bool moves = node.animation && !node.model->bones.empty();
    const int first_bone = moves ? add_bones(node) : -1;
    const auto rows = rows_of(place);
    for (std::size_t surface = 0; surface < node.materials.size(); ++surface) {
      const Material& worn = node.materials[surface];
      const Finish finish = worn.tint.a < 1 || square ? clear : node.model->surfaces[surface].thin ? thin : solid;
      const GLuint texture = Pictures::texture(worn.texture ? worn.texture : white);
      items.push_back({&mesh, surface, texture, worn.offset, first_bone, finish, far_edge, {rows, worn.tint}});
    }
    if (moves && mesh.low.y < 0.1f && mesh.high.y > 0.5f) add_shadow(mesh, place, far_edge);
  }
}

void add_particles(const View& view, const Air& air) {
  const Mesh& mesh = mesh_of(upright_square());
  const GLuint texture = Pictures::texture(spot);
  const Vec3 light = (vector_of(air.equator) + vector_of(air.sky)) * light_share * 0.7f;
  for (const Particle& particle : Particles::all) {
    if (!view.sees(particle.place, 1)) continue;
    Vec3 up = view.up * particle.size, right = view.right * particle.size;
    if (particle.stretch > 0) {
      up = particle.speed * particle.stretch;
      right = glm::normalize(glm::cross(up, particle.place - view.eye)) * particle.size;
    }
    Color color = particle.color;
    color = {color.r * light.r, color.g * light.g, color.b * light.b,
             color.a * std::min(1.0f, 3 * (1 - particle.age / particle.life))};
    const glm::mat4 place{glm::vec4(right, 0), glm::vec4(up, 0), glm::vec4(view.ahead, 0),
                          glm::vec4(particle.place, 1)};
    items.push_back(
        {&mesh, 0, texture, {}, -1, clear, glm::dot(particle.place - view.eye, view.ahead), {rows_of(place), color}});
  }
}

// Brings equal things together. What is near comes first, so that it hides the rest before that costs anything;
// what is seen through comes last, from the back to the front.
std::vector<Batch> batches_of(std::span<Item> group, std::size_t first, bool see_through) {
  std::ranges::sort(group, [&](const Item& a, const Item& b) {
    const auto kind = a.kind(), other = b.kind();
    if (kind != other) return kind < other;
    return see_through ? a.far_edge > b.far_edge : a.far_edge < b.far_edge;
  });
  std::vector<Batch> batches;
  for (std::size_t i = 0; i < group.size(); ++i) {
    if (i == 0 || group[i].kind() != group[i - 1].kind()) batches.push_back({first + i, 0, group[i].far_edge});
    ++batches.back().count;
  }
  std::ranges::sort(batches, [&](const Batch& a, const Batch& b) {
    return see_through ? a.far_edge > b.far_edge : a.far_edge < b.far_edge;
  });
  return batches;
}

void draw_batch(const Batch& batch, Vec3 fog) {
  const Item& item = items[batch.first];
  const Program& program = program_for(item.finish, item.bones >= 0);
  glUseProgram(program.id);
  glUniform2f(program.offset, item.offset.x, item.offset.y);
  glUniform3f(program.fog, fog.r, fog.g, fog.b);
  glBindTexture(GL_TEXTURE_2D, item.texture);
  (item.finish == solid ? glEnable : glDisable)(GL_CULL_FACE);
  if (item.bones >= 0)
    glBindBufferRange(GL_UNIFORM_BUFFER, 1, bone_buffer, item.bones, most_bones * 3 * sizeof(glm::vec4));
  glBindVertexArray(item.mesh->arrays);
  for (GLuint row = 0; row < 4; ++row)
    glVertexAttribPointer(6 + row, 4, GL_FLOAT, GL_FALSE, sizeof(Instance),
                          reinterpret_cast<const void*>(batch.first * sizeof(Instance) + row * sizeof(glm::vec4)));
  const GLsizei start = item.mesh->starts[item.surface];
  glDrawElementsInstanced(GL_TRIANGLES, item.mesh->starts[item.surface + 1] - start, GL_UNSIGNED_INT,
                          reinterpret_cast<const void*>(std::size_t(start) * 4), GLsizei(batch.count));
}

void set_air(const AirBlock& block) {
  glBindBuffer(GL_UNIFORM_BUFFER, air_buffer);
  glBufferData(GL_UNIFORM_BUFFER, sizeof block, &block, GL_STREAM_DRAW);
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, air_buffer);
}

AirBlock air_block(const View& view, const Air& air) {
  AirBlock block{view.matrix,
                 vector_of(air.sky) * light_share,
                 vector_of(air.equator) * light_share,
                 vector_of(air.ground) * light_share,
                 {},
                 {},
                 {}};
  for (std::size_t i = 0; i < places.size(); ++i)
    if (shown[i] && Node::all[i].sun) {
      block.sun = vector_of(*Node::all[i].sun) * light_share;
      block.sun_way = glm::vec4(glm::normalize(Vec3(places[i][2])), 0);
    }
  if (air.fog_to > air.fog_from) {
    const float step = 1 / (air.fog_to - air.fog_from);
    block.haze = {step, -air.fog_from * step, 0, 0};
  }
  return block;
}

Color horizon(const Air& air) {
  return air.fog_to > air.fog_from || air.look == Sky::none ? air.fog : horizon_of(air.look);
}

void add_sky(const View& view, const Air& air) {
  const Color edge = horizon(air);
  if (painted != air.look || !(painted_horizon == edge)) {
    release_picture(sky_picture);
    sky_picture = make_picture("sky", paint_sky(air.look, edge));
    painted = air.look;
    painted_horizon = edge;
  }
  const glm::mat4 place = glm::scale(glm::translate(glm::mat4(1), view.eye), Vec3(far_plane * 0.95f));
  items.push_back({&mesh_of(dome()), 0, Pictures::texture(sky_picture), {}, -1, solid, 0, {rows_of(place), {}}});
}

void draw_all(const View& view, const Air& air, bool with_sky) {
  items.clear();
  bones.clear();
  add_objects(view);
  add_particles(view, air);
  const auto see_through =
      std::stable_partition(items.begin(), items.end(), [](const Item& item) { return item.finish != clear; });
  const auto split = static_cast<std::size_t>(see_through - items.begin());
  const std::vector<Batch> front = batches_of(std::span(items).first(split), 0, false);
  const std::vector<Batch> back = batches_of(std::span(items).subspan(split), split, true);
  const std::size_t sky = items.size();
  if (with_sky) add_sky(view, air);

  std::vector<Instance> instances;
  instances.reserve(items.size());
  for (const Item& item : items) instances.push_back(item.instance);
  bones.resize(bones.size() + most_bones * 3);  // the block reaches that far beyond the last model's first bone
  glBindBuffer(GL_UNIFORM_BUFFER, bone_buffer);
  glBufferData(GL_UNIFORM_BUFFER, GLsizeiptr(bones.size() * sizeof(glm::vec4)), bones.data(), GL_STREAM_DRAW);
  glBindBuffer(GL_ARRAY_BUFFER, instance_buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(instances.size() * sizeof(Instance)), instances.data(), GL_STREAM_DRAW);

  const AirBlock block = air_block(view, air);
  const Vec3 fog{air.fog.r, air.fog.g, air.fog.b};
  set_air(block);
  for (const Batch& batch : front) draw_batch(batch, fog);
  if (with_sky) {
    AirBlock without_fog = block;
    without_fog.haze = {};
    set_air(without_fog);
    draw_batch({sky, 1, 0}, fog);
    set_air(block);
  }
  glEnable(GL_BLEND);
  glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDepthMask(GL_FALSE);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(-1, -4);
  for (const Batch& batch : back) draw_batch(batch, fog);
  glDisable(GL_POLYGON_OFFSET_FILL);
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
}

void draw_view(std::size_t camera, int width, int height, const Air& air, bool with_ground) {
  glViewport(0, 0, width, height);
  glDisable(GL_SCISSOR_TEST);
  const Color edge = with_ground ? horizon(air) : Color{0, 0, 0, 0};
  glClearColor(edge.r, edge.g, edge.b, edge.a);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  if (!camera) return;
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glFrontFace(GL_CW);
  glActiveTexture(GL_TEXTURE0);
  draw_all(view_of(camera, width, height), air, with_ground && air.look != Sky::none);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glFrontFace(GL_CCW);
  glBindVertexArray(0);
}

// ---- cameras that draw into a picture

struct CurrentTarget {
  GLint frame_buffer = 0;
  CurrentTarget() { glGetIntegerv(GL_FRAMEBUFFER_BINDING, &frame_buffer); }
  ~CurrentTarget() { glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(frame_buffer)); }
};

void open_target(Camera& camera, int width, int height) {
  glGenTextures(1, &camera.color);
  glBindTexture(GL_TEXTURE_2D, camera.color);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glGenRenderbuffers(1, &camera.depth);
  glBindRenderbuffer(GL_RENDERBUFFER, camera.depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, width, height);
  glGenFramebuffers(1, &camera.frame_buffer);
  const CurrentTarget current;
  glBindFramebuffer(GL_FRAMEBUFFER, camera.frame_buffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, camera.color, 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, camera.depth);
}

// Each pixel of the photograph is the mean of a block of pixels, so its edges are smooth. The lowest row comes first.
Pixels shrunk(const std::vector<std::uint8_t>& large, int width, int height, int block) {
  Pixels small{width, height, {}};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      std::array<int, 4> sum{};  // the colours weighted by their alpha
      for (int i = 0; i < block * block; ++i) {
        const int row = (height - 1 - y) * block + i / block, column = x * block + i % block;
        const std::uint8_t* const pixel = &large[std::size_t(row * width * block + column) * 4];
        for (std::size_t part = 0; part < 3; ++part) sum[part] += pixel[part] * pixel[3];
        sum[3] += pixel[3];
      }
      const int weight = std::max(sum[3], 1);
      for (const int part : {sum[0] / weight, sum[1] / weight, sum[2] / weight, sum[3] / (block * block)})
        small.rgba.push_back(static_cast<std::uint8_t>(part));
    }
  return small;
}

}  // namespace

const Model& upright_square() {
  static const Model model = [] {
    Model made;
    for (const Point corner : {Point{0, 0}, Point{1, 0}, Point{0, 1}, Point{1, 1}})
      made.vertices.push_back({.position = {corner.x - 0.5f, 0.5f - corner.y, 0}, .normal = {0, 0, 0}, .uv = corner});
    made.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}, .thin = true});
    return made;
  }();
  return model;
}

bool Render::start() {
  glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &bone_step);
  bone_step = std::max(bone_step, 16);
  glGenBuffers(1, &air_buffer);
  glGenBuffers(1, &bone_buffer);
  glGenBuffers(1, &instance_buffer);
  white = make_picture("white", {1, 1, {255, 255, 255, 255}});
  spot = make_picture("spot", soft_spot());
  running = program_for(solid, true).id != 0;
  if (!running) log("The 3D scene cannot be drawn: its shaders do not run here");
  return running;
}

void Render::stop() {
  clear();
  for (Program& program : programs) glDeleteProgram(std::exchange(program, {}).id);
  for (GLuint* const buffer : {&air_buffer, &bone_buffer, &instance_buffer}) glDeleteBuffers(1, buffer);
  for (Texture* const picture : {&white, &spot, &sky_picture}) release_picture(*picture);
  painted = Sky::none;
  running = false;
}

void Render::clear() {
  for (auto& [model, mesh] : meshes) {
    glDeleteVertexArrays(1, &mesh.arrays);
    glDeleteBuffers(1, &mesh.corners);
    glDeleteBuffers(1, &mesh.order);
  }
  meshes.clear();
}

void Render::forget(Camera& camera) {
  release_picture(camera.picture);
  if (!camera.frame_buffer) return;
  glDeleteFramebuffers(1, &camera.frame_buffer);
  glDeleteRenderbuffers(1, &camera.depth);
  glDeleteTextures(1, &camera.color);
  camera.frame_buffer = 0;
}

void Render::begin_frame() {
  places.resize(Node::all.size());
  shown.resize(Node::all.size());
  for (std::size_t i = 0; i < places.size(); ++i) {
    const Node& node = Node::all[i];
    places[i] = node.matrix();
    if (i) places[i] = places[node.parent] * places[i];
    shown[i] = node.alive && node.shown && (i == 0 || shown[node.parent]);
  }
}

void Render::view(std::size_t camera, int width, int height, const Air& air) {
  if (camera) {
    Particles::eye = places[camera][3];
    Particles::ahead = places[camera][2];
  }
  draw_view(camera, width, height, air, true);
}

void Render::view_to_picture(std::size_t camera, const Air& air) {
  const Camera& target = *Node::all[camera].camera;
  const CurrentTarget current;
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
  draw_view(camera, target.picture.width(), target.picture.height(), air, true);
}

Texture Render::make_target(std::string_view name, Camera& camera, int width, int height) {
  forget(camera);
  if (running) open_target(camera, width, height);
  return camera.picture = Pictures::from_camera(name, camera.color, width, height);
}

Pixels Render::photograph(std::size_t camera, int width, int height, const Air& air) {
  constexpr int block = 4;
  begin_frame();
  Camera target;
  open_target(target, width * block, height * block);
  std::vector<std::uint8_t> large(std::size_t(width) * std::size_t(height) * block * block * 4);
  {
    const CurrentTarget current;
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
    draw_view(camera, width * block, height * block, air, false);
    glReadPixels(0, 0, width * block, height * block, GL_RGBA, GL_UNSIGNED_BYTE, large.data());
  }
  forget(target);
  return shrunk(large, width, height, block);
}
