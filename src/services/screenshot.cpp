#include "services/screenshot.h"

#include <filesystem>

#include "core/log.h"
#include "core/text.h"
#include "engine/pictures/image_file.h"
#include "engine/pictures/own_picture.h"
#include "engine/platform/device.h"
#include "services/race_caption.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

namespace CaptureScrF {
namespace {

enum Status { idle, waiting, capturing, reading, timed_out, failed, ready };  // of gCapScreenStatus

Screenshot gCapScreenType = Screenshot::replay;

class ScreenshotPopup final : public Popup {
 public:
  ~ScreenshotPopup() override { gCapScreenStatus = idle; }

 private:
  void Update() override {
    if (gCapScreenStatus <= reading) CaptureScreenShot();
    if (gCapScreenStatus == timed_out || gCapScreenStatus == failed) close();
  }

  void Draw_Main() override {
    if (gCapScreenStatus == ready) return draw_preview();
    if (gCapScreenType == Screenshot::replay) draw_replay_caption();
    if (gCapScreenType == Screenshot::winner) draw_winner_caption();
  }

  void MouseUp() override {
    if (ButCaptureScrClose.clicked(SoundF::AudClose)) return close();
    if (ButShare.clicked(SoundF::AudClose)) Device::share_file(gCapScreenDataPath, "");
  }

  // The phone writes the file when it has finished the frame, and does not tell when that is.
  void CaptureScreenShot() {
    std::error_code ignored;
    gCapScreenInterval += PubF::gTimeElapsed;
    if (gCapScreenStatus == waiting) {
      if (gCapScreenInterval >= 100) gCapScreenStatus = capturing;
    } else if (gCapScreenStatus == capturing) {
      log_line("gCapScreenDataPath(dataPath)=" + gCapScreenDataPath);
      if (std::filesystem::remove(gCapScreenDataPath, ignored)) log_line("Delete gCapScreenDataPath");
      Device::capture_screen(gCapScreenDataPath);
      gCapScreenStatus = reading;
      gCapScreenInterval = 0;
    } else if (gCapScreenInterval >= 5000) {
      end_capture(timed_out);
    } else if (gCapScreenInterval >= 250 && std::filesystem::exists(gCapScreenDataPath, ignored)) {
      gCapScreenTex = OwnPicture(Device::load_file(gCapScreenDataPath));
      end_capture(gCapScreenTex ? ready : failed);
    }
  }

  static void end_capture(Status status) {
    gCapScreenStatus = status;
    log_line("gCapScreenStatus=" + PubF::CStr(gCapScreenStatus));
  }

  void draw_preview() {
    const bool replay = gCapScreenType == Screenshot::replay, legend = gCapScreenType == Screenshot::legend_horse;
    DrawF::DrawSimpleTexture(gCapScreenTex, 0, 0, 1280, 720);
    draw_button(ButCaptureScrClose, PubF::Texbox_close_2[1], {replay || legend ? 1200 : 1220, 17});
    const Point share = replay ? Point{1110, 130} : legend ? Point{30, 70} : Point{1110, 80};
    draw_glass_button(ButShare, TxtF::PhotoShare, {share.x, share.y, 160});
  }

  const std::string gCapScreenDataPath = std::filesystem::absolute(Device::data_folder() + "/TempScrShot.png");
  float gCapScreenInterval = 0;  // ms in this status
  OwnPicture gCapScreenTex;
  Button ButCaptureScrClose, ButShare;
};

}  // namespace

std::unique_ptr<Popup> make_popup() { return std::make_unique<ScreenshotPopup>(); }

void Start_CaptureScr(Screenshot lType) {
  if (gShowCaptureScr) return;
  gCapScreenType = lType;
  gCapScreenStatus = waiting;
  open_popup(gShowCaptureScr);
}

}  // namespace CaptureScrF

void draw_glass_button(Button& button, std::string_view text, const Place& place) {
  draw_text_button(button, text, place, {.color = {0.25f, 0.25f, 0.25f, 0.8f}});
}
