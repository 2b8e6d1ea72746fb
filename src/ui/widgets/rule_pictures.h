// The pictures that belong to rules: a horse's form, and the jockeys' photos.
#pragma once
#include "engine/pictures/resources.h"

namespace PubF {
Texture getConditionTex(int lCondition);  // the arrow of a condition, 1 (best) to 5
}
namespace JockeyF {
Texture photo(int jockey);  // none below grade 5
}
