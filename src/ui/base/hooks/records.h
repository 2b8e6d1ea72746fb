// What other features call in records/ and ranking/.
#pragma once

namespace RecordF {
void forget_rankings();  // he has run or entered a race: they are out of date, and so is his place in them
}

namespace PointListF {
void Start_PointList(int lPointListType);
}
