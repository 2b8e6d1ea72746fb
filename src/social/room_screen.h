// The chat rooms by their kind, with how full they are; the player enters one, or lets the server choose. Scene
// "RoomList".
#pragma once
#include <vector>

#include "ui/base/scroll_list.h"
#include "ui/screen.h"

class RoomScreen final : public Screen {
 public:
  enum Type { newcomers = 1, open, closed };
  struct Room {
    int number = 0, type = 0, users = 0;
  };

 private:
  void Init() override;
  void Draw_Main() override;
  void MouseUp() override;

  void show(int type);
  void draw_room(int row, float top);

  int type_ = newcomers;
  bool has_closed_rooms_ = false;
  std::vector<Room> rooms_;  // of that type
  int selected_ = 0;         // a room's number

  ScrollList list_{{195, 60, 660, 600}, 100};
  Button ButRandomRoom;
  Buttons ButType, ButRoomList_Enter;
  const Texture Texbtn_machine_enter = load_picture("btn_machine_enter");
  const Texture Texmachine_indicate_bg = load_picture("machine_indicate_bg");
  const Texture Texmachine_indicate_green = load_picture("machine_indicate_green");
  const Texture Texmachine_indicate_yellow = load_picture("machine_indicate_yellow");
  const Texture Texmachine_indicate_red = load_picture("machine_indicate_red");
};
