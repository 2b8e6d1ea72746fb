// What other features call in records/ and ranking/.
#pragma once

namespace RecordF {
// He has run or entered a race, a bet was paid or his group is another: they and his place in them are out of date.
void forget_rankings();
}

namespace PointListF {
void Start_PointList(int lPointListType);
}
