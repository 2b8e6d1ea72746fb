// What a race asks of a horse, and what a finish in it earns.
#pragma once
#include "storage/doors.h"  // getChampAddPoint: the points of a finishing place; -1 runners are not checked

namespace RaceF {

bool CheckRaceDistance(int lHorseNo, int lDistance);      // it suits the horse
int CalHorseWT(int lHorseNo, int lWT, int lClass);        // the weight that the horse carries, in pounds
int getSeriesRound(int lGroup, int lSeries, int lRacNo);  // which of the series' races in a block this one is

}  // namespace RaceF
