#include "engine/world/wardrobe.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <map>
#include <utility>
#include <vector>

#include "engine/pictures/mipmaps.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"
#include "engine/world/node.h"

namespace {

using Size = std::pair<int, int>;  // in pixels

struct Shelf {
  GLuint texture = 0;
  std::vector<Texture> layers;  // those of pictures that have gone are free
};
std::map<Size, Shelf> shelves;
std::vector<GLuint> outgrown;  // what the frame lists already may still be drawn with them

Size size_of(Texture held) {
  const Picture* const picture = Pictures::get(held);
  if (!picture || picture->drawn_into) return {};
  return {picture->width * picture->fineness, picture->height * picture->fineness};
}

void put(Shelf& shelf, std::size_t layer, Texture picture) {
  shelf.layers[layer] = picture;
  fill_layer(int(layer), Pictures::pixels(*Pictures::get(picture)));
}

// For all that the scene's models wear, so that it is done once.
void extend(Shelf& shelf, Size size) {
  std::vector<Texture> all;
  const auto add = [&](Texture picture) {
    if (size_of(picture) == size && std::ranges::count(all, picture) == 0) all.push_back(picture);
  };
  for (const Texture held : shelf.layers) add(held);
  for (const Node& node : Node::all)
    if (node.animation)
      for (const Node::Material& worn : node.materials) add(worn.texture);
  if (shelf.texture != 0) outgrown.push_back(shelf.texture);
  glGenTextures(1, &shelf.texture);
  glBindTexture(GL_TEXTURE_2D_ARRAY, shelf.texture);
  const auto [width, height] = size;
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, int(std::bit_width(unsigned(std::max(width, height)))), GL_RGBA8, width, height,
                 GLsizei(all.size()));
  const bool blended = Device::quality() > 1;  // reading two sizes of it takes twice the time
  glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER,
                  blended ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
  shelf.layers.assign(all.size(), {});
  for (std::size_t i = 0; i < all.size(); ++i) put(shelf, i, all[i]);
}

}  // namespace

Wardrobe::Place Wardrobe::place_of(Texture picture) {
  const Size size = size_of(picture);
  if (size == Size()) return {};
  Shelf& shelf = shelves[size];
  const auto layer_of = [&] { return std::ranges::find(shelf.layers, picture) - shelf.layers.begin(); };
  if (const auto layer = layer_of(); layer < std::ssize(shelf.layers)) return {shelf.texture, int(layer)};
  const auto unused = std::ranges::find_if(shelf.layers, [](Texture held) { return !Pictures::get(held); });
  if (unused == shelf.layers.end()) {
    shelf.layers.push_back(picture);
    extend(shelf, size);
  } else {
    glBindTexture(GL_TEXTURE_2D_ARRAY, shelf.texture);
    put(shelf, std::size_t(unused - shelf.layers.begin()), picture);
  }
  return {shelf.texture, int(layer_of())};
}

void Wardrobe::give_away() {
  glDeleteTextures(GLsizei(outgrown.size()), outgrown.data());
  outgrown.clear();
}

void Wardrobe::clear() {
  give_away();
  for (const auto& [size, shelf] : shelves) glDeleteTextures(1, &shelf.texture);
  shelves.clear();
}
