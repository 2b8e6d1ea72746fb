// Behind the handles of engine/pictures/resources.h: where a picture's pixels lie, and its texture on the graphics
// card.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/pictures/pack.h"
#include "engine/pictures/resources.h"

// Where something lies in the GUI's atlas, in pixels. The atlas holds copies only: when it is full it begins anew, and
// all spots of the old edition are void.
struct Spot {
  std::uint16_t page = 0, left = 0, top = 0, width = 0, height = 0;
  std::uint32_t edition = 0;
};

struct Picture {
  std::string name{};
  int width = 0, height = 0;          // in units of the design
  int fineness = 1;                   // pixels along a unit
  const PackEntry* packed = nullptr;  // the pixels lie in the pack ...
  Pixels pixels{};                    // ... or here, for one that was made
  std::vector<Spot> spots{};          // in the GUI's atlas: as large as it is, and as small as it was shown
  unsigned flat = 0;                  // the GUI's texture, when it is too large for the atlas
  int last_drawn = 0;                 // the frame
  unsigned texture = 0;               // the 3D scene's
  bool drawn_into = false;            // that is a camera's, whose lowest row comes first
  std::uint32_t edition = 1;          // grows when the place in the list is used again
};

struct Pictures {
  static inline int finest = 1;                                    // pixels along a unit that this screen can show
  static void start(std::string_view content_folder, bool drawn);  // drawn: there is a graphics context
  static void end_scene();                                         // the 3D scene's textures go
  static void stop();

  static Picture* get(Texture texture);          // null for none, and for one that was released
  static Pixels pixels(const Picture& picture);  // as many as its fineness says

  // For the 3D scene. A texture with mipmaps that repeats, 0 for none; ask for it each time you draw.
  static unsigned texture(Texture texture);
  // A picture that a camera draws into. The caller keeps the graphics card's texture, and releases the picture first.
  static Texture from_camera(std::string_view name, unsigned texture, int width, int height);

  static Texture add(Picture picture);
  static void remove(Texture texture);
  static inline void (*before_removal)(Picture&) = nullptr;  // lets go what the graphics card holds of it
};
