// What one player leaves behind must not show up at the next, nor one region's data in another.
#pragma once

namespace LoginScrF {

void ResetAllData();            // the start scene has opened
void ResetData_ChangeRegion();  // another region has taken the player in

}  // namespace LoginScrF
