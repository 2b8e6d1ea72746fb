#include "groups/information.h"

#include <string>

#include "core/number.h"
#include "groups/cells.h"
#include "groups/requests.h"
#include "net/refusals.h"
#include "ui/base/animated.h"
#include "ui/base/hooks/groups.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace UserGroupF {
namespace {

constexpr Color ground{0.2f, 0.2f, 0.2f, 0.5f};

// These stay as they are from one visit to the next.
bool gGroupHelpShrink = true;  // the button pulses until the help has been opened
bool gShowGroupRecord = false;
DrawF::MoveIn gGroupRecordVector3;

// On a bar below its title strip. kept_free: the room at its end for a flag or a button.
void draw_value(std::string_view value, int left, int top, int width, Color color, int kept_free = 0) {
  BoxF::Draw_NewBar(Colors::field, left, top + 36, width, 44, "", color, Align::left);
  draw_text(value, left + 10, top + 36, width - 20 - kept_free, 44, {.color = color, .fit = true});
}

void draw_fact(std::string_view title, std::string_view value, int top, int kept_free = 0) {
  draw_strip(title, 55, top);
  draw_value(value, 55, top, 300, gDefaultWhite, kept_free);
}

void draw_fund(std::string_view title, std::int64_t amount, int top, Texture icon, const Rect& place) {
  draw_strip(title, 430, top, 250);
  draw_value(CStr(amount), 430, top, 250, Colors::yellow, 45);
  DrawF::DrawSimpleTexture(icon, place.x, place.y, place.width, place.height);
}

void Draw_GroupRecord() {
  constexpr Color line{0.5f, 0.5f, 0.5f, 0.8f};
  constexpr TextLook heading{.color = {0.2f, 0.2f, 0.2f, 0.9f}, .align = Align::centre, .fit = true};
  const DrawF::Tint as_it_was(gDefaultColor);
  const Point corner = gGroupRecordVector3.draw(Texadjust_table_bg, 800, 70);
  const int left = int(corner.x), top = int(corner.y);
  draw_text(TxtF::Group_Record, left, top + 75, 400, 40,
            {.size = 1.2f, .color = {0.2f, 0.2f, 0.2f, 0.8f}, .align = Align::centre});
  DrawF::Draw_Line2(Divider::level, left + 15, top + 115, 370, line);
  DrawF::Draw_Line(Divider::upright, left + 195, top + 165, 350, line);

  draw_text(TxtF::User_WorldRecord, left + 20, top + 120, 170, 40, heading);
  draw_results(gGroupInfo.record, left + 30, top + 165, 126, 100);
  draw_text(TxtF::Group_CurRecord, left + 205, top + 120, 170, 40, heading);
  Draw_ChampPoint(gGroupInfo.season_points, left + 220, top + 165, 142, 38);
  draw_results(gGroupInfo.season, left + 220, top + 165, 126, 100, false);
}

void switch_record() {
  gShowGroupRecord = !gShowGroupRecord;
  gGroupRecordVector3 = {};
}

void show_help() {
  gUserGroupInfo = GroupView::help;
  gGroupHelpShrink = false;
}

void ask_to_leave() {
  if (is_leader() && gGroupInfo.members > 1) return show_message("Group_LeaderQuitMemberFirst");
  ask(is_leader() ? TxtF::getMsg("Group_LeaderQuit") : TxtF::getMsg("Group_MemberQuit"), BoxMode::confirm,
      {.confirmed = PrepareQuitGroup});
}

// The box counts the members: without their list it would tell that the payment costs nothing.
void ask_for_payment() {
  with_members([] { ask_for_text(Input::group_payment, {}, {}); });
}

}  // namespace

void Information::draw() {
  draw_top_row();
  BoxF::Draw_NewBox(ground, 10, 50, 390, 624, false);
  draw_identity();
  draw_membership();
  draw_standing();
  draw_notice();
  draw_funds();
  if (gShowGroupRecord) Draw_GroupRecord();
}

void Information::draw_top_row() {
  draw_top_button(ButGroupHelp, Texbtn_help, 800, {.pulses = gGroupHelpShrink});
  draw_top_button(ButQuitMember, Texbtn_organization_disband, 900);
  draw_top_button(ButGroupRecord, Texbtn_organization_cup, 1000, {.lit = gShowGroupRecord});
  if (!has_a_say()) return;
  draw_top_button(ButRequestList, Texbtn_organization_join_request, 1100);
  if (gGroupInfo.applicants > 0) DrawF::DrawQty(gGroupInfo.applicants, 1152, 28);
}

