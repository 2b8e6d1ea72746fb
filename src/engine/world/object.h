// The 3D scene: objects with names, places, models and animations. Left-handed, y up, metres and degrees; a positive
// yaw turns clockwise seen from above. A handle to a missing object is null and its operations do nothing.
// Objects that show the same model in the same pictures are drawn in one go: marks on the ground, trees and rails can
// come by the hundred.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "engine/world/handle.h"
#include "engine/world/sky.h"
#include "engine/world/vec3.h"

struct Model;

class Object : public NodeHandle {
 public:
  Object() = default;
  Object(NodeHandle handle) : NodeHandle(handle) {}
  explicit operator bool() const;
  bool operator==(const Object&) const = default;
  const std::string& name() const;

  // Below this one: a name at any depth, or a path with slashes. Hidden objects are found too.
  Object find(std::string_view path) const;  // one that is missing is a fault
  Object find_optional(std::string_view path) const;
  Object add(std::string_view name, const Model* model = nullptr) const;  // a new child
  Object clone() const;                                                   // beside this one
  void destroy();

  void show(bool on);  // with all below it; what had been hidden starts its animation anew
  bool shown() const;  // it and all above it are
  void draw(bool on);  // its own model alone

  Vec3 position() const;  // in the world
  void set_position(Vec3 place);
  void set_local_position(Vec3 place);
  Vec3 angles() const;  // x pitch, y yaw, z roll, applied z, x, y
  void set_angles(Vec3 degrees);
  void set_local_angles(Vec3 degrees);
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

  // Animation, of this object's model or of the first animated one below it. Setting an integer leads into the state
  // of that number; a one-shot state ends first, and falls back by itself.
  void set_parameter(std::string_view name, int value);
  void set_parameter(std::string_view name, float value);
  int int_parameter(std::string_view name) const;
  void play(std::string_view state, float phase = 0);       // at once, without a cross-fade
  bool plays(std::string_view parameter, int value) const;  // it is in the state that this value leads to
  void set_play_speed(float speed);
  std::string_view state() const;  // "" when there is nothing to animate

  // Texts and plain pictures that stand in the scene, for who looks along its forward axis. They are white until they
  // get a tint.
  void set_text(std::string_view text, float size);  // size: of the font, in millimetres
  void set_picture(Texture texture, float width, float height);

  // Cameras. Of those that are shown, the one that was made or told show(true) last fills the screen.
  void make_camera(float field_of_view);
  void set_field_of_view(float degrees);  // vertical
  float field_of_view() const;
  Texture draw_to_picture(int width, int height);  // for the GUI, instead of the screen; new every frame while shown
  Pixels photograph(int width, int height) const;  // once, now, on a transparent ground; hidden cameras can too

  // The sun shines along its forward axis, as long as it is shown.
  void make_sun(Color color);
  // Shadows lie level at the feet of who casts them. For this one and all below it they lie in the plane of the
  // ground's x and z axes instead.
  void cast_shadows_on(Object ground);

  // Particles: "rain" (falls around the camera), "turf", "dirt", "dust". They come while the object is shown, and its
  // scale is theirs.
  void make_particles(std::string_view kind, float per_second);
};

// The scene that is shown.
Object scene_root();
Object find_object(std::string_view path);  // the same search from the root

// What lights the scene besides the sun, from above, from the sides and from below. Values above 1 occur.
void set_ambient(Color sky, Color equator, Color ground);
void set_fill_light(float share);  // 0..1, from the camera: for a scene that is also filmed against the sun
void set_sky(Sky sky);
void set_fog(Color color, float from, float to);  // metres; to 0: none
