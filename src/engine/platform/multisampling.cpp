/*
 * Between begin and end, drawing goes into a frame buffer with several samples a pixel, which end
 * resolves into the window. begin builds the buffers when the size differs from the last one. A
 * size that failed its trial is remembered with frame buffer 0, so that drawing then goes straight
 * to the window.
 */
#include "engine/platform/multisampling.h"

#include <GLES3/gl3.h>

#include <array>

#include "core/log.h"

namespace {

constexpr GLsizei samples = 4;  // what every OpenGL ES 3 has

struct Target {
  int width = 0, height = 0;
  GLuint frame_buffer = 0;  // 0 beside a size: the graphics refused
  std::array<GLuint, 2> buffers{};
} target;

// Samples can only be resolved into the same format.
GLenum format_of_window() {
  GLint red = 0, alpha = 0;
  glGetIntegerv(GL_RED_BITS, &red);
  glGetIntegerv(GL_ALPHA_BITS, &alpha);
  return red < 8 ? GL_RGB565 : red > 8 ? GL_RGB10_A2 : alpha > 0 ? GL_RGBA8 : GL_RGB8;
}

void attach(GLuint buffer, GLenum format, GLenum place) {
  glBindRenderbuffer(GL_RENDERBUFFER, buffer);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, target.width, target.height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
}

void open(int width, int height) {
  Multisampling::release();
  // attach reads the size from target, so it must be set before the buffers get their storage.
  target = {width, height};
  const GLenum format = format_of_window();
  glGetError();  // an earlier one is not ours
  glGenFramebuffers(1, &target.frame_buffer);
  glGenRenderbuffers(2, target.buffers.data());
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
  attach(target.buffers[0], format, GL_COLOR_ATTACHMENT0);
  attach(target.buffers[1], GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
  // Resolving once brings out an incomplete frame buffer or a format that does not fit as an
  // error, before anything is drawn.
  Multisampling::end();  // a trial
  if (glGetError() == GL_NO_ERROR) return;
  log_line("These graphics cannot smooth edges");
  Multisampling::release();
  // The size is kept, or begin would try again every frame.
  target = {width, height};
}

}  // namespace

void Multisampling::begin(int width, int height) {
  if (width != target.width || height != target.height) open(width, height);
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
}

void Multisampling::end() {
  if (!target.frame_buffer) return;
  // Only the drawing side moves to the window; the reading side is still the frame buffer that
  // begin bound.
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, target.width, target.height, 0, 0, target.width, target.height, GL_COLOR_BUFFER_BIT,
                    GL_NEAREST);
  // A phone's graphics then need not write the samples to memory.
  constexpr GLenum used[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_STENCIL_ATTACHMENT};
  glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, used);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void Multisampling::release() {
  if (target.frame_buffer) {
    glDeleteFramebuffers(1, &target.frame_buffer);
    glDeleteRenderbuffers(2, target.buffers.data());
  }
  target = {};
}
