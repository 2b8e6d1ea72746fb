#include "engine/world/blur.h"

#include <GLES3/gl3.h>

#include <utility>

#include "engine/platform/shader.h"

namespace {

// One triangle that covers the picture
constexpr char vertex_shader[] = R"(
out vec2 place;
void main() {
  place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
  gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
)";

constexpr char pixel_shader[] = R"(
precision mediump float;
uniform sampler2D picture;
uniform vec2 offsets;
in highp vec2 place;
out vec4 pixel;
vec3 both(float steps) {
  return texture(picture, place + offsets * steps).rgb + texture(picture, place - offsets * steps).rgb;
}
void main() { pixel = vec4(0.30 * texture(picture, place).rgb + 0.24 * both(1.0) + 0.11 * both(2.0), 1.0); }
)";

GLuint program = 0;
Target half_done;

void pass(const Target& from, const Target& to, float across, float down) {
  const DrawingInto into(to);
  glBindTexture(GL_TEXTURE_2D, from.color);
  glUniform2f(glGetUniformLocation(program, "offsets"), across / float(to.width), down / float(to.height));
  glDrawArrays(GL_TRIANGLES, 0, 3);
}

}  // namespace

void Blur::draw(const GaussianBlur& blur, int width, int height, const Target& result) {
  if (!program) program = build_program("", vertex_shader, pixel_shader);
  if (!program) return;
  half_done.open(result.width, result.height);
  copy_to(result, width, height);
  glUseProgram(program);
  glViewport(0, 0, result.width, result.height);
  for (int i = 0; i < blur.iteration; ++i) {
    pass(result, half_done, 0, blur.BlurRadius);
    pass(half_done, result, blur.BlurRadius, 0);
  }
  glViewport(0, 0, width, height);
}

void Blur::stop() {
  glDeleteProgram(std::exchange(program, 0));
  half_done.close();
}
