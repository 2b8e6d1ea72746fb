// The two shaders of the 3D scene. Light is reckoned at the corners, fog at the pixels.
#pragma once

// With SKINNED the bones carry the corners. With THIN what the picture leaves out is a hole, with CLEAR it is blended.
inline constexpr char vertex_shader[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec3 color;
layout(location = 4) in uvec4 bone;
layout(location = 5) in vec4 weight;
layout(location = 6) in vec4 row0;  // where the object stands, a row each
layout(location = 7) in vec4 row1;
layout(location = 8) in vec4 row2;
layout(location = 9) in vec4 tint;

layout(std140) uniform Air {
  mat4 view;
  vec4 sky, equator, ground, sun, sun_way;
};
#ifdef SKINNED
layout(std140) uniform Bones { vec4 bones[192]; };
#endif
uniform vec2 offset;
uniform vec2 haze;  // x * distance + y is the share of the fog

out vec4 shade;
out vec3 place;  // in the picture; z: in the fog

void main() {
  vec4 at = vec4(position, 1.0);
  vec3 up = normal;
#ifdef SKINNED
  int first = int(bone.x) * 3;
  vec4 x = bones[first] * weight.x, y = bones[first + 1] * weight.x, z = bones[first + 2] * weight.x;
  for (int i = 1; i < 4; ++i) {
    if (weight[i] == 0.0) break;
    first = int(bone[i]) * 3;
    x += bones[first] * weight[i];
    y += bones[first + 1] * weight[i];
    z += bones[first + 2] * weight[i];
  }
  at = vec4(dot(x, at), dot(y, at), dot(z, at), 1.0);
  up = vec3(dot(x.xyz, up), dot(y.xyz, up), dot(z.xyz, up));
#endif
  gl_Position = view * vec4(dot(row0, at), dot(row1, at), dot(row2, at), 1.0);
  vec3 light = vec3(1.0);
  if (normal != vec3(0.0)) {
    up = normalize(vec3(dot(row0.xyz, up), dot(row1.xyz, up), dot(row2.xyz, up)));
    light = mix(equator.rgb, up.y > 0.0 ? sky.rgb : ground.rgb, abs(up.y));
    light += sun.rgb * max(0.0, -dot(up, sun_way.xyz));
  }
  shade = vec4(2.0 * color * tint.rgb * light, tint.a);
  place = vec3(uv + offset, gl_Position.w * haze.x + haze.y);
}
)";

// The shade from the corners is multiplied into the picture first, so the tint's alpha counts in
// the THIN test: 0.7 in the picture under a tint of 0.5 gives 0.35, a hole. That test must come
// before alpha is set to 1. Fog comes last and leaves alpha alone, so blending under CLEAR keeps
// its share. place.z arrives unclamped, which keeps it linear across a triangle: a haze of (0.05,
// -0.5) gives 0 at distance 10, 0.5 at 20, and more than 1 past 30. The #version line and the
// defines have to be put in front of this text.
inline constexpr char pixel_shader[] = R"(
precision mediump float;
uniform sampler2D picture;
uniform vec3 fog;
in vec4 shade;
in highp vec3 place;
out vec4 pixel;

void main() {
  pixel = texture(picture, place.xy) * shade;
#ifdef THIN
  if (pixel.a < 0.4) discard;
#endif
#ifndef CLEAR
  pixel.a = 1.0;
#endif
  pixel.rgb = mix(pixel.rgb, fog, clamp(place.z, 0.0, 1.0));
}
)";
