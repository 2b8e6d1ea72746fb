// Texts and pictures that stand in the scene.
#include <algorithm>
#include <string_view>
#include <vector>

#include "engine/gui/letters.h"
#include "engine/world/mesh.h"
#include "engine/world/node.h"
#include "engine/world/object.h"

namespace {

constexpr int font_size = 64;  // in pixels, whatever the size in the scene

// Cuts the text at each \r or \n, draws every line on its own and stacks the pictures. The loop
// still runs with start at the very end, so a break at the end adds an empty line.
Pixels centred_lines(std::string_view text) {
  std::vector<Pixels> lines;
  Pixels whole;
  for (std::size_t start = 0; start <= text.size();) {
    const std::size_t end = std::min(text.find_first_of("\r\n", start), text.size());
    lines.push_back(Letters::picture(text.substr(start, end - start), font_size));
    whole.width = std::max(whole.width, lines.back().width);
    whole.height += lines.back().height;
    start = end + 1;
  }
  whole.rgba.reserve(std::size_t(whole.width) * std::size_t(whole.height) * 4);
  for (const Pixels& line : lines)
    for (int y = 0; y < line.height; ++y)
      for (int x = 0; x < whole.width; ++x) {
        // Half the spare width goes to the left: a line of 60 in a picture of 100 begins at column
        // 20, and columns 0 to 19 and 80 to 99 stay clear.
        const int from = x - (whole.width - line.width) / 2;
        const bool inside = from >= 0 && from < line.width;
        const std::size_t pixel = (std::size_t(y) * std::size_t(line.width) + std::size_t(from)) * 4;
        whole.rgba.insert(whole.rgba.end(), {255, 255, 255, inside ? line.rgba[pixel + 3] : std::uint8_t{0}});
      }
  return whole;
}

void put_up(Node& node, Texture texture, float width, float height) {
  // Only a change of model resets the material, so a new text keeps the tint of the old one.
  if (node.model != &upright_square()) node.materials.assign(1, {});
  node.model = &upright_square();
  node.materials[0].texture = texture;
  node.stretch = {width, height, 1};
}

}  // namespace

void Object::set_text(std::string_view text, float size) {
  Node* const node = Node::get(*this);
  if (!node) return;
  release_picture(node->written);
  if (!text.empty()) node->written = make_picture(text, centred_lines(text));
  // Metres for each pixel: a size of 128 gives 0.002, so 300 pixels make a width of 0.6.
  const float pixel = size / 1000 / font_size;
  put_up(*node, node->written, float(node->written.width()) * pixel, float(node->written.height()) * pixel);
}

// The texture is not noted in written, so a later set_text does not release it.
void Object::set_picture(Texture texture, float width, float height) {
  if (Node* const node = Node::get(*this)) put_up(*node, texture, width, height);
}
