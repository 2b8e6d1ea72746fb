#include "groups/member_list.h"

#include <algorithm>
#include <utility>

#include "groups/group.h"
#include "groups/member_actions.h"
#include "groups/member_figures.h"
#include "state/identity.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace UserGroupF {
namespace {

enum { position, name, silks, figures };  // the columns

int color_of(int member_position) {
  switch (member_position) {
    case Position::leader: return RowColor::orange;
    case Position::sub_leader: return RowColor::blue;
    case Position::senior: return RowColor::green;
    default: return RowColor::dark;
  }
}

void write_to(int row) {
  gSelectGroupMember = row;
  ask_for_text(Input::mail, {CStr(gGroupMember_UserID[row]), gGroupMember_UserName[row]}, {});
}

}  // namespace

void MemberList::PrepareShirtTexture() {
  if (std::exchange(gGroupMember_ReloadTex, false)) TexMemberShirt.clear();
  const int row = int(TexMemberShirt.size()) + 1;
  if (row > member_count()) return;
  const bool is_player = gGroupMember_UserID[row] == gUserID;  // his may be newer than the list
  const Silks worn = is_player ? own_silks() : gGroupMember_Details[row].silks;
  TexMemberShirt.push_back(small_shirt(Prepare_UserShirtTexture(worn)));
}

void MemberList::draw() {
  draw_dialog(ButMemberListClose, 1280, 700, TxtF::Group_Member);
  draw_heading();
  list_.draw(
      member_count(), [&](int place, float top) { draw_row(gGroupMember_SortNo[place], int(top)); },
      TxtF::List_NotLoaded);  // a group is never without its leader

  constexpr int left = 980, top = 57;
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 1}, left, top - 2, 300, 655, false);
  if (gSelectGroupMember < 1 || gSelectGroupMember > member_count()) return;
  shown_figures().draw_beside(gGroupMember_Details[gSelectGroupMember], left, top);
  draw_actions(gSelectGroupMember, left + 17, top + 590);
}

void MemberList::draw_heading() {
  ClearHeaderArr();
  SetHeaderArr(TxtF::Group_MemberGrade, 120);
  SetHeaderArr(TxtF::User_Name, 300);
  SetHeaderArr("", 64);
  SetHeaderArr("", 480);
  Draw_New_Bar_Heading(10, 62);
  draw_heading_buttons(ButPrevious, ButNext, shown_figures().title, {10 + gHeaderLeft[figures], 67, 480});
}

void MemberList::draw_row(int row, int top) {
  const MemberDetails& member = gGroupMember_Details[row];
  const bool is_player = gGroupMember_UserID[row] == gUserID;
  Draw_New_Bar_Detail(color_of(gGroupMember_Position[row]), false, row == gSelectGroupMember, 0, top);
  draw_count_cell(TxtF::Group_Grade[gGroupMember_Position[row]], position, top, 0.9f, gDefaultWhite);
  draw_flag_cell(member.region, name, top);
  if (is_player)
    draw_name_cell(gGroupMember_UserName[row], name, top, {0.7f, 1, 0.7f, 1}, name_flag_room);
  else
    draw_name_cell(gGroupMember_UserName[row], name, top, gDefaultWhite, 120);
  draw_shirt(row, top);
  shown_figures().draw_in_row(member, gHeaderLeft[figures], top);
  if (is_player) return;
  Button& mail = ButGroupMember_Mail[row];
  draw_button(mail, TexPT_icon_email, {gHeaderLeft[silks] - 122, top + 27, 36, 28});
}

void MemberList::draw_shirt(int row, int top) const {
  if (gGroupMember_ReloadTex || row > int(TexMemberShirt.size())) return;
  const int left = gHeaderLeft[silks], width = gHeaderWidth[silks];
  DrawSingleColorBar(left + 2, top, width - 4, bar_height, {0.5f, 0.5f, 0.8f, 0.5f});
  DrawF::DrawSimpleTexture(TexMemberShirt[row - 1], left + (width - bar_height) / 2, top, bar_height, bar_height);
}

void MemberList::draw_actions(int row, int left, int bottom) {
  const auto is_offered = [&](const MemberAction& action) { return action.is_offered_for(row); };
  const int pitch = std::ranges::count_if(member_actions, is_offered) > 3 ? 50 : 60;  // four would cover the figures
  for (int number = 0, top = bottom; number < std::ssize(member_actions); ++number) {
    const MemberAction& action = member_actions[number];
    if (!is_offered(action)) continue;
    Button& button = ButAction[number];
    draw_text_button(button, action.caption, {left, top, 260}, {.color = action.color});
    top -= pitch;
  }
}

void MemberList::take_tap() {
  if (ButMemberListClose.clicked(SoundF::AudSelect)) return show_first_view();
  if (ButPrevious.clicked(SoundF::AudClick)) return step_figures(-1);
  if (ButNext.clicked(SoundF::AudClick)) return step_figures(1);
  if (const auto action = ButAction.clicked(SoundF::AudSelect))
    return member_actions[*action].begin(gSelectGroupMember);
  if (const auto row = ButGroupMember_Mail.clicked(SoundF::AudSelect)) return write_to(*row);
  if (const auto place = list_.tapped(SoundF::AudClose)) gSelectGroupMember = gGroupMember_SortNo[*place];
}

}  // namespace UserGroupF
