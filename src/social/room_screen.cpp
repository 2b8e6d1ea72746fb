#include "social/room_screen.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "net/kit.h"
#include "state/chat.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace PubF;
using Room = RoomScreen::Room;

namespace {

std::vector<Room> gRoomList;
int gRoomList_SelectRoomNo = 0;
constexpr int any_room = 0;

const FieldTable<Room> room_fields{&Room::number, &Room::type, &Room::users};

std::vector<Room> read_rooms(Reply& r) {
  std::vector<Room> rooms;
  for (int group = 1; group <= 3; ++group) room_fields.append(r, r.count(), rooms);
  return rooms;
}

void PrepareChangeRoom(int room) {
  gRoomList_SelectRoomNo = room;
  NetProcessF::start_request("U20");
}

int lamps_for(int users) { return users < 0 || users > 25 ? 6 : std::max((users + 4) / 5, 1); }

Texture plate_of(int type) {
  if (type == RoomScreen::newcomers) return Texchat_room_machine_private;
  return type == RoomScreen::open ? Texchat_room_machine_public : Texchat_room_machine_rookie;
}

}  // namespace

void NetProcessF::UserRoomList(Body& b) { b.head(); }

void NetProcessF::Result_UserRoomList(Reply& r) {
  gRoomList = read_rooms(r);
  RoomListF::gRooms_Fresh.until({Fresh::in(std::chrono::minutes{1})});
  LoadingBoxF::GoScene("RoomList");
}

void NetProcessF::UserChangeRoom(Body& b) { b.head().account().add(gRoomList_SelectRoomNo).transaction(); }

void NetProcessF::Result_UserChangeRoom(Reply& r) {
  read_into(r, ChatF::gUserRoomNo);
  RoomListF::gRooms_Fresh = ChatF::gRoomUsers_Fresh = false;
  gRoomList = read_rooms(r);
  LoadingBoxF::BackScene(1);
}

void RoomScreen::Init() {
  const auto own = std::ranges::find(gRoomList, ChatF::gUserRoomNo, &Room::number);
  has_closed_rooms_ = std::ranges::count(gRoomList, closed, &Room::type) > 0;
  show(own == gRoomList.end() ? newcomers : own->type);
}

void RoomScreen::show(int type) {
  type_ = type;
  list_.position = 0;
  rooms_.clear();
  std::ranges::copy_if(gRoomList, std::back_inserter(rooms_), [&](const Room& room) { return room.type == type; });
}

void RoomScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar();
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.5f}, 10, 50, 1260, 624, false);
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, 10, 50, 180, 624, false);
  DrawF::Draw_Line2(Divider::upright, 868, 60, 600);
  list_.draw(int(rooms_.size()), [&](int row, float top) { draw_room(row, top); });

  draw_text_button(ButRandomRoom, TxtF::Room_Random, {20, 90, 160}, {.ground = Ground::green});
  const auto draw_tab = [&](Type type, std::string_view caption) {
    draw_choice(ButType[type], caption, {20, 90 + 80 * type, 160}, type == type_);
  };
  draw_tab(newcomers, TxtF::Room_NewUser);
  draw_tab(open, TxtF::Room_Public);
  if (has_closed_rooms_) draw_tab(closed, TxtF::Room_Privale);
}

void RoomScreen::draw_room(int row, float top) {
  const Room& room = rooms_[row - 1];
  BoxF::Draw_NewBox(room.number == selected_ ? Color{0, 0.2f, 0.4f, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.8f}, 0, top, 655,
                    95, false);
  DrawF::DrawSimpleTexture(plate_of(type_), 10, top + 20);
  draw_text(CStr(room.number), 115, top + 17, 190, 60, {.size = 1.1f});
  DrawF::DrawSimpleTexture(TexPT_User_icon, 320, top + 15);
  draw_text(CStr(room.users), 370, top + 16, 150, 40);
  DrawF::DrawSimpleTexture(Texmachine_indicate_bg, 318, top + 54);
  for (int lamp = 0; lamp < lamps_for(room.users); ++lamp) {
    const Texture fuller = lamp < 5 ? Texmachine_indicate_yellow : Texmachine_indicate_red;
    DrawF::DrawSimpleTexture(lamp < 3 ? Texmachine_indicate_green : fuller, 298 + 20 * float(lamp), top + 56);
  }
  Button& enter = ButRoomList_Enter[row];
  draw_button(enter, Texbtn_machine_enter, {535, top + 16, 90.f, 60.f});
}

void RoomScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (ButRandomRoom.clicked(SoundF::AudSelect)) return PrepareChangeRoom(any_room);
  if (const auto type = ButType.clicked(SoundF::AudSelect)) return show(*type);
  if (const auto row = ButRoomList_Enter.clicked(SoundF::AudSelect)) {
    selected_ = rooms_[*row - 1].number;
    return PrepareChangeRoom(selected_);
  }
  if (const auto row = list_.tapped(SoundF::AudSelect)) selected_ = rooms_[*row - 1].number;
}
