// Trees and bushes. Materials 1 and 2 wear leaves().
#pragma once
#include "engine/world/model.h"

enum class Tree { oak, lime, poplar, birch, pine, bush };
inline constexpr int tree_kinds = 6;

const Model& tree(Tree kind);
const Model& woods();  // a belt of trees round the origin, 230 m away and more
