// What stands behind the handles of engine/world/object.h.
#pragma once
#include <deque>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/pictures/resources.h"
#include "engine/world/animation.h"
#include "engine/world/effect_options.h"
#include "engine/world/handle.h"
#include "engine/world/target.h"
#include "engine/world/vec3.h"

struct Node {
  struct Material {
    Texture texture;
    Color tint;
    Point offset;
  };

  struct Camera {
    float field_of_view = 60;
    unsigned turn = 0;  // the latest of those that are shown fills the screen
    Texture picture{};  // or it draws into this one
    Target target{};
    bool background = true;  // of that picture
    std::optional<GaussianBlur> blur{};
    Texture blurred{};
    Target blur_target{};
  };

  struct Emitter {
    std::string kind;
    float per_second = 0;
    float due = 0;  // particles
    Vec3 last_place{0};
  };

  std::string name{};
  std::uint32_t parent = 0;
  bool alive = true, shown = true, drawn = true;

  // Below the parent. The angles are kept as they were set, and both say the same.
  Vec3 place{0}, angles{0}, scale{1};
  glm::dquat rotation{1, 0, 0, 0};

  const Model* model = nullptr;
  std::vector<Material> materials{};
  std::optional<Animation> animation{};
  std::optional<Camera> camera{};
  std::optional<Emitter> emitter{};
  std::optional<Color> sun{};
  std::optional<Mirror> mirror{};
  NodeHandle ground{};  // on which its shadow falls, and the shadows of all below it
  Texture written{};    // the picture of its text
  Vec3 stretch{1};      // of the square that shows a text or a picture

  bool visible = false;   // it and all above it are shown, as of the last update_shown
  glm::mat4 in_world{1};  // as of the last update_places

  glm::dmat4 matrix() const;  // from here to the parent
  glm::dmat4 to_world() const;

  // Parents stand before their children. Number 0 is the root, above everything.
  static std::deque<Node> all;
  static void clear();
  static void update_shown();
  static void update_places();
  static Node* get(NodeHandle object);  // null for a missing one
  static NodeHandle handle(std::size_t number);
  static std::size_t number(NodeHandle object);
  static bool is_below(std::size_t number, std::size_t above);  // or the same

 private:
  static std::uint32_t first_id;  // grows with each scene, so that old handles lead nowhere
};
