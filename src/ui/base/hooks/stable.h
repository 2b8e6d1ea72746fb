// What other features call in stable/.
#pragma once

namespace FuncListF {
void Start_FuncList();  // the menu
}
namespace MainScrF {
void PrepareUserEventsValue();  // the missions
void PrepareTraining();
void PrepareItemUpgrade();
void PrepareHorseComment();
}  // namespace MainScrF
namespace SkillLaunchF {
void Start_SkillLaunch(int lDisplayType);
}  // namespace SkillLaunchF
