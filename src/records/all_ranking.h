// A box for rankings over any scene. It holds none, and no screen opens it.
#pragma once

namespace AllRankingF {
void Start_AllRanking();
}
