#include "groups/directory.h"

#include "groups/requests.h"
#include "net/refusals.h"
#include "state/career.h"
#include "state/limits.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace UserGroupF {
namespace {

enum { name, leader, level, members, international, g1, request };  // the columns

void PrepareInputGroupName() {
  if (gUserG1 < Limit::founder_g1_wins) return show_message("Group_Create3G1");
  ask_for_text(Input::group_name, {}, [] { PrepareCreate(MsgBoxF::gInputBoxText[1]); });
}

}  // namespace

void Directory::draw() {
  draw_top_button(ButCreate, Texbtn_organization_establish, 1100);
  BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 1260, 624, false);
  ClearHeaderArr();
  SetHeaderArr(TxtF::User_GroupName, 350);
  SetHeaderArr(TxtF::Group_Grade[Position::leader], 250);
  SetHeaderArr("Lv.", 70);
  SetHeaderArr(TxtF::Group_Member, 100);
  SetHeaderArr(international_badge, 140);
  SetHeaderArr(g1_badge, 140);
  SetHeaderArr(TxtF::Group_InviteRequest, 190);
  Draw_New_Bar_Heading(20, 55);
  list_.draw(int(gGroupList.size()), [&](int row, float top) { draw_row(row, int(top)); });
}

void Directory::draw_row(int row, int top) {
  const ListedGroup& group = gGroupList.at(row - 1);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top);
  draw_flag_cell(group.region, name, top);
  draw_name_cell(group.name, name, top, Colors::white, name_flag_room);
  draw_name_cell(group.leader, leader, top);
  DrawGroupLevel(group.level, gHeaderLeft[level] + 4, top - 4, 60, 60);
  draw_count_cell(CStr(group.members) + "/" + CStr(group.most_members), members, top, 1, Colors::yellow);
  draw_count_cell(CStr(group.international), international, top, 1.3f, Colors::yellow);
  draw_count_cell(CStr(group.g1), g1, top, 1.2f, gDefaultWhite);
  Button& button = ButGroupList_Invite[row];
  draw_text_button(button, TxtF::Group_Request, {gHeaderLeft[request] + 10, top + 1, gHeaderWidth[request] - 20},
                   {.color = Color{0, 0.5f, 0, 0.9f}});
}

void Directory::take_tap() {
  if (ButCreate.clicked(SoundF::AudSelect)) return PrepareInputGroupName();
  if (const auto row = ButGroupList_Invite.clicked(SoundF::AudSelect)) PrepareAddRequest(gGroupList.at(*row - 1).id);
}

}  // namespace UserGroupF
