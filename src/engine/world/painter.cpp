/*
 * Turns a DrawList into OpenGL ES calls. Painter::draw uploads the list's bones, places and index
 * order into three shared buffers, then goes through the batches in order: Bound sets the state in
 * which a batch differs from the one before, and draw_in_portions draws it. Programs are built
 * when first wanted and kept until Painter::stop. Painter::start has to come first, since it makes
 * the buffers and settles the bone block size that is compiled into the programs.
 */
#include "engine/world/painter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/platform/shader.h"
#include "engine/platform/window.h"
#include "engine/world/portions.h"
#include "engine/world/shaders.h"

namespace {

using Painter::Reflections;

bool in_software = false;

struct Program {
  GLuint id = 0;
  GLint fog = 0, density = 0, to_mirrored = 0, figure = 0;
};
// Picks both the program and its entry in the settings of program_for, so the two orders must
// agree.
enum Shading { plain, with_holes, with_bones, with_mirror, as_wire };
std::array<Program, 5> programs;

GLuint bone_buffer = 0, place_buffer = 0, order_buffer = 0;
std::size_t bone_block = 1024;  // rows; most graphics have room for a whole field

// Few programs, as each takes its time at the start. Only looking for holes costs something in every pixel.
const Program& program_for(Shading shading) {
  constexpr const char* settings[] = {"", "#define HOLES\n", "#define HOLES\n#define SKINNED\n", "#define MIRROR\n",
                                      "#define WIRE\n"};
  Program& program = programs[shading];
  if (program.id) return program;
  program.id = build_program("#define BONE_ROWS " + std::to_string(bone_block) + "\n" + settings[shading],
                             vertex_shader, pixel_shader);
  glUseProgram(program.id);
  // Unit 1 holds the reflection; the surface's own picture stays on unit 0.
  glUniform1i(glGetUniformLocation(program.id, "mirrored"), 1);
  program.to_mirrored = glGetUniformLocation(program.id, "to_mirrored");
  program.figure = glGetUniformLocation(program.id, "figure");
  program.fog = glGetUniformLocation(program.id, "fog");
  program.density = glGetUniformLocation(program.id, "density");
  glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Air"), 0);
  if (shading == with_bones) glUniformBlockBinding(program.id, glGetUniformBlockIndex(program.id, "Bones"), 1);
  return program;
}

template <class Value>
void fill(GLenum kind, GLuint buffer, std::span<const Value> values) {
  // New storage each time: draws that still wait keep the data they were given. The buffer stays
  // bound, which draw_in_portions relies on for the places.
  glBindBuffer(kind, buffer);
  glBufferData(kind, GLsizeiptr(values.size_bytes()), values.data(), GL_STREAM_DRAW);
}

// Relies on the order of Step: whatever comes after the sky is blended and does not write depth,
// so it hides nothing drawn later.
void begin_step(DrawList::Step step) {
  const bool clear = step > DrawList::Step::sky;
  // However many parts of a body lie over one another, its shadow is equally dark.
  (step == DrawList::Step::cast_shadows ? glEnable : glDisable)(GL_STENCIL_TEST);
  (clear ? glEnable : glDisable)(GL_BLEND);
  (clear ? glEnable : glDisable)(GL_POLYGON_OFFSET_FILL);  // marks and shadows lie on the ground, not in it
  glDepthMask(!clear);
}

void lay_on_reflection(const Program& program, const Node& mirror, const Target& reflection) {
  std::array<GLint, 4> view{};
  glGetIntegerv(GL_VIEWPORT, view.data());
  const bool flip = mirror.mirror->Flip;
  glUniform4f(program.to_mirrored, 1.0f / float(view[2]), (flip ? -1.0f : 1.0f) / float(view[3]), flip ? 1 : 0,
              mirror.mirror->share);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, reflection.color);
  glActiveTexture(GL_TEXTURE0);
}

// The first match wins: wire before bones, bones before a mirror, a mirror before holes.
Shading shading_of(const DrawList::Item& item, bool holes) {
  if (item.form == Model::Form::wire) return as_wire;
  return item.bones >= 0 ? with_bones : item.mirror ? with_mirror : holes ? with_holes : plain;
}

// Many of a kind, such as trees, can be more than one portion.
void draw_in_portions(const DrawList::Batch& batch, bool rehearsal) {
  // OpenGL ES 3.0 cannot start at a later instance, so the attribute pointers are moved to the
  // first place instead.
  const auto draw_some = [&](std::size_t first, std::size_t count) {
    for (std::size_t i = 0; i < std::size(instance_places); ++i)
      glVertexAttribPointer(instance_places[i], 4, GL_FLOAT, GL_FALSE, sizeof(DrawList::Place),
                            reinterpret_cast<const void*>(first * sizeof(DrawList::Place) + i * sizeof(glm::vec4)));
    glDrawElementsInstanced(GL_TRIANGLES, GLsizei(rehearsal ? std::min<std::size_t>(batch.corners, 3) : batch.corners),
                            GL_UNSIGNED_INT, reinterpret_cast<const void*>(batch.corner * 4), GLsizei(count));
  };
  if (!in_software || rehearsal) return draw_some(batch.first, batch.count);
  for (std::size_t done = 0, count = 0; done < batch.count; done += count) {
    // With nothing collected yet, 100 trees of 900 corners, 300 triangles each, go as 53 and then
    // 47. At least one is admitted each time, so the loop ends.
    count = Portions::admit(batch.count - done, batch.corners / 3);
    draw_some(batch.first + done, count);
  }
}

