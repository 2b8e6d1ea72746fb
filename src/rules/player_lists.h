// The long lists of the player's horses. An emptied one comes from the server again, from its first page on.
#pragma once

namespace MainScrF {
void ClearHorseInfo();  // the stable
}
namespace RanchF {
void ClearRanchList();
}
namespace BreedF {
void ClearBornHorseList();
}
namespace LegHorseF {
void ClearLegHorseList();
}
