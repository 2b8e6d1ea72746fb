// Plays the shots of a camera plan. It aims at once, and everything else glides to what the shot asks for. It knows
// nothing of the scene, so a race can be filmed in advance.
#pragma once
#include <vector>

#include "race/scene/camera_plans.h"
#include "race/scene/framing.h"

// What is filmed
struct Subject {
  float run = 0, from_rail = 0;  // cm, of the runner in front
  Vec3 middle{0};                // of the field, in the scene
};

class CameraRig {
 public:
  enum class Jump { none, skip, replay };  // the race has leapt, and the camera cuts

  explicit CameraRig(const CameraPlan& plan) : plan_(plan) {}

  void follow(const Subject& subject, float elapsed_ms, Jump jump = Jump::none);  // once a frame
  // Once a frame too, of the race as it is drawn; runners: the leader first. Behind the finish it stands still.
  const CameraView& view(const Subject& subject, std::span<const Vec3> runners = {});

  int shot() const { return lCamStatus; }
  float aim_from_rail() const { return lCamCurVer; }
  bool tracks_leader() const { return !held_ && shot_ && shot_->aim != Shot::field; }

 private:
  struct Gliding {
    float now = 0, target = 0, span = 0;
  };
  enum { distance, pitch, yaw, field_of_view, anchor_x, anchor_y, anchor_z, values };

  void apply(const Shot& shot, const Subject& subject, float elapsed_ms, bool skip);
  void move_aside(const Shot& shot, const Subject& subject, float elapsed_ms, bool skip);
  void set_anchor(Vec3 anchor);

  const CameraPlan& plan_;
  const Shot* shot_ = nullptr;
  int lCamStatus = 0, lCamPrevStatus = 0;  // the number of the shot, and of that for which the spans were taken
  float lCamCurVer = 0;                    // how far from the rail it aims
  Array<Gliding, values> gliding_;
  bool held_ = false;
  CameraView view_;
  Vec3 turned_{0}, tilted_{0};  // towards the runners, beyond what the shot asks for
  float turning_seconds_ = 0;   // that it has for this in the frame: enough for any angle after a cut
};

// About how the race that is laid out will be filmed, from the start to the finish: a view every 10 m.
std::vector<CameraView> planned_views();
