// What grows about the racecourses.
#pragma once
#include "content/models/trees.h"

Model make_course_tree(Tree kind, glm::vec3 leaves, float scale);  // in leaf or blossom of any colour
Model make_palm();
Model make_topiary();
// Plants in flower, along x about the origin and 2 m deep.
Model make_flower_bed(const std::string& picture, float length, float height, float apart, std::uint32_t seed);
