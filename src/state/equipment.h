// What is chosen of the selected horse's equipment. Items are numbered in rules/equipment.h.
#pragma once
#include "core/lifetime.h"

namespace MainScrF {
inline int& gSelectChangeItem = of_login(1);       // the item whose effect is described
inline int& gChangeItem = of_login;                // the item that I01 raises
inline int& gSelectChangeColorItem = of_login(2);  // the item whose colours are edited, and that I02 changes
inline int &gSelectChangeColor1 = of_login, &gSelectChangeColor2 = of_login;  // to these
}  // namespace MainScrF
