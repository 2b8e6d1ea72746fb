// What follows a login or a change of region, up to the next scene: the region's race list (R09), the player's records
// on this device, his horses (H01), and then home, or back to where the map was opened.
//
// Whoever reads one of these lists tells Flow by the hooks in ui/base/hooks/account.h.
#pragma once
#include "ui/base/hooks/account.h"

namespace Flow {

void enter_region(int region);  // the last thing that the reader of U01 and of U17 does

}  // namespace Flow

namespace NetProcessF {

// Makes this the player's region, reads what the device keeps of it, and once a run deletes what is old.
void UpdateRegionSaveData(int lTempRegion);

}  // namespace NetProcessF
namespace MainScrF {
void PrepareHorseInfo(int lTempRegion);  // asks for the horses, if there can be any, and then for the next scene
}
