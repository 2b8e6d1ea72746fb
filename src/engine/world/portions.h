// A driver that draws in software collects every triangle of a picture, at some 400 bytes each, before it paints the
// first: 60 MB for a full grandstand. Given them in portions, it holds two portions, and its other threads paint the
// one while this thread hands it the next.
#pragma once
#include <cstddef>

namespace Portions {
// How many of these things may be drawn now: one at least. Where the portion is full, it is sent off first.
std::size_t admit(std::size_t things, std::size_t triangles_of_each);
// It also keeps its last portions, and with them the models and pictures of a scene that has ended, until it needs
// their places. This fills those places with portions that only clear the screen.
void push_out();
void stop();
}  // namespace Portions
