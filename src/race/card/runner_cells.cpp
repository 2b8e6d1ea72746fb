#include "race/card/runner_cells.h"

#include <cstdint>

#include "core/text.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_card.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/player_panel.h"
#include "ui/widgets/rule_pictures.h"

using namespace PubF;
using namespace RaceF;

namespace {

constexpr int height = RunnerCell::height, icon = 48;

namespace Cup {
enum : int { champion_g1 = 1, world_horse = 3, top_trainer, top_horse, world_trainer = 8, group_g1, top_group };
}
struct Trophy {
  int cup;
  std::int64_t count;
};

// Gives back where the next one stands.
int draw_trophy(Trophy trophy, int left, int top) {
  return trophy.count == 0 ? left : DrawUserCup(trophy.cup, static_cast<int>(trophy.count), left, top + 3);
}

void draw_best_trophy(const RunnerCell& cell, Trophy greater, Trophy lesser) {
  draw_trophy(greater.count != 0 ? greater : lesser, cell.left + cell.width - 60, cell.top);
}

// The tipster writes a few words in Hong Kong, a figure in Japan, and a place everywhere else.
void draw_prediction(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  const bool in_words = gUserRegion == 1 && Language::is_chinese(gLang);
  const bool as_figure = gUserRegion == 3 && gLang == Language::japanese;
  const int comment = gRAC_HOR_CommentNo[runner], place = gRAC_HOR_PredNo[runner];
  DrawF::DrawSimpleTexture(getConditionTex(gRAC_HOR_Condition[runner]), left + (in_words ? 10 : 30), top + 8, 40, 40);
  if (in_words) {
    if (comment > 0 && comment < TxtF::Race_Comment.size())
      draw_text(TxtF::Race_Comment[comment], left + 60, top, 130, height, {.align = Align::centre, .fit = true});
  } else if (as_figure) {
    draw_text(CStr(place), left + 90, top, 40, height, {.size = 1.2f, .align = Align::right});
    draw_text(TxtF::Race_Pred, left + 134, top + 2, 60, height, {.size = 0.8f});
  } else if (place > 0 && place < Texletter.size()) {
    DrawF::DrawSimpleTexture(Texletter[place], left + 115, top + 13, 40, 28);
  }
}

void draw_skills(const RunnerCell& cell) {
  DrawRaceHorseSkill(cell.left + 1, cell.top + 4, icon, icon, gRAC_HOR_SkillList[cell.runner]);
}

void draw_weights(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  DrawRaceWTWeight(left, top, width, height, gRAC_HOR_WT[runner], gRAC_HOR_Weight[runner]);
}

void draw_training(const RunnerCell& cell) {
  DrawHorseTrain(cell.left, cell.top + 4, icon, icon, Left(gRAC_HOR_TrainList[cell.runner], 5));
}

void draw_parents(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  DrawFatherMother(left, top, width, height, gRAC_HOR_Father[runner], gRAC_HOR_Mother[runner]);
}

void draw_owner(const RunnerCell& cell) {
  const int runner = cell.runner;
  draw_owner_cell(cell);
  draw_best_trophy(cell, {Cup::world_trainer, gRAC_USR_NoofWorldTrainer[runner]},
                   {Cup::top_trainer, gRAC_USR_NoofTopTrainer[runner]});
}

void draw_group(const RunnerCell& cell) {
  const int runner = cell.runner;
  draw_group_cell(cell);
  draw_best_trophy(cell, {Cup::group_g1, gRAC_GRP_TopCup6[runner]}, {Cup::top_group, gRAC_GRP_NoofTopGroup[runner]});
}

void draw_results(const RunnerCell& cell) {
  DrawRaceLastTenRecord(cell.left + 2, cell.top, gRAC_HOR_ResultList[cell.runner]);
}

// The horse's, then the owner's
void draw_achievements(const RunnerCell& cell) {
  const int runner = cell.runner;
  int left = draw_trophy({Cup::world_horse, gRAC_HOR_WorldTopHorse[runner]}, cell.left, cell.top);
  left = draw_trophy({Cup::top_horse, gRAC_HOR_TopHorse[runner]}, left, cell.top) + 20;
  left = draw_trophy({Cup::world_trainer, gRAC_USR_NoofWorldTrainer[runner]}, left, cell.top);
  left = draw_trophy({Cup::top_trainer, gRAC_USR_NoofTopTrainer[runner]}, left, cell.top);
  draw_trophy({Cup::champion_g1, gRAC_USR_NoofChampG1[runner]}, left, cell.top);
}

constexpr CellKind of_form[] = {
    {TxtF::Race_Fit, draw_prediction}, {TxtF::Race_HorsSkill, draw_skills}, {TxtF::Race_HorseWeight, draw_weights}};
constexpr CellKind of_stable[] = {
    {TxtF::Race_JockeyName, draw_jockey_cell}, {TxtF::Race_TrainEat, draw_training}, {TxtF::Breed_FM, draw_parents}};
constexpr CellKind of_owner[] = {{TxtF::Race_UserName, draw_owner},
                                 {TxtF::Race_GroupName, draw_group},
                                 {TxtF::Race_ResultList, draw_results},
                                 {TxtF::Race_AllChamp, draw_achievements}};

}  // namespace

const std::span<const CellKind> form_cells = of_form, stable_cells = of_stable, owner_cells = of_owner;

void draw_horse_cell(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  const bool is_international = RaceCardF::gCur_RaceInt == 1;
  if (is_international) draw_name_flag(gRAC_HOR_Region[runner], left + width - 60, top);
  DrawHorseInfo(left, top, width, height, Colors::clear, gRAC_HOR_Name[runner], gRAC_HOR_ChangeRunningMethod[runner],
                Left(gRAC_HOR_RunningMethod[runner], 1), gRAC_HOR_Sex[runner], gRAC_HOR_HR[runner],
                gRAC_HOR_Age[runner], gRAC_USR_ID[runner], gUserID, gRAC_RoomNo[runner],
                is_international ? name_flag_room : 0);
}
