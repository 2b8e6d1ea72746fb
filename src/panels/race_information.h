// The column of a list of races that tells, by the player's choice, one of four things. Its cells are 350 x 56.
#pragma once
#include <string>

#include "panels/race_cells.h"

namespace RaceInformation {
enum : int { course = 1, conditions, skills, points };
}

std::string race_information_title(int view);

// Of a race of the player's region. True if it leaves the place of the weather free, because he may not know it yet.
bool draw_race_information(int view, RaceNo race, int left, int top);
