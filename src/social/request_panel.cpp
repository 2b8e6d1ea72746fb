#include "social/request_panel.h"

#include "social/friends.h"
#include "state/identity.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;
using social::Trainer;

namespace FriendF {
namespace {

struct WinsColumn {
  WinBadge badge;
  std::int64_t Trainer::*wins;
  Color color;
};
constexpr WinsColumn wins_columns[] = {{international_badge, &Trainer::international, Colors::yellow},
                                       {g1_badge, &Trainer::g1, Colors::yellow},
                                       {g2_badge, &Trainer::g2, Colors::white},
                                       {g3_badge, &Trainer::g3, Colors::white}};
constexpr int accept_column = 5;

}  // namespace

void RequestPanel::draw() {
  const BoxPlace box = draw_dialog(ButFriendRequestClose, 960, 600, TxtF::Friend_Title5);
  const int left = int(box.x), top = int(box.y);
  ClearHeaderArr();
  SetHeaderArr(TxtF::Race_UserName, 350);
  for (const WinsColumn& one : wins_columns) SetHeaderArr(one.badge, 110);
  SetHeaderArr("", 150);
  Draw_New_Bar_Heading(left + 10, top + 52);
  list_.area = {box.x + 10, box.y + 107, 950, 475};
  list_.draw(int(gRequesters.size()), [&](int row, float row_top) { draw_row(row, row_top); });
}

void RequestPanel::draw_row(int row, float top) {
  const Trainer& one = gRequesters[row - 1];
  list_.holds(top, one.id);
  for (int column = 0; const WinsColumn& cell : wins_columns)
    SetDetailArr(++column, CStr(one.*cell.wins), 1, cell.color, Align::centre);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, int(top));
  draw_text(one.name, 10, top, 240, 56, {.fit = true});
  draw_room_tag(one.room, 255, top + 29);
  if (one.id == gUserID) return;
  Button &accept = ButFriendRequestAccept[row], &refuse = ButFriendRequestDelete[row];
  draw_text_button(accept, TxtF::Friend_ConfirmInvite, {gHeaderLeft[accept_column] + 5, top + 2, 140},
                   {.color = Color{0, 0.5f, 0, 0.9f}});
  draw_button(refuse, Texicon_friend_reduce, {304, top + 1, 32.f, 28.f});
}

void RequestPanel::take_tap() {
  if (ButFriendRequestClose.clicked(SoundF::AudClose)) is_open = false;
  if (const auto row = ButFriendRequestAccept.clicked(SoundF::AudSelect)) accept_request(gRequesters[*row - 1].id);
  if (const auto row = ButFriendRequestDelete.clicked(SoundF::AudSelect)) {
    const Trainer& one = gRequesters[*row - 1];
    ask(TxtF::getMsg("Friend_RequestDelete", one.name), BoxMode::confirm,
        {.confirmed = [id = one.id] { refuse_request(id); }});
  }
}

}  // namespace FriendF
