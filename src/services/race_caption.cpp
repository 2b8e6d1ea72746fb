#include "services/race_caption.h"

#include "core/text.h"
#include "race/calendar/open_race.h"
#include "race/calendar/race_table.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_card.h"
#include "state/race_run.h"
#include "state/race_table.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace RaceF;
using DrawF::DrawSimpleTexture;

namespace {

void draw_bar(int left, int top) { DrawSimpleTexture(load_picture("bar_caption"), left, top); }

// A medal race is named by its region's flag: its slot says nothing to him.
void draw_race_line(int top) {
  const int slot = RaceCardF::gRaceCardRacNo;
  const bool is_medal_race = RaceCardF::is_medal_race();
  const int region = is_medal_race ? gRaceFCR_Region : gUserRegion;
  const int international = is_medal_race ? 0 : enter_international_race(RaceCardF::gRaceCardCount, slot);
  const bool local = gRaceLocal[region][slot] == 1;
  const Color color = international ? Color{1, 0.7f, 0, 1} : local ? Color{1, 0.6f, 0.6f, 1} : Colors::white;

  draw_bar(-84, top);
  if (is_medal_race)
    DrawFlag(region, 9, top + 6, 38, 28);
  else
    draw_text(CStr(international ? international : slot), 9, top, 38, 40,
              {.size = 1.1f, .color = color, .align = Align::centre});
  Draw_Class(gRaceInt[region][slot], gRaceClass[region][slot], 54, top + 2, 58, 38);
  if (international) DrawFlag(gRIN_Region[international], 146, top + 6, 38, 28);
  const int left = international ? 201 : 146;
  draw_text(gRaceDesc[region][slot], left, top + 1, 486 - left, 40, {.size = 0.95f, .color = color, .fit = true});
}

void draw_name(std::string_view name, int top) {
  draw_bar(-224, top);
  draw_text(name, 65, top, 290, 40, {.fit = true});
}

void draw_horse(int runner, int top) {
  draw_name(gRAC_HOR_Name[runner], top);
  DrawSimpleTexture(Texicon_horse_small, 12, top + 2, 36, 36);
}

void draw_owner(int runner, int top) {
  draw_name(gRAC_USR_Name[runner], top);
  DrawSimpleTexture(Texicon_user_small, 12, top + 2, 36, 36);
}

}  // namespace

void draw_replay_caption() {
  const int winner = RunV::gRacRunAIWinner[1];
  draw_race_line(680);
  if (gRAC_USR_ID[winner] == 0 || gRAC_USR_ID[winner] != gUserID) return;
  draw_horse(winner, 630);
  draw_owner(winner, 580);
}

void draw_winner_caption() {
  const int winner = RunV::gRacRunAIWinner[1];
  draw_race_line(0);
  draw_horse(winner, 50);
  draw_name(JockeyF::gJOCName[gRAC_JOC_ID[winner]], 100);
  DrawSimpleTexture(Texicon_jockey, 14, 105, 30, 32);
  if (gRAC_USR_ID[winner] != 0) draw_owner(winner, 150);
}
