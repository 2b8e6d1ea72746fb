#include "social/side_list.h"

#include <algorithm>

#include "core/text.h"
#include "rules/group_members.h"
#include "social/chat.h"
#include "social/friends.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace UserGroupF;
using social::Trainer;

namespace ChatF {
namespace {

int rows() {
  if (shows_group()) return member_count();
  return int(gSeletChatType == Tab::room ? gRoomUsers.size() : FriendF::gFriend.size());
}

const Trainer& trainer_at(int place) {
  return gSeletChatType == Tab::room ? gRoomUsers.at(place - 1)
                                     : FriendF::gFriend.at(FriendF::gFriend_SortNo.at(place - 1));
}

std::int64_t id_at(int place) {
  return shows_group() ? gGroupMember_UserID[gGroupMember_SortNo[place]] : trainer_at(place).id;
}

void draw_name(std::string_view name, float top, float width) { draw_text(name, 5, top + 2, width, 40, {.fit = true}); }

void draw_lamp(bool on, float left, float top) {
  DrawF::DrawSimpleTexture(on ? Texdot_green : Texdot_red, left, top, 26, 26);
}

// The two greatest of his three kinds of honours. What would run into `right` is narrowed.
void draw_honours(const Trainer& trainer, float top, float step, float right) {
  const auto draw_figure = [&](std::int64_t figure, float left, float width) {
    draw_text(CStr(figure), left, top + 32, std::min(width, right - left), 45, {.color = {1, 1, 0, 1}, .fit = true});
  };
  const auto draw_wins = [&](bool international, std::int64_t wins, float left) {
    Draw_ShortClass(international, RaceClass::g1, int(left), int(top) + 43, 45, 32);
    draw_figure(wins, left + 40, step - 45);
  };
  const bool has_cup = trainer.region_top_trainer != 0, has_international = trainer.international != 0;
  if (has_cup) {
    DrawF::DrawSimpleTexture(Texicon_cup_player_silver, 0, top + 39, 40, 32);
    draw_figure(trainer.region_top_trainer, 40, 42);
  }
  const float left = has_cup ? 85 : 5;
  if (has_international) draw_wins(true, trainer.international, left);
  if (trainer.g1 != 0 && !(has_cup && has_international))
    draw_wins(false, trainer.g1, has_international ? left + step : left);
}

Color color_of(int position) {
  switch (position) {
    case Position::leader: return Colors::yellow;
    case Position::sub_leader: return {0.7f, 0.7f, 1, 1};
    case Position::senior: return {0, 0.7f, 0, 1};
    default: return {0.6f, 0.6f, 0.6f, 1};
  }
}

}  // namespace

int SideList::head_count() { return gSeletChatType == Tab::friends ? std::max(rows() - 1, 0) : rows(); }

void SideList::draw(float x) {
  list_.area = {x + 15, 142, 285, 438};
  const auto draw_row = [&](int place, float top) {
    list_.holds(top, id_at(place));
    switch (gSeletChatType) {
      case Tab::room: draw_user(place, top); break;
      case Tab::friends: draw_friend(place, top); break;
      case Tab::group: draw_member(place, top); break;
    }
    DrawF::Draw_Line(Divider::level, 0, int(top) + 70, 270, {0.7f, 0.7f, 0.9f, 0.7f});
  };
  const bool is_known = gSeletChatType == Tab::room && gRoomUsers_Fresh;  // the others are never without the player
  list_.draw(rows(), draw_row, is_known ? TxtF::List_Empty : TxtF::Label());
}

void SideList::draw_user(int place, float top) {
  const Trainer& user = trainer_at(place);
  draw_name(user.name, top, 218);
  if (user.id != gUserID) draw_row_button(place, top);
  draw_honours(user, top, 110, 270);
}

void SideList::draw_friend(int place, float top) {
  const Trainer& one = trainer_at(place);
  const bool is_player = one.id == gUserID;
  draw_name(one.name, top, 182);
  draw_lamp(one.online || is_player, 190, top + 10);
  if (!is_player) draw_row_button(place, top);
  draw_honours(one, top, 95, 180);
  draw_room_tag(is_player ? gUserRoomNo : one.room, 190, top + 42);
}

void SideList::draw_member(int place, float top) {
  const int row = gGroupMember_SortNo[place], position = gGroupMember_Position[row];
  const bool is_player = gGroupMember_UserID[row] == gUserID;
  draw_name(gGroupMember_UserName[row], top, 218);
  draw_lamp(gGroupMember_Online[row] == 1 || is_player, 240, top + 40);
  if (!is_player) draw_row_button(place, top);
  draw_text(TxtF::Group_Grade[position], 5, top + 32, 230, 45, {.size = 0.9f, .color = color_of(position)});
}

void SideList::draw_row_button(int place, float top) {
  Button& button = ButRow[place];
  const Texture friendship = gSeletChatType == Tab::room ? Texicon_friend_add : Texicon_friend_reduce;
  if (gShowMailOn || shows_group())
    draw_button(button, TexPT_icon_email, {228, top + 10, 36.f, 28.f});
  else
    draw_button(button, friendship, {230, top + 9, 32.f, 28.f});
}

std::optional<Trainer> SideList::clicked() const {
  const auto place = ButRow.clicked(SoundF::AudClick);
  if (!place) return {};
  if (!shows_group()) return trainer_at(*place);
  const int row = gGroupMember_SortNo[*place];
  return Trainer{.id = gGroupMember_UserID[row], .name = gGroupMember_UserName[row]};
}

}  // namespace ChatF
