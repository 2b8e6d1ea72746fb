// The 3D scene: objects with names, places, models and animations. Left-handed, y up, metres and degrees; a positive
// yaw turns clockwise seen from above. A handle to a missing object is null and its operations do nothing.
#pragma once
#include <cstdint>
#include <glm/vec3.hpp>
#include <string>
#include <string_view>

#include "engine/geometry.h"
#include "engine/resources.h"

using Vec3 = glm::vec3;
struct Model;
struct Node;

class Object {
 public:
  explicit operator bool() const;
  bool operator==(const Object&) const = default;
  const std::string& name() const;

  // Below this one: a name at any depth, or a path with slashes. Hidden objects are found too.
  Object find(std::string_view path) const;
  Object add(std::string_view name, const Model* model = nullptr) const;  // a new child
  Object clone() const;                                                   // beside this one
  void destroy();

  void show(bool on);  // with all below it
  bool shown() const;
  void draw(bool on);  // its own model alone

  Vec3 position() const;  // in the world
  void set_position(Vec3 place);
  Vec3 local_position() const;
  void set_local_position(Vec3 place);
  Vec3 angles() const;  // x pitch, y yaw, z roll, applied z, x, y
  void set_angles(Vec3 degrees);
  Vec3 local_angles() const;
  void set_local_angles(Vec3 degrees);
  Vec3 scale() const;
  void set_scale(Vec3 scale);
  void move(Vec3 step);                    // along its own axes
  void turn(Vec3 degrees);                 // about its own axes
  void turn_about(Vec3 point, float yaw);  // about the vertical through a point: place and heading
  void look_at(Vec3 point);
  Vec3 to_world(Vec3 local) const;
  Vec3 forward() const;

  // Materials are this object's own copies, numbered from 0.
  void set_texture(Texture texture, int material = 0);
  void set_tint(Color tint, int material = 0);
  void set_texture_offset(Point offset, int material = 0);

  // Animation. Setting the integer leads into the state of that number; a one-shot state falls back by itself.
  void set_parameter(std::string_view name, int value);
  void set_parameter(std::string_view name, float value);
  int int_parameter(std::string_view name) const;
  float float_parameter(std::string_view name) const;
  void play(std::string_view state);  // at once, without a cross-fade
  void set_play_speed(float speed);
  std::string_view state() const;  // "" when there is nothing to animate

  // Texts and plain pictures that stand in the scene.
  void set_text(std::string_view text, float size, Color color = {});
  void set_picture(Texture texture, float width, float height, Color color = {});

  // Cameras. One is shown; others can draw into a picture for the GUI.
  void make_camera(float field_of_view);
  void set_field_of_view(float degrees);  // vertical
  float field_of_view() const;
  void show_camera();
  Texture draw_to_picture(int width, int height);  // kept up to date every frame while the camera object is shown
  Pixels photograph(int width, int height);        // once, now, on a transparent ground

  // Particles: "rain", "turf", "dirt", "dust".
  void make_particles(std::string_view kind, float rate);
  void set_particles(bool on);

 private:
  friend struct World;
  std::uint32_t id_ = 0;
};

// The scene that is shown.
Object scene_root();
Object find_object(std::string_view path);  // the same search from the root

struct Light {
  Vec3 sun_angles{50, -30, 0};
  Color sun;
  Color sky{0.5f, 0.6f, 0.7f, 1}, equator{0.4f, 0.4f, 0.4f, 1}, ground{0.2f, 0.2f, 0.15f, 1};  // above 1 occurs
};
enum class Sky { none, sunny, sunny2, rain, night };
void set_light(const Light& light);
void set_sky(Sky sky);
void set_fog(Color color, float from, float to);  // metres; to 0: none

// A flat mark on the ground, by the hundred: the oldest go first.
void add_ground_mark(Vec3 place, float yaw, float size, Texture texture);
void clear_ground_marks();
