#include "groups/applicants.h"

#include "groups/requests.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace UserGroupF {
namespace {

enum { name, international, g1, g2, accept, refuse };  // the columns

void draw_answer(Button& button, int type, int column, int top) {
  draw_item_button(button, type, {gHeaderLeft[column] + 5, top + 1, gHeaderWidth[column] - 10});
}

}  // namespace

void Applicants::draw() {
  draw_dialog(ButRequestListClose, 980, 500, TxtF::Group_RequestTrainer);
  ClearHeaderArr();
  SetHeaderArr(TxtF::User_Name, 400);
  for (const WinBadge& badge : {international_badge, g1_badge, g2_badge}) SetHeaderArr(badge, 120);
  SetHeaderArr(TxtF::Friend_ConfirmInvite, 100);
  SetHeaderArr(TxtF::Friend_RejectInvite, 100);
  Draw_New_Bar_Heading(160, 162);
  list_.draw(int(gGroupRequest.size()), [&](int row, float top) { draw_row(row, int(top)); });
}

void Applicants::draw_row(int row, int top) {
  const Applicant& applicant = gGroupRequest.at(row - 1);
  list_.holds(top, applicant.id);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top);
  draw_flag_cell(applicant.region, name, top);
  draw_name_cell(applicant.name, name, top, Colors::white, name_flag_room);
  draw_count_cell(CStr(applicant.international), international, top, 1.3f, Colors::yellow);
  draw_count_cell(CStr(applicant.g1), g1, top, 1.2f, gDefaultWhite);
  draw_count_cell(CStr(applicant.g2), g2, top, 1.2f, gDefaultWhite);
  draw_answer(ButGroupRequest_Accept[row], ItemType::yes, accept, top);
  draw_answer(ButGroupRequest_Delete[row], ItemType::no, refuse, top);
}

void Applicants::take_tap() {
  if (ButRequestListClose.clicked(SoundF::AudClose)) return show_first_view();
  if (const auto row = ButGroupRequest_Accept.clicked(SoundF::AudSelect))
    return PrepareRequestAccept(gGroupRequest.at(*row - 1).id);
  if (const auto row = ButGroupRequest_Delete.clicked(SoundF::AudSelect))
    PrepareRequestDelete(gGroupRequest.at(*row - 1).id);
}

}  // namespace UserGroupF
