#include "account/map.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include "account/new_player.h"
#include "core/log.h"
#include "core/record.h"
#include "core/text.h"
#include "net/pump.h"
#include "rules/player.h"
#include "state/frame.h"
#include "state/new_player.h"
#include "state/views.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hooks/services.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/widgets/marks.h"

namespace {

constexpr Color light_grey{0.9f, 0.9f, 0.9f, 1};

struct Pin {
  float left, top;
  int region;
  bool label_right;
};
// France and the Emirates are one region.
constexpr Pin pins[] = {{},
                        {975, 260, 1, false},
                        {1100, 469, 2, false},
                        {1098, 189, 3, true},
                        {525, 72, 4, false},
                        {272, 209, 5, false},
                        {610, 166, 6, true},
                        {752, 280, 6, false}};

struct Racecourse {
  int flag;  // of the country
  std::string name;
};
std::vector<Racecourse> racecourses(int region) {
  std::vector<Racecourse> found;
  for (int i = 1; i <= 3; ++i) {
    const std::string_view course = TxtF::Map_Racecourse[region][i];
    if (course.empty()) continue;
    const auto parts = PubF::getData2(course, "~");
    found.push_back({int(PubF::ArrayNum(parts, 0)), PubF::ArrayStr(parts, 1)});
  }
  return found;
}

void write_label(std::string_view text, float left, float top, int alignment) {
  for (const auto& [color, shift] : {std::pair{Colors::black, 0.0f}, {Colors::white, 2.0f}})
    draw_text(text, left - shift, top - shift, 200, 40,
              {.size = 1.1f, .color = color, .align = alignment, .fit = true});
}

}  // namespace

void MapScreen::Init() {
  MapF::gChangeRegionProcess = false;
  MapF::gLogNo = 0;
  MapF::gSelectRegion = PubF::sets_up_account() ? 0 : PubF::gUserRegion;
  if (PubF::sets_up_account()) MsgBoxF::Start_MsgBox(TxtF::getMsg("NewUser_MapSelect"), BoxMode::notice);
}

void MapScreen::Draw_Main() {
  DrawF::DrawSimpleTexture(Texmap_bg, 0, 0);
  BoxF::Draw_Title(BoxLook::brown, 30, 635, 250, TxtF::Reg_Select);
  for (int pin = 1; pin < int(std::size(pins)); ++pin) Draw_Pointer(pin);
  if (PubF::gUserID != 0) draw_button(ButClose, PubF::Texbox_close_2[1], {1220, 17});
  if (shows_racecourses_) DrawRacecourse();
}

void MapScreen::Draw_Pointer(int pin) {
  const auto& [left, top, region, label_right] = pins[pin];
  const int home = PubF::gUserRegion;
  const Texture picture = region == home ? Texmap_tag_gps_green : Texmap_tag_gps;
  Button& button = ButRegion[pin];
  draw_button(button, picture, {left, top}, {.pulses = home == 0});
  // Seen from another region, the ranch of region 6 stands in France.
  if (PubF::CheckRegionOpenRanch(home == 6 ? region : pin)) {
    DrawF::DrawSimpleTexture(PubF::Texbtn_stable, left - 27, top - 35, 55, 40);
    DrawF::DrawSimpleTexture(PubF::Texbtn_pasture, left + 28, top - 35, 55, 40);
  }
  DrawF::DrawText(PubF::CStr(region), left + 12, top + 15, 40, 40, 1.3f, {0.4f, 0.3f, 0.3f, 1}, Colors::white,
                  Align::centre);
  write_label(TxtF::Map_Region[pin], label_right ? left + 66 : left - 203, top + 14, label_right ? 3 : 5);
}

void MapScreen::DrawRacecourse() {
  cover_buttons();
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::popup, 690, 340, true, TxtF::Race_Racecourse);
  ButRegionClose = box.close_button();
  const auto courses = racecourses(MapF::gSelectRegion);
  float top = box.y + (courses.size() == 3 ? 60 : 95);
  for (const auto& [flag, name] : courses) {
    PubF::DrawFlag(flag, int(box.x) + 40, int(top), 75, 50);
    BoxF::Draw_NewBar2(Color{0, 0.1f, 0.2f, 0.9f}, box.x + 120, top, 180, 350, 50, "", name, Colors::yellow, light_grey,
                       Colors::black);
    draw_text(TxtF::Map_Region[flag], box.x + 128, top + 1, 166, 50,
              {.size = {1, 1.1f}, .color = Colors::black, .fit = true});
    top += 70;
  }
  draw_item_button(ButRegionConfirm, ItemType::confirm, {box.x + 500, box.y + 260, 150});
}

void MapScreen::MouseUp() {
  if (shows_racecourses_) {
    const bool confirmed = ButRegionConfirm.clicked(SoundF::AudSelect);
    if (!confirmed && !ButRegionClose.clicked(SoundF::AudSelect)) return;
    shows_racecourses_ = false;
    if (confirmed) return confirm_region();
    MapF::gSelectRegion = 0;
    return;
  }
  if (ButClose.clicked(SoundF::AudSelect)) return Back_Process();
  if (const auto pin = ButRegion.clicked(SoundF::AudSelect)) {
    shows_racecourses_ = true;
    MapF::gSelectRegion = pins[*pin].region;
    log_line("MapF.gSelectRegion=" + PubF::CStr(MapF::gSelectRegion));
  }
}

void MapScreen::confirm_region() {
  if (!PubF::sets_up_account()) return ChangeServerProc();
  if (MapF::gLogNo == 0) {
    FlurryF::Flurry_logEvent("New0041-MapConfirm");
    MapF::gLogNo = 1;
  }
  LoginScrF::name_trainer();
}

// When a change of region broke off half-way, the server sees the player there already: it must be told the way back.
void MapScreen::ChangeServerProc() {
  // His sign-up went through, but not what follows it: the guide goes on in the region where his ranch is.
  if (PubF::gNewUser != 0) return LoginScrF::LoginProc(PubF::gUserRegion);
  if (MapF::gSelectRegion == PubF::gUserRegion && !MapF::gChangeRegionProcess) return LoadingBoxF::BackScene(1);
  NetProcessF::start_request("U17");
}

void MapScreen::Back_Process() {
  MapF::gSelectRegion = PubF::gUserRegion;
  ChangeServerProc();
}
