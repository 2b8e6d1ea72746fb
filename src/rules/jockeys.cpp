#include "rules/jockeys.h"

#include <algorithm>

#include "core/random.h"
#include "core/text.h"
#include "race/calendar/race_table.h"
#include "rules/jockey_table.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_class.h"
#include "state/race_table.h"

namespace JockeyF {

void getJockeyList() {
  for (const auto& jockey : jockey_table) {
    const int number = jockey.number;
    gJOCRegion[number] = jockey.region;
    gJOCName[number] = jockey.name.in(PubF::gLang);
    gJOCGrade[number] = jockey.grade;
    gJOCRunningMethod1[number] = jockey.running_methods[0];
    gJOCRunningMethod2[number] = jockey.running_methods[1];
    gJOCRunningMethod3[number] = jockey.running_methods[2];
    gJOCRunningMethod4[number] = jockey.running_methods[3];
    gJOCPhoto[number] = jockey.photo;
    gJOCAction[number] = jockey.action;
  }
}

void ClearUserJockeyList() {
  gUJO.clear();
  gUJO_getData = false;
}

int getUserJockeyArrNo(int lJOCID) { return gUJO_JOC_ID.row_of(lJOCID); }

void UpdateUserJockeyList(int lJOCID, int lJockeyFriend, int lRunNo, int lRacNo) {
  int row = getUserJockeyArrNo(lJOCID);
  if (row == 0) {
    row = gUJO.add();
    gUJO_JOC_ID[row] = lJOCID;
  }
  gUJO_Friend[row] = std::clamp(gUJO_Friend[row] + std::clamp(lJockeyFriend, -100, 100), 0, 100);
  ++gUJO_NoofRace[row];
  if (lRunNo != 1) return;
  const int race_class = RaceF::gRaceClass[PubF::gUserRegion][lRacNo];
  if (RaceF::gRaceInt[PubF::gUserRegion][lRacNo] == 1) {
    ++gUJO_INT[row];
  } else if (race_class >= RaceClass::g3 && race_class <= RaceClass::g1) {
    ++(race_class == RaceClass::g1 ? gUJO_G1 : race_class == RaceClass::g2 ? gUJO_G2 : gUJO_G3)[row];
  }
}

std::string RandomName(int lTempRegion) {
  if (lTempRegion != 1 || !Language::is_chinese(PubF::gLang)) return "";
  const auto jockey = [] { return gJOCName[PubF::Rnd_below(gNoofJockey) + 1]; };
  auto name = PubF::Left(jockey(), 1);
  name += PubF::Mid(jockey(), 2, 1);
  name += PubF::Right(jockey(), 1);
  for (int digit = 0; digit < 4; ++digit) name += "123567890"[PubF::Rnd_below(9)];
  return name;
}

}  // namespace JockeyF
