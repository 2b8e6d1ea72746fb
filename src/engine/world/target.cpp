#include "engine/world/target.h"

#include <GLES3/gl3.h>

namespace {

GLint current() {
  GLint frame_buffer = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &frame_buffer);
  return frame_buffer;
}

}  // namespace

void Target::open(int wanted_width, int wanted_height) {
  if (width == wanted_width && height == wanted_height) return;
  close();
  width = wanted_width;
  height = wanted_height;
  glGenTextures(1, &color);
  glBindTexture(GL_TEXTURE_2D, color);
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D, edge, GL_CLAMP_TO_EDGE);
  glGenRenderbuffers(1, &depth);
  glBindRenderbuffer(GL_RENDERBUFFER, depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
  glGenFramebuffers(1, &frame_buffer);
  const DrawingInto into(*this);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color, 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depth);
}

void Target::close() {
  if (!frame_buffer) return;
  glDeleteFramebuffers(1, &frame_buffer);
  glDeleteRenderbuffers(1, &depth);
  glDeleteTextures(1, &color);
  *this = {};
}

DrawingInto::DrawingInto(const Target& target) : before_(current()) {
  glBindFramebuffer(GL_FRAMEBUFFER, target.frame_buffer);
}

DrawingInto::~DrawingInto() { glBindFramebuffer(GL_FRAMEBUFFER, GLuint(before_)); }

void copy_from(const Target& target, int width, int height) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, target.frame_buffer);
  glBlitFramebuffer(0, 0, target.width, target.height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, GLuint(current()));
}

void copy_to(const Target& target, int width, int height) {
  const auto source = GLuint(current());
  const DrawingInto into(target);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
  glBlitFramebuffer(0, 0, width, height, 0, 0, target.width, target.height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
}
