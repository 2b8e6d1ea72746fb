// The chat, which slides in over any screen: a tab's list at the left, the talk at the right, and the line to write in.
#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

#include "core/checks.h"
#include "core/number.h"
#include "engine/gui/gui.h"
#include "engine/platform/pointer.h"
#include "net/pump.h"
#include "ranking/room_panel.h"
#include "rules/group_members.h"
#include "social/bubbles.h"
#include "social/chat.h"
#include "social/friends.h"
#include "social/poller.h"
#include "social/request_panel.h"
#include "social/side_list.h"
#include "state/friends.h"
#include "text/messages.h"
#include "ui/base/animated.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/social.h"
#include "ui/base/text_field.h"
#include "ui/dialogs/input_box.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace ChatF;
using namespace PubF;
using NetProcessF::start_request;

namespace {

// Where the player was when the window last opened
int gUserOldRoomNo = 0;
std::int64_t gUserOldGroupID = 0;

void show_group() {
  using namespace UserGroupF;
  PrepareMemberList(true);
  gSeletChatType = Tab::group;
  // Members come as offline. If even the player is, the list is new, and need not wait a minute to learn better.
  bool any_online = false;
  for (int row = 1; row <= member_count(); ++row) any_online |= gGroupMember_Online[row] == 1;
  if (!any_online || NetProcessF::gNetProcessStart) gGroupOnline_Fresh = false;
}

// A group that he has asked may have taken him in: the reply shows its talk, or tells him that he has none.
void look_for_group() {
  const bool is_known = UserGroupF::gGroup_Fresh && gGroupMsg == 0;  // the news may be that he is in
  is_known ? MsgBoxF::Start_MsgBox(TxtF::getMsg("Group_NoAttend"), BoxMode::notice) : start_request("N01");
}

// What has been deleted does not come again, his own last line neither; what others wrote before that does come.
void delete_messages() {
  Channel& channel = shown_channel();
  std::vector<Bubble>& gone = channel.bubbles;
  gone.insert(gone.end(), channel.deleted.begin(), channel.deleted.end());
  std::erase_if(gone, [&](const Bubble& one) { return one.stamp <= channel.last_stamp; });
  channel = {.last_stamp = channel.last_stamp, .first_load = channel.first_load, .deleted = std::move(gone)};
}

class ChatWindow final : public Popup {
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  bool note_scrolling();
  void draw_frame();
  void draw_heading() const;
  void draw_tab_buttons();
  void draw_row_choice();
  void draw_input_line();
  bool tap_tab_buttons();
  void approach(const social::Trainer& trainer);
  bool shows_panel() const { return ranking_.is_open() || requests_.is_open; }

  DrawF::MoveIn slide_;
  float x_ = 0;  // how far all of it still is from its place
  SideList side_list_;
  MessagePane messages_;
  Poller poller_;
  std::string seen_text_ = gInputText;
  float seen_position_ = shown_channel().position;
  ranking::RoomPanel ranking_;
  FriendF::RequestPanel requests_;

