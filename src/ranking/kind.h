// The names of all rankings. What each asks, reads, keeps and shows stands in its row of ranking/kinds.inc.
#pragma once

namespace ranking {

enum class Kind {
#define RANKING(name, ...) name,
#define UNFILLED(name, ...) name,
#include "ranking/kinds.inc"
#undef RANKING
#undef UNFILLED
};

}  // namespace ranking
