// How the racecourses are laid out: the inner rail of every course, from which the markers of a scene follow.
#pragma once
#include <string_view>

#include "state/race_track.h"

std::string_view racecourse_scene(int land);  // where the land lies; "" for a number that is none
CourseMarkers course_markers(std::string_view scene);