  Button ButChatClose, ButChatClose2, ButChatSend, ButChatDelete, ButMailOn, ButMailOff;
  Button ButRecordRacCount, ButChatRoom, ButFriend, ButFriendRequest, ButGroup;
  const Texture Texchat_room_bg_L = load_picture("chat_room_bg_L");
  const Texture Texchat_room_bg = load_picture("chat_room_bg");
  const Texture Texbtn_msg_send = load_picture("btn_msg_send");
};

void ChatWindow::Update() {
  ranking_.update();
  gInputInterval = std::max(gInputInterval - gTimeElapsed, 0.f);
  const bool writes = std::exchange(seen_text_, gInputText) != gInputText;
  if (note_scrolling() || writes) gInputRefreshInterval = std::max(gInputRefreshInterval, 5000.f);
  if (writes || Pointer::down()) poller_.wake();
  if (!shows_panel() && !MsgBoxF::CheckShowBox()) poller_.poll(gTimeElapsed);
}

// Tells whether the talk has moved, and keeps it from running away while his finger moves it.
bool ChatWindow::note_scrolling() {
  Channel& talk = shown_channel();
  const bool moves = std::exchange(seen_position_, talk.position) != talk.position;
  talk.is_dragged = moves || (talk.is_dragged && Pointer::down());
  return moves;
}

void ChatWindow::Draw_Main() {
  draw_frame();
  draw_heading();
  draw_tab_buttons();
  if (!shows_group() && !shows_panel()) draw_row_choice();
  side_list_.draw(x_);
  draw_input_line();
  messages_.draw(shown_channel(), x_);
  if (NetProcessF::gNetProcessStart || MsgBoxF::CheckShowBox()) return;
  requests_.is_open ? requests_.draw() : void(ranking_.draw());
}

void ChatWindow::draw_frame() {
  DrawF::Draw_Dark_BG();
  x_ = slide_.draw(Texchat_room_bg_L, 0, 68, DrawF::MoveIn::left).x;
  DrawF::DrawSimpleTexture(Texchat_room_bg, x_ + 298, 68);
  Gui::color = gDefaultColor;
  DrawF::DrawSimpleTexture(PubF::Texbox_close_2[BoxLook::green], x_ + 1235, 25);
  DrawF::Draw_Line(Divider::level, int(x_) + 10, 140, 280, {1, 1, 1, 0.8f});
  ButChatClose = DrawF::touchable({0, 0, 1280, 70});
  ButChatClose2 = DrawF::touchable({0, 660, 1280, 60});
}

void ChatWindow::draw_heading() const {
  const auto draw_count = [&](float left) {
    draw_text(CStr(SideList::head_count()), x_ + left, 95, 80, 36, {.size = 1.1f, .fit = true});
  };
  if (shows_group()) {
    DrawF::DrawSimpleTexture(Texbtn_organization, x_ + 5, 85, 60, 50);
    draw_count(65);
    draw_text(TxtF::Group_Chat, x_ + 110, 95, 170, 36, {.color = Colors::yellow, .align = Align::right, .fit = true});
    return;
  }
  DrawF::DrawSimpleTexture(Texchat_room_machine_public, x_ + 10, 15);
  draw_text(CStr(gUserRoomNo), x_ + 112, 23, 300, 43, {.size = 1.2f});
  if (gSeletChatType == Tab::room) {
    DrawF::DrawSimpleTexture(TexPT_User_icon, x_ + 20, 95);
    draw_count(60);
  } else {
    DrawF::DrawSimpleTexture(TexPT_icon_friend, x_ + 20, 95, 38, 32);
    draw_count(72);
  }
}

// Three places, one for each tab. That of the open tab leads to its panel.
void ChatWindow::draw_tab_buttons() {
  const auto draw = [&](Button& button, Texture picture, float left) {
    draw_tab(button, picture, {x_ + left, 592, 80.f, 55.f});
  };
  gSeletChatType == Tab::room ? draw(ButRecordRacCount, Texbtn_history_cup, 15)
                              : draw(ButChatRoom, Texbtn_chat_room, 15);
  gSeletChatType == Tab::friends ? draw(ButFriendRequest, Texbtn_friend_add_request, 110)
                                 : draw(ButFriend, Texbtn_friend, 110);
  if (!shows_group()) draw(ButGroup, Texbtn_organization, 205);
  // Fetching the friends clears the news, but those who ask still wait behind this button.
  const int asking = gSeletChatType == Tab::friends ? int(FriendF::gRequesters.size()) : 0;
  DrawF::DrawQty(std::max(gFriendRequest, asking), int(x_) + 110, 634);
}

void ChatWindow::draw_row_choice() {
  const auto draw = [&](Button& button, Texture picture, float left, bool chosen) {
    draw_tab(button, picture, {x_ + left, 92, 52, 38}, {.lit = chosen});
  };
  draw(ButMailOn, Texbtn_mail, 158, gShowMailOn);
  draw(ButMailOff, gSeletChatType == Tab::room ? Texbtn_friend_add_chat : Texbtn_friend_reduce_chat, 228, !gShowMailOn);
}

void ChatWindow::draw_input_line() {
  BoxF::Draw_NewBox(Color{0, 0, 0, 0.6f}, x_ + 316, 592, 728, 55, false);
  draw_button(ButChatSend, Texbtn_msg_send, {x_ + 1053, 592});
  if (!shown_channel().bubbles.empty()) draw_button(ButChatDelete, Texbtn_delete, {x_ + 1203, 594, 60.f, 49.f});
  if (gInputInterval > 0) {
    draw_text(TxtF::Chat_AllowSpeak1 + CStr(to_int(std::ceil(gInputInterval / 1000))) + TxtF::Chat_AllowSpeak2,
              x_ + 330, 597, 700, 45, {.size = 0.9f, .color = Colors::grey});
  } else if (!shows_panel()) {
    gInputText = DrawF::InputText(gInputText, int(x_) + 320, 597, 700, 45, 1, 100, gDefaultColor, Align::left, false);
  }
}

void ChatWindow::MouseUp() {
  if (requests_.is_open) return requests_.take_tap();
  if (ranking_.is_open()) return void(ranking_.take_tap());
  if (ButChatClose.clicked(SoundF::AudClose) || ButChatClose2.clicked(SoundF::AudClose)) return close();
  if (tap_tab_buttons()) return;
  if (const auto trainer = side_list_.clicked()) return approach(*trainer);
  if (messages_.ButGotoBottom.clicked(SoundF::AudCoin)) return move_to_end(shown_channel());
  if (can_talk() && !without_outer_blanks(gInputText).empty() && gInputInterval == 0 &&
      ButChatSend.clicked(SoundF::AudCoin))
    return start_request(shows_group() ? RequestCode("MSG7") : RequestCode("MSG1"));
  if (ButChatDelete.clicked(SoundF::AudCoin))
    ask(TxtF::getMsg("Chat_DeleteMsg"), BoxMode::confirm, {.confirmed = delete_messages});
}

bool ChatWindow::tap_tab_buttons() {
  const auto clicked = [](const Button& button) { return button.clicked(SoundF::AudClose); };
  if (clicked(ButMailOn))
    gShowMailOn = true;
  else if (clicked(ButMailOff))
    gShowMailOn = false;
  else if (clicked(ButGroup))
    gGRPID >= 1 ? show_group() : look_for_group();
  else if (clicked(ButChatRoom))
    gSeletChatType = Tab::room;
  else if (clicked(ButFriend))
    FriendF::Prepare_FriendList();
  else if (clicked(ButRecordRacCount))
    ranking_.open();
  else if (clicked(ButFriendRequest))
    requests_.is_open = true;
  else
    return false;
  return true;
}

void ChatWindow::approach(const social::Trainer& trainer) {
  if (gShowMailOn || shows_group()) return MsgBoxF::Start_InputBox(Input::mail, CStr(trainer.id), trainer.name, "");
  if (gSeletChatType == Tab::friends)
    return ask(TxtF::getMsg("Friend_Delete", trainer.name), BoxMode::confirm,
               {.confirmed = [id = trainer.id] { FriendF::remove_friend(id); }});
  FriendF::gAddFriend_UserID = CStr(trainer.id);
  ask(TxtF::getMsg("RaceResult_AddFriend", trainer.name), BoxMode::confirm,
      {.confirmed = FriendF::Prepare_FriendRequest});
}

}  // namespace

std::unique_ptr<Popup> ChatF::make_popup() { return std::make_unique<ChatWindow>(); }

void ChatF::Start_Chat(bool lisGroup) {
  if (std::exchange(gUserOldGroupID, gGRPID) != gGRPID) group_channel().first_load = true;
  if (gGRPID == 0) gSeletChatType = Tab::room;
  if (std::exchange(gUserOldRoomNo, gUserRoomNo) != gUserRoomNo) {
    room_channel().first_load = true;
    gRoomUsers.clear();
    gRoomUsers_Fresh = false;
  }
  if (gGRPID >= 1 && (lisGroup || shows_group())) show_group();
  open_popup(gShowChat);
}
