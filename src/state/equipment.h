// What is chosen of the selected horse's equipment. Items are numbered in rules/equipment.h.
#pragma once

namespace MainScrF {
inline int gSelectChangeItem = 1;                             // the item whose effect is described
inline int gChangeItem = 0;                                   // the item that I01 raises
inline int gSelectChangeColorItem = 2;                        // the item whose colours are edited, and that I02 changes
inline int gSelectChangeColor1 = 0, gSelectChangeColor2 = 0;  // to these
}  // namespace MainScrF
