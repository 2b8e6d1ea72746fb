#include "services/video.h"

#include <utility>

#include "services/simulated_video.h"
#include "state/services.h"
#include "text/labels.h"
#include "ui/base/loading.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

namespace AdmobF {
namespace {

using New_ResultLogger::gRewardStatus;

constexpr char popup_name[] = "AdmobBox";
constexpr float between_requests = 3000;  // ms
constexpr int most_requests = 3;          // that are waited for

float gAdmobRequestInterval = 0;  // ms since the last request
int gAdmobRequestTry = 0;
std::function<void()> offered;  // the reward of the video that is wanted or shows

class VideoBox final : public Popup {
  void Draw_Main() override {
    ConnectBoxF::DrawConnectBox(TxtF::Wait_Video);
    if (gRewardStatus == VideoStatus::showing) video_service->draw();
  }
  void MouseUp() override { video_service->tap(); }
};

void show() {
  gShowAdmobBox = false;
  gRewardStatus = VideoStatus::showing;
  video_service->show();
}

void wait_for_video() {
  if (video_service->is_ready()) return show();
  gAdmobRequestInterval += PubF::gTimeElapsed;
  if (gAdmobRequestInterval < between_requests) return;
  gAdmobRequestInterval = 0;
  Admob_RequestRewardVideo();
  if (++gAdmobRequestTry <= most_requests) return;
  gShowAdmobBox = false;
  gRewardStatus = VideoStatus::idle;
}

}  // namespace

constinit VideoService* video_service = &simulated_video;

std::unique_ptr<Popup> make_popup() { return std::make_unique<VideoBox>(); }

void Admob_RequestRewardVideo() { video_service->load(gAdmobAndroidRewardID); }

void Admob_ShowRewardVideo(std::function<void()> reward) {
  offered = std::move(reward);
  open_popup(gShowAdmobBox);
  if (video_service->is_ready()) return show();
  gRewardStatus = VideoStatus::idle;
  gAdmobRequestTry = 1;
  gAdmobRequestInterval = 0;
  Admob_RequestRewardVideo();
}

void Admob_RewardProcess() {
  if (gShowAdmobBox) return wait_for_video();
  if (gRewardStatus == VideoStatus::showing) video_service->play(PubF::gTimeElapsed);
  if (gRewardStatus == VideoStatus::showing) return;

  // Also when the game has given the video up: a late word of the service then pays for nothing.
  const int end = std::exchange(gRewardStatus, VideoStatus::idle);
  const std::function<void()> reward = std::exchange(offered, nullptr);
  if (end != VideoStatus::idle) Admob_RequestRewardVideo();
  if (!reward) return;
  LoadingBoxF::CloseShowBox(popup_name);  // it may have ended before it was ever drawn
  if (end == VideoStatus::rewarded) reward();
}

}  // namespace AdmobF