void Information::draw_identity() {
  draw_fact(TxtF::Group_Name, gGroupInfo.name, 90, 56);
  DrawFlag(gGroupInfo.region, 293, 128, 60, 40);
  draw_fact(TxtF::Group_Leader, gGroupInfo.leader.name, 180);
  draw_fact(TxtF::Group_CreateDate, gGroupInfo.founded, 270);
}

void Information::draw_membership() {
  const bool leads = is_leader();  // he has the switch beside it
  draw_strip(TxtF::Group_Member, 55, 360, leads ? 130 : 180);
  draw_value(CStr(gGroupInfo.members) + "/" + CStr(gGroupInfo.most_members), 55, 360, leads ? 150 : 300,
             Colors::yellow);
  draw_button(ButGroupMember, Texbtn_race_card, {leads ? 150 : 296, 400, 55, 40});
  if (!leads) return;
  draw_strip(TxtF::Group_RequestNew, 235, 360, 120);
  const Texture position = gGroupInfo.recruits == 1 ? Texbtn_setting_on : Texbtn_setting_off;
  draw_button(ButGroupInvite, position, {235, 400, 110, 40});
}

void Information::draw_standing() {
  const std::string rank = gGroupInfo_WorldRank == 0 ? "-" : CStr(gGroupInfo_WorldRank);
  draw_fact(TxtF::Group_WorldRank, TxtF::AllRanking_Rank + " " + TxtF::gCYellow + rank + TxtF::gCDefault, 450, 56);
  draw_button(ButGroupNoofG1, Texbtn_history_cup, {296, 490, 55, 40});

  draw_strip(TxtF::Group_MemberGrade, 55, 540, 130);
  draw_value(TxtF::Group_Grade[gGRPPosition], 55, 540, 170, gDefaultWhite);

  BoxF::Draw_NewBar(Colors::field, 245, 548, 100, 100, "", gDefaultWhite, Align::left);
  draw_text("Lv. " + CStr(gGroupInfo.level), 253, 543, 90, 36, {.size = 0.8f, .color = gDefaultWhite});
  DrawGroupLevel(gGroupInfo.level, 255, 565, 80, 80);
}

void Information::draw_notice() {
  BoxF::Draw_NewBox(ground, 410, 50, 660, 350, false);
  draw_strip(TxtF::Group_PrivateNotice, 430, 60);
  BoxF::Draw_NewBar(Colors::field, 430, 95, 620, 280, "", gDefaultWhite, Align::left);
  draw_text(gGroupInfo.notice, 440, 105, 600, 260,
            {.size = 0.9f, .color = gDefaultWhite, .align = Align::top_left, .wrap = true, .fit = true});
  if (has_a_say()) draw_button(ButPrivateNoticeWrite, TexUG_btn_edit, {610, 60});
}

void Information::draw_funds() {
  BoxF::Draw_NewBox(ground, 410, 405, 660, 270, false);
  draw_fund(TxtF::Group_Gold, gGroupInfo_Gold, 415, Texicon_gold_tag, {625, 458, 45, 30});
  draw_fund(TxtF::Group_Coin, gGroupInfo_Coin, 495, Texicon_diamond, {630, 537, 35, 33});
  draw_fund(TxtF::Group_Credits, gGroupInfo_Credits, 575, Texicon_coin, {630, 615, 35, 35});
  DrawF::DrawSimpleTexture(Texgroup_funds, 830, is_leader() ? 418 : 455);
  if (!is_leader()) return;
  draw_text_button(ButLeaderPaid, TxtF::Group_LeaderPaid, {840, 595, 200},
                   {.ground = Ground::red, .dead = gShowGroupRecord});  // the record lies over it
}

void Information::take_tap() {
  if (ButGroupInvite.clicked(SoundF::AudSelect)) return switch_recruiting();
  if (ButGroupNoofG1.clicked(SoundF::AudClose)) return ranking_.open(ranking::Kind::GroupNoofG1);
  if (ButPrivateNoticeWrite.clicked(SoundF::AudSelect))
    return ask_for_text(Input::group_notice, {gGroupInfo.notice}, {});
  if (ButRequestList.clicked(SoundF::AudSelect)) return PrepareGroupRequestList();
  if (ButGroupHelp.clicked(SoundF::AudSelect)) return show_help();
  if (ButQuitMember.clicked(SoundF::AudSelect)) return ask_to_leave();
  if (ButGroupRecord.clicked(SoundF::AudClick)) return switch_record();
  if (ButGroupMember.clicked(SoundF::AudSelect)) return PrepareMemberList(false);
  if (ButLeaderPaid.clicked(SoundF::AudSelect)) ask_for_payment();
}

}  // namespace UserGroupF
