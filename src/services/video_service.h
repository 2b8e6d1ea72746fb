// What the game needs of an advertising service, and how that answers. Screens use services/video.h.
#pragma once
#include <string_view>

class VideoService {
 public:
  virtual ~VideoService() = default;
  virtual void load(std::string_view unit) = 0;
  virtual bool is_ready() const = 0;
  virtual void show() = 0;

  // For a service without a screen of its own. While its video shows:
  virtual void play(float /*ms*/) {}  // every frame
  virtual void draw() {}              // every pass, over the wait box
  virtual void tap() {}
};

namespace VideoStatus {
enum : int { failed = -1, idle, showing, rewarded };  // of New_ResultLogger::gRewardStatus
}

// The service may tell these at any time. A video that is watched to its end is rewarded first, and dismissed then.
namespace VideoEvents {
void loaded();
void failed(std::string_view error);
void rewarded(std::string_view type, int amount);
void dismissed(std::string_view kind);
}  // namespace VideoEvents
