// All that stands still in a race scene: ground, tracks, rails, poles, lines, posts, the gate, the stands and the
// setting. The parts of the kit are in racecourse/; looks.cpp there tells each racecourse from the others.
#pragma once
#include <span>

#include "content/scenes/racecourse/objects.h"
#include "content/scenes/racecourse/sight_line.h"

// For the race whose track has been measured (MainF::Init_TrackPoint), once in a scene. quality: 1 to 3.
// sun_way: where the light goes; 0 when it casts no shadows.
Racecourse build_racecourse(int quality, std::span<const SightLine> views = {}, glm::vec3 sun_way = glm::vec3(0));
