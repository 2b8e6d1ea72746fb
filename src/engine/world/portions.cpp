#include "engine/world/portions.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>

namespace {

constexpr std::size_t portion = 16000;  // triangles

std::size_t collected = 0;
GLsync painted = nullptr;  // tells when the portion before this one is done

void send_off() {
  constexpr GLuint64 patience = 1'000'000'000;  // nanoseconds
  if (painted) glClientWaitSync(painted, 0, patience);
  glDeleteSync(std::exchange(painted, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0)));
  glFlush();
  collected = 0;
}

}  // namespace

std::size_t Portions::admit(std::size_t things, std::size_t triangles_of_each) {
  if (triangles_of_each == 0) return things;
  if (collected + triangles_of_each > portion) send_off();
  const std::size_t admitted = std::clamp<std::size_t>((portion - collected) / triangles_of_each, 1, things);
  collected += admitted * triangles_of_each;
  return admitted;
}

void Portions::stop() {
  glDeleteSync(std::exchange(painted, nullptr));
  collected = 0;
}
