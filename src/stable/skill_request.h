// H09 raises the selected skill of the selected horse.
#pragma once

namespace MainScrF {
inline constexpr int for_diamonds = 0, for_a_video = 1;
void PrepareSkillUpgrade(int lAdv);
}  // namespace MainScrF
