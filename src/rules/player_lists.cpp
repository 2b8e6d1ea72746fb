#include "rules/player_lists.h"

#include "state/home.h"
#include "state/horses.h"
#include "state/legends.h"
#include "state/notices.h"
#include "state/ranch.h"

using namespace PubF;

void MainScrF::ClearHorseInfo() {
  gHOR.clear();
  gSelectHorseNo = 0;
  gUpdateFocusHorse = gHaveUpdateStableHorse = true;
  gHorseInfoLastNo = 0;
  gHorseInfoConnected = false;
}

void RanchF::ClearRanchList() {
  gRanch.clear();
  gRanchLines.clear();
  gRanchSelect = 0;
  gRanchListLastNo = 0;
  gRanchListConnected = false;
}

void BreedF::ClearBornHorseList() {
  gBHO.clear();
  gBornHorseListLastNo = 0;
  gBornHorseListConnected = false;
}

void LegHorseF::ClearLegHorseList() {
  gLOR.clear();
  gLegHorseSelect = 0;
  gLegHorseListLastNo = 0;
  gLegHorseListConnected = false;
}
