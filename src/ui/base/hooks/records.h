// What other features call in records/ and ranking/.
#pragma once

namespace RecordF {
void forget_rankings();  // he has run or entered a race, or a bet was paid: they and his place in them are out of date
}

namespace PointListF {
void Start_PointList(int lPointListType);
}
