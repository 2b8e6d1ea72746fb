#include "groups/help.h"

#include "groups/cells.h"
#include "groups/group.h"
#include "state/group_levels.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace UserGroupF {
namespace {

void draw_level(int level, int left, int top) {
  BoxF::Draw_NewBar(Colors::field, left, top, 120, 130, "", gDefaultWhite, Align::left);
  draw_text("Lv. " + CStr(level), left, top, 120, 35, {.size = 0.9f, .color = gDefaultWhite, .align = Align::centre});
  DrawGroupLevel(level, left + 10, top + 30, 100, 100);
}

void draw_rewards(const GroupLevel& next, int left, int top) {
  const auto draw = [&](int amount, Texture icon, const Rect& place, int amount_left) {
    if (amount <= 0) return;
    DrawF::DrawSimpleTexture(icon, left, top + place.y, place.width, place.height);
    draw_text("+" + CStr(amount), left + amount_left, top, 300, 30, {.size = 0.9f, .color = Colors::yellow});
    left += 120;
  };
  draw(next.gold, Texicon_gold_tag, {0, 0, 45, 30}, 55);
  draw(next.coin, Texicon_diamond, {0, -3, 35, 33}, 50);
  draw(next.credits, Texicon_coin, {0, -3, 35, 35}, 50);
}

void draw_next_level(int left, int top) {
  using namespace TxtF;
  const GroupLevel next = getGroupNewLevel(gGroupInfo.level);
  const TextLook look{.size = 0.9f, .color = gDefaultWhite, .fit = true};
  DrawF::DrawSimpleTexture(TexPT_status_arrow[3], left + 160, top + 35);
  draw_level(gGroupInfo.level + 1, left + 230, top);
  draw_strip(Group_UpTitle, left + 410, top);
  draw_text(Group_UpCondition + gCYellow + CStr(next.g1_wins) + gCDefault + gCGreen + " GI" + gCDefault, left + 410,
            top + 45, 700, 36, look);
  draw_text(Group_UpMember + " " + CStr(next.members), left + 410, top + 86, 150, 35, look);
  draw_rewards(next, left + 570, top + 86);
}

// Four lines to a column
void draw_rules(auto& rules, int left, int top) {
  const int count = rules.size() - 1, width = count > 4 ? 670 : 1080;
  for (int i = 0; i < count; ++i)
    draw_text(rules[i + 1], left + i / 4 * 690, top + i % 4 * 35, i < 4 ? width : 400, 30,
              {.color = gDefaultWhite, .fit = true});
}

void draw_bonuses(int left, int top) {
  draw_strip(TxtF::Group_Win_Bonus[1], left, top, 300);
  for (int line = 2; const int down : {40, 75, 110, 140})
    draw_text(TxtF::Group_Win_Bonus[line++], left, top + down, 1080, 30,
              {.size = 0.9f, .color = gDefaultWhite, .fit = true});
}

}  // namespace

void Help::draw() {
  const BoxPlace box = draw_dialog(ButGroupHelpClose, 1200, 700, TxtF::Group_Help_Title);
  const int left = int(box.x) + 20, top = int(box.y) + 70;
  draw_level(gGroupInfo.level, left + 20, top);
  if (gGroupInfo.level < top_group_level) draw_next_level(left, top);
  BoxF::Draw_NewBox(BoxLook::brown, left, top + 150, 1160, 450, false);
  draw_positions(left + 40, top + 170);
  draw_bonuses(left + 40, top + 400);
}

void Help::draw_positions(int left, int top) {
  for (int at = left;
       const int position : {Position::leader, Position::sub_leader, Position::senior, Position::member}) {
    Button& button = ButGroupHelp_SelPos[position];
    draw_text_button(
        button, TxtF::Group_Grade[position], {at, top, 150},
        {.color = Color{0, 0, 0.3f, 1}, .ink = Color{0.9f, 0.9f, 0.9f, 1}, .lit = position == lGroup_Help_SelectPos});
    at += 170;
  }
  switch (lGroup_Help_SelectPos) {
    case Position::leader: return draw_rules(TxtF::Group_Rule_Pos9, left, top + 70);
    case Position::sub_leader: return draw_rules(TxtF::Group_Rule_Pos8, left, top + 70);
    case Position::senior: return draw_rules(TxtF::Group_Rule_Pos1, left, top + 70);
    default: return draw_rules(TxtF::Group_Rule_Pos0, left, top + 70);
  }
}

void Help::take_tap() {
  if (ButGroupHelpClose.clicked(SoundF::AudSelect)) return show_first_view();
  if (const auto position = ButGroupHelp_SelPos.clicked(SoundF::AudSelect)) lGroup_Help_SelectPos = *position;
}

}  // namespace UserGroupF
