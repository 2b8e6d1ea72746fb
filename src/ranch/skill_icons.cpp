#include "ranch/skill_icons.h"

#include "core/number.h"
#include "core/text.h"
#include "ui/widgets/badges.h"

void draw_skill_icons(std::string_view skills, int left, int top, int size) {
  for (; skills.size() >= 4; skills.remove_prefix(4)) {
    const int skill = to_int(PubF::Val(skills.substr(0, 2))), level = to_int(PubF::Val(skills.substr(2, 2)));
    if (skill < 1 || skill > 12 || level < 0 || level > 50) continue;
    DrawF::Draw_Skill(skill, level, false, left, top, size, size, false);
    left += skill_icon_step;
  }
}
