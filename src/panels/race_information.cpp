#include "panels/race_information.h"

#include "core/text.h"
#include "race/calendar/forecast.h"
#include "race/calendar/race_rules.h"
#include "state/championships.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/race_panel.h"

using namespace PubF;
using namespace RaceF;

namespace {

constexpr Color light{0.9f, 0.9f, 0.9f, 1};

void draw_skills(RaceNo race, int left, int top) {
  constexpr int most = 7;
  const std::string codes =
      Left(gRaceHorseSkill[gUserRegion][race.slot] + forecast_of(race.count, race.slot).skills, most);
  const int step = codes.size() < most ? 55 : 49;  // seven would reach into the next column
  for (int i = 0; const char code : codes) {
    const int skill = code >= 'A' && code <= 'C' ? code - 'A' + 10 : code >= '1' && code <= '9' ? code - '0' : 0;
    if (skill != 0) DrawF::Draw_Skill(skill, left + 5 + step * i, top + 3, 50, 50, false);
    ++i;
  }
}

// Those of the trainer above those of the horse, for the first six places
void draw_points(int slot, int left, int top) {
  if (gRaceInt[gUserRegion][slot] == 1) {
    draw_text(TxtF::ChampInt_NotPoint, left + 15, top + 2, 330, 54, {.size = 0.95f, .fit = true});
    return;
  }
  for (const int type : {PointsTable::of_trainers, PointsTable::of_horses}) {
    const int line = top + 2 + 26 * (type - 1);
    DrawF::DrawSimpleTexture(type == PointsTable::of_trainers ? Texicon_user_small : Texicon_horse_small, left + 15,
                             line, 30, 26);
    for (int place = 1; place <= 6; ++place) {
      const int earned =
          getChampAddPoint(type, gRaceClass[gUserRegion][slot], 0, gRaceLocal[gUserRegion][slot], place, -1);
      const int at = left + 55 + 48 * (place - 1);
      draw_text(CStr(earned), at, line, 48, 26, {.size = 0.85f, .align = Align::centre});
      if (place > 1)
        draw_text("-", at - 10, line, 20, 26,
                  {.size = 0.85f, .color = {0.6f, 0.6f, 0.6f, 0.9f}, .align = Align::centre});
    }
  }
}

}  // namespace

std::string race_information_title(int view) {
  switch (view) {
    case RaceInformation::course: return TxtF::Race_Racecourse + "/" + TxtF::Race_Distance;
    case RaceInformation::conditions: return TxtF::RaceList_RaceCondition;
    case RaceInformation::skills: return TxtF::RaceList_HorseSkill;
    case RaceInformation::points: return TxtF::RaceList_ChampAddPoint;
    default: return "";
  }
}

bool draw_race_information(int view, RaceNo race, int left, int top) {
  if (view == RaceInformation::conditions) DrawRaceCondition(left, top, gUserRegion, race.slot, light);
  if (view == RaceInformation::skills) draw_skills(race, left, top);
  if (view == RaceInformation::points) draw_points(race.slot, left, top);
  if (view != RaceInformation::course) return false;
  const Forecast forecast = forecast_of(race.count, race.slot);
  return !DrawRaceInfo(left, top, gUserRegion, race.count, race.slot, forecast.weather, light);
}
