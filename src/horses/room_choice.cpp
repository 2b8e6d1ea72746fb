#include "horses/room_choice.h"

#include "horses/entry.h"
#include "horses/list_state.h"
#include "state/identity.h"
#include "ui/base/animated.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace HorseListF {
namespace {

constexpr int times[] = {150, 150, 150, 150};

void describe(std::string_view title, std::initializer_list<std::string_view> lines, float left, float top) {
  BoxF::Draw_TitleBar(left, top, 200, 36, title, 0.8f, Colors::caption, Colors::white);
  for (top += 46; const std::string_view line : lines) {
    draw_text(line, left + 10, top, 720, 40, {.fit = true});
    top += 40;
  }
}

}  // namespace

void RoomChoice::draw() {
  const BoxPlace box = draw_dialog(ButSelectRoomLocalClose, 1000, 500, TxtF::SelectRegisterTitle);
  const int left = int(box.x), top = int(box.y);
  DrawF::draw_animation(Texbtn_race_machine, times, {box.x + 40, box.y + 100, 144, 88});
  DrawF::draw_animation(Texbtn_race_local, times, {box.x + 60, box.y + 320, 122, 80});
  DrawFlag1(gUserRegion, left + 64, top + 326);

  BoxF::Draw_NewBox(Colors::field, box.x + 230, box.y + 45, 770, 455, false);
  DrawF::Draw_Line(Divider::level, left + 5, top + 250, 230, Colors::field);
  DrawF::Draw_Line(Divider::level, left + 233, top + 250, 765, {0.5f, 0.5f, 0.5f, 0.5f});
  describe(TxtF::SelectRegister1, {TxtF::SelectRegisterDetail11, TxtF::SelectRegisterDetail12}, box.x + 250,
           box.y + 60);
  describe(TxtF::SelectRegister2,
           {TxtF::SelectRegisterDetail21, TxtF::SelectRegisterDetail22, TxtF::SelectRegisterDetail23}, box.x + 250,
           box.y + 265);
  for (const int choice : {0, 1})
    draw_text_button(ButSelectRoomLocal[choice], choice == 0 ? TxtF::SelectRegister1 : TxtF::SelectRegister2,
                     {box.x + 720, box.y + 190 + 245 * float(choice), 250}, {.color = {0, 0.5f, 0, 0.9f}});
}

void RoomChoice::tap() {
  if (ButSelectRoomLocalClose.clicked(SoundF::AudClose)) open_dialog = Dialog::none;
  if (const auto choice = ButSelectRoomLocal.clicked(SoundF::AudClose)) {
    gSelectRoomLocal = *choice;
    open_dialog = Dialog::none;
    PrepareUserJockeyList();
  }
}

}  // namespace HorseListF
