/*
 * Fills a table cell with a runner's jockey, owner or group, using the post number as index into
 * the arrays of the race card.
 */
#include "panels/runner_people.h"

#include "panels/runner_looks.h"
#include "state/jockeys.h"
#include "state/race_card.h"
#include "ui/toolkit.h"
#include "ui/widgets/player_panel.h"

using namespace PubF;
using namespace RaceF;

void draw_jockey_cell(const RunnerCell& cell) {
  // The number indexes the jockey tables, so one outside 1 to gNoofJockey draws nothing.
  if (const int jockey = gRAC_JOC_ID[cell.runner]; jockey >= 1 && jockey <= JockeyF::gNoofJockey)
    DrawJockeyInfo(cell.left, cell.top, cell.width, cell.height, Colors::clear, jockey, JockeyF::gJOCName[jockey],
                   JockeyF::gJOCGrade[jockey]);
}

void draw_owner_cell(const RunnerCell& cell) {
  // The height is static and no part of the binding, so it is read from the cell.
  const auto [runner, left, top, width] = cell;
  DrawUserInfo(left, top, width, cell.height, Colors::clear, runner_shirt(runner), gRAC_USR_Name[runner],
               gRAC_USR_INT[runner], gRAC_USR_G1[runner]);
}

void draw_group_cell(const RunnerCell& cell) {
  const auto [runner, left, top, width] = cell;
  DrawGroupInfo(left, top, width, cell.height, Colors::clear, gRAC_GRP_ID[runner], gRAC_GRP_Name[runner],
                gRAC_GRP_INT[runner], gRAC_GRP_G1[runner], gRAC_GRP_Level[runner]);
}
