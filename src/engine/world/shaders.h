// The two shaders of the 3D scene. Light is reckoned at the corners, fog at the pixels.
#pragma once

// With SKINNED the bones carry the corners. With HOLES something can be left out where the picture is clear.
// With MIRROR a picture of the whole view is laid over it. WIRE and `figure` are the forms of model.h.
inline constexpr char vertex_shader[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;  // a: how much it shines
layout(location = 4) in uvec4 bone;
layout(location = 5) in vec4 weight;
layout(location = 6) in vec4 row0;  // where the object stands, a row each
layout(location = 7) in vec4 row1;
layout(location = 8) in vec4 row2;
layout(location = 9) in vec4 tint;
layout(location = 10) in vec2 spread;
layout(location = 11) in vec4 own;  // moves its picture by xy; z: where its bones begin, w: its picture's layer

layout(std140) uniform Air {
  mat4 view;
  vec4 sky, equator, ground, sun, sun_way, eye, right, high;  // the last two: of the picture, in the scene
  vec2 haze;         // x * distance + y is the share of the fog
  float pixel_size;  // a metre ahead
  float seconds, fill;
};
#ifdef SKINNED
layout(std140) uniform Bones { vec4 bones[BONE_ROWS]; };
#endif
uniform bool figure;

out vec4 shade;
out vec3 place;  // in the picture; z: in the fog
#ifdef SKINNED
out vec4 shine;  // on top of the picture's colour; then the picture's layer
#endif
#ifdef WIRE
out vec2 edge;  // pixels from the axis, and to where it has faded
#endif

vec3 turned(vec3 way) { return normalize(vec3(dot(row0.xyz, way), dot(row1.xyz, way), dot(row2.xyz, way))); }

void main() {
  vec4 at = vec4(position, 1.0);
  vec3 up = normal;
#ifdef SKINNED
  int start = int(own.z), first = start + int(bone.x) * 3;
  vec4 x = bones[first] * weight.x, y = bones[first + 1] * weight.x, z = bones[first + 2] * weight.x;
  for (int i = 1; i < 4; ++i) {
    if (weight[i] == 0.0) break;
    first = start + int(bone[i]) * 3;
    x += bones[first] * weight[i];
    y += bones[first + 1] * weight[i];
    z += bones[first + 2] * weight[i];
  }
  at = vec4(dot(x, at), dot(y, at), dot(z, at), 1.0);
  up = vec3(dot(x.xyz, up), dot(y.xyz, up), dot(z.xyz, up));
#endif
  at = vec4(dot(row0, at), dot(row1, at), dot(row2, at), 1.0);
  bool lit = normal != vec3(0.0);
  if (lit) up = turned(up);
  vec3 to_eye = normalize(eye.xyz - at.xyz);
  float density = tint.a;
#if defined(WIRE)
  // What is thinner than a pixel is drawn that wide, and so much fainter.
  float pixel = 1.2 * pixel_size * distance(eye.xyz, at.xyz), radius = max(abs(spread.x), 0.5 * pixel);
  vec3 aside = normalize(cross(up, to_eye));
  edge = vec2(sign(spread.x), 1.0) * (radius / pixel + 0.5);
  density *= abs(spread.x) / radius;
  at.xyz += aside * edge.x * pixel;
  up = 0.8 * sign(spread.x) * aside + 0.6 * cross(aside, up);
#elif !defined(SKINNED)
  if (figure) {
    float beat = dot(at.xz, vec2(2.9, 3.7)) + seconds * (5.0 + 4.0 * color.a);
    vec3 ahead = vec3(row0.z, row1.z, row2.z), middle = vec3(row0.w, row1.w, row2.w);
    at.xyz += right.xyz * (dot(ahead, eye.xyz - middle) > 0.0 ? spread.x : -spread.x);
    at.y += 0.16 * color.a * max(0.0, sin(beat));
    up = normalize(to_eye + vec3(0.0, 1.0, 0.0));
  } else {
    at.xyz += (right.xyz * spread.x + high.xyz * spread.y) * length(row0.xyz);
  }
#endif
  gl_Position = view * at;
  vec3 light = vec3(1.0);
  if (lit) {
    light = mix(equator.rgb, up.y > 0.0 ? sky.rgb : ground.rgb, abs(up.y));
    // The sun adds what is missing to white, so that bright cloth keeps its folds.
    light += sun.rgb * max(0.0, -dot(up, sun_way.xyz)) * max(vec3(0.0), 1.0 - light);
    light += fill * max(0.0, dot(up, to_eye)) * max(vec3(0.0), 1.0 - light);
  }
  shade = vec4(2.0 * color.rgb * tint.rgb * light, density);
#ifdef SKINNED
  // Smooth hair and satin mirror the sun, and the sky where one looks along them.
  float gleam = max(0.0, dot(up, normalize(to_eye - sun_way.xyz))), rim = 1.0 - max(0.0, dot(up, to_eye));
  gleam *= gleam * gleam;
  gleam *= gleam;
  shine = vec4(color.a * tint.rgb * (sun.rgb * (0.14 * gleam + 0.22 * gleam * gleam * gleam) +
                     sky.rgb * (0.30 * rim * rim * rim * (0.5 + 0.5 * up.y))), own.w);
#endif
  place = vec3(uv + own.xy, gl_Position.w * haze.x + haze.y);
}
)";

inline constexpr char pixel_shader[] = R"(
precision mediump float;
#ifdef SKINNED
uniform mediump sampler2DArray picture;
#else
uniform sampler2D picture;
#endif
uniform vec4 fog;  // a: 0 for what lies beyond it
uniform vec2 density;  // what is thinner than x is a hole, and all else is at least as dense as y
in vec4 shade;
in highp vec3 place;
#ifdef SKINNED
in vec4 shine;
#endif
#ifdef WIRE
in vec2 edge;
#endif
#ifdef MIRROR
uniform sampler2D mirrored;
uniform highp vec4 to_mirrored;  // from the screen: x and y times, y plus; then its share
#endif
out vec4 pixel;

void main() {
#ifdef WIRE
  vec4 dye = vec4(1.0, 1.0, 1.0, clamp(edge.y - abs(edge.x), 0.0, 1.0));
#elif defined(SKINNED)
  vec4 dye = texture(picture, vec3(place.xy, shine.a));
#else
  vec4 dye = texture(picture, place.xy);
#endif
  pixel = dye * shade;
#ifdef MIRROR
  // Two layers of the picture slide over each other, and their difference ripples the reflection.
  float ripple = dye.g - texture(picture, place.yx * 0.7).g;
  highp vec2 at = gl_FragCoord.xy * to_mirrored.xy + vec2(0.03 * ripple, to_mirrored.z + 0.12 * ripple);
  pixel.rgb = mix(pixel.rgb, texture(mirrored, at).rgb * 0.9, to_mirrored.w);
#endif
#ifdef SKINNED
  pixel.rgb += shine.rgb * min(0.25 + 2.0 * dye.rgb, 1.0);  // in the colour of the hair: a white gleam looks like plastic
#endif
#ifdef HOLES
  if (pixel.a < density.x) discard;
#endif
  pixel.a = max(pixel.a, density.y);
  pixel.rgb = mix(pixel.rgb, fog.rgb, clamp(place.z, 0.0, 1.0) * fog.a);
}
)";
