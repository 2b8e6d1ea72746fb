#include "engine/world/portions.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>
#include <vector>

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

// A place is used again as soon as its portion is painted, so all places are reached only when as many wait at once.
void Portions::push_out() {
  constexpr std::size_t places = 5, most_tries = 40;
  std::vector<GLsync> sent;
  const auto all_wait = [&] {
    return sent.size() >= places && glClientWaitSync(sent[sent.size() - places], 0, 0) == GL_TIMEOUT_EXPIRED;
  };
  glFinish();
  while (!all_wait() && sent.size() < most_tries) {
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    sent.push_back(glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0));
    glFlush();
  }
  for (const GLsync each : sent) glDeleteSync(each);
}

void Portions::stop() {
  glDeleteSync(std::exchange(painted, nullptr));
  collected = 0;
}
