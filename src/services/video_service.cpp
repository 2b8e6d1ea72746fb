#include "services/video_service.h"

#include <string>

#include "core/log.h"
#include "state/open.h"

using New_ResultLogger::gRewardStatus;

namespace {
void end_without_reward() {
  if (gRewardStatus == VideoStatus::showing) gRewardStatus = VideoStatus::failed;
}
}  // namespace

void VideoEvents::loaded() { log_line("rewardBasedAdReceivedEvent"); }

void VideoEvents::failed(std::string_view error) {
  log_line("rewardBasedAdFailedEvent: " + std::string(error));
  end_without_reward();
}

void VideoEvents::rewarded(std::string_view type, int amount) {
  log_line("rewardBasedAdRewardedUserEvent. type: " + std::string(type) + ", amount: " + std::to_string(amount));
  gRewardStatus = VideoStatus::rewarded;
}

void VideoEvents::dismissed(std::string_view kind) {
  log_line("dismissingScreenEvent: " + std::string(kind));
  end_without_reward();
}
