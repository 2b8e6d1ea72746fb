#include "tests/support/draw_counts.h"

#include <EGL/egl.h>
#include <GLES3/gl3.h>

#include <utility>

namespace {

DrawCounts counts;
bool drawn = true;

void count(GLsizei corners, GLsizei things = 1) {
  ++counts.draws;
  counts.triangles += long(corners) / 3 * things;
}

template <class Function>
Function* drivers_own(Function&, const char* name) {
  return reinterpret_cast<Function*>(eglGetProcAddress(name));
}

}  // namespace

DrawCounts take_draw_counts() { return std::exchange(counts, {}); }

void only_count_draws(bool on) { drawn = !on; }

void glDrawElements(GLenum mode, GLsizei corners, GLenum type, const void* order) {
  static auto* const draw = drivers_own(glDrawElements, "glDrawElements");
  count(corners);
  if (drawn) draw(mode, corners, type, order);
}

void glDrawElementsInstanced(GLenum mode, GLsizei corners, GLenum type, const void* order, GLsizei things) {
  static auto* const draw = drivers_own(glDrawElementsInstanced, "glDrawElementsInstanced");
  count(corners, things);
  if (drawn) draw(mode, corners, type, order, things);
}

void glDrawArrays(GLenum mode, GLint first, GLsizei corners) {
  static auto* const draw = drivers_own(glDrawArrays, "glDrawArrays");
  count(corners);
  if (drawn) draw(mode, first, corners);
}

void glBindTexture(GLenum target, GLuint texture) {
  static auto* const bind = drivers_own(glBindTexture, "glBindTexture");
  ++counts.binds;
  bind(target, texture);
}

void glUseProgram(GLuint program) {
  static auto* const use = drivers_own(glUseProgram, "glUseProgram");
  ++counts.binds;
  use(program);
}
