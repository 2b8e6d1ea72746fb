// What other features call in records/.
#pragma once

namespace PointListF {
void Start_PointList(int lPointListType);
}