// What the last draw has left as this one wants it.
class Bound {
 public:
  Bound(Color fog, const Reflections& reflections) : fog_(fog), reflections_(reflections) {}

  void want(const DrawList::Item& item) {
    const bool clear = item.step > DrawList::Step::sky,
               holes = !clear && (item.thin || item.form == Model::Form::figure);
    if (changes(step_, int(item.step))) begin_step(item.step);
    use(program_for(shading_of(item, holes)), item, clear, holes);
    if (changes(texture_, item.texture))
      glBindTexture(item.bones >= 0 ? GL_TEXTURE_2D_ARRAY : GL_TEXTURE_2D, item.texture);
    if (changes(culls_, !item.thin && item.step <= DrawList::Step::see_through))
      (culls_ ? glEnable : glDisable)(GL_CULL_FACE);
    if (item.bones >= 0 && changes(bones_, item.bones))
      glBindBufferRange(GL_UNIFORM_BUFFER, 1, bone_buffer,
                        GLintptr(std::size_t(item.bones) * bone_block * sizeof(glm::vec4)),
                        GLsizeiptr(bone_block * sizeof(glm::vec4)));
    if (!changes(mesh_, item.mesh)) return;
    glBindVertexArray(item.mesh->arrays);
    // The vertex array holds the index buffer binding, so this has to follow glBindVertexArray.
    if (item.piece) glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, order_buffer);
  }

 private:
  struct Manner {
    bool clear, holes, figure, foggy;
    bool operator==(const Manner&) const = default;
  };

  template <class Value>
  static bool changes(Value& last, const std::type_identity_t<Value>& wanted) {
    return std::exchange(last, wanted) != wanted;
  }

  void use(const Program& program, const DrawList::Item& item, bool clear, bool holes) {
    if (changes(program_, &program)) glUseProgram(program.id);
    // Every mirror in the list needs an entry in the reflections, as at() throws without one.
    if (item.mirror) lay_on_reflection(program, *item.mirror, reflections_.at(item.mirror));
    const Manner manner{clear, holes, item.form == Model::Form::figure, item.step != DrawList::Step::sky};
    // Uniforms stay with their program, so each program has its own last manner. It is empty at
    // first, and then they are set whatever they are.
    if (!changes(manners_[&program], manner)) return;
    glUniform2f(program.density, holes ? 0.4f : 0, clear ? 0 : 1);
    glUniform1i(program.figure, manner.figure);
    glUniform4f(program.fog, fog_.r, fog_.g, fog_.b, manner.foggy);
  }

  const Color fog_;
  const Reflections& reflections_;
  int step_ = -1, bones_ = -1, culls_ = -1;
  GLuint texture_ = 0;
  const Program* program_ = nullptr;
  const Mesh* mesh_ = nullptr;
  std::map<const Program*, std::optional<Manner>> manners_;
};

void begin() {
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glFrontFace(GL_CW);
  glPolygonOffset(-1, -4);
  // A pixel takes a shadow only while its stencil is 0, and is then counted up, so a second part
  // finds 1 and is turned away.
  glStencilFunc(GL_EQUAL, 0, 1);
  glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
  // Alpha adds up as cover, for pictures with a clear ground: half over half gives 0.5 + 0.5 * 0.5
  // = 0.75.
  glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void end() {
  // Depth writing has to be on again, or the next glClear would leave the old depths.
  begin_step(DrawList::Step::solid);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(0);
}

}  // namespace

bool Painter::start() {
  in_software = !Window::has_graphics_card();
  GLint largest_block = 0;  // in bytes
  glGetIntegerv(GL_MAX_UNIFORM_BLOCK_SIZE, &largest_block);
  // A row is 16 bytes: 4096 rows fill 65536 bytes, and 1024 fill the 16384 that OpenGL ES 3.0
  // grants at least.
  if (largest_block >= 1 << 16) bone_block = 4096;
  for (GLuint* const buffer : {&bone_buffer, &place_buffer, &order_buffer}) glGenBuffers(1, buffer);
  return program_for(with_bones).id != 0;
}

void Painter::stop() {
  // Emptied entries have id 0, so after another start the programs are built anew.
  for (Program& program : programs) glDeleteProgram(std::exchange(program, {}).id);
  for (const GLuint buffer : {bone_buffer, place_buffer, order_buffer}) glDeleteBuffers(1, &buffer);
}

std::size_t Painter::bone_rows() { return bone_block; }

void Painter::draw(DrawList list, Color fog, const Reflections& reflections, bool rehearsal) {
  // 1500 rows in blocks of 1024 become 2048, and an empty list gets one block.
  list.bones.resize((list.bones.size() / bone_block + 1) * bone_block);  // the last block is read whole
  std::vector<DrawList::Place> places;
  places.reserve(list.items.size());
  for (const DrawList::Item& item : list.items) places.push_back(item.place);
  // Through a target of its own, as GL_ELEMENT_ARRAY_BUFFER would change the vertex array that is
  // bound.
  fill(GL_COPY_WRITE_BUFFER, order_buffer, std::span<const std::uint32_t>(list.order));
  fill(GL_UNIFORM_BUFFER, bone_buffer, std::span<const glm::vec4>(list.bones));
  fill(GL_ARRAY_BUFFER, place_buffer, std::span<const DrawList::Place>(places));
  begin();
  Bound bound(fog, reflections);
  for (const DrawList::Batch& batch : list.batches) {
    bound.want(list.items[batch.first]);
    draw_in_portions(batch, rehearsal);
  }
  end();
}
