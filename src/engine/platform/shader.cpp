#include "engine/platform/shader.h"

#include <GLES3/gl3.h>

#include <array>
#include <span>
#include <string>

#include "core/log.h"
#include "engine/platform/window.h"

namespace {

// Half precision is quicker on a phone's graphics. A processor has to imitate it, and takes half as long again.
std::string preamble() {
  return Window::has_graphics_card() ? "#version 300 es\n" : "#version 300 es\n#define mediump highp\n";
}

bool attach(GLuint program, GLenum kind, std::string_view settings, std::string_view source) {
  const std::string text = preamble() + std::string(settings) + std::string(source);
  const char* const start = text.c_str();
  const GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  GLint fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    std::array<char, 1000> reason{};
    glGetShaderInfoLog(shader, reason.size(), nullptr, reason.data());
    log_line(std::string("A shader does not compile: ") + reason.data());
  }
  glAttachShader(program, shader);
  glDeleteShader(shader);
  return fine;
}

}  // namespace

unsigned build_program(std::string_view settings, std::string_view vertex_source, std::string_view pixel_source) {
  const GLuint program = glCreateProgram();
  GLint fine = attach(program, GL_VERTEX_SHADER, settings, vertex_source) &&
               attach(program, GL_FRAGMENT_SHADER, settings, pixel_source);
  if (fine) {
    glLinkProgram(program);
    glGetProgramiv(program, GL_LINK_STATUS, &fine);
  }
  std::array<GLuint, 2> shaders{};  // once it is linked, the program needs them no more
  GLsizei count = 0;
  glGetAttachedShaders(program, 2, &count, shaders.data());
  for (const GLuint shader : std::span(shaders).first(std::size_t(count))) glDetachShader(program, shader);
  if (fine) return program;
  glDeleteProgram(program);
  return 0;
}
