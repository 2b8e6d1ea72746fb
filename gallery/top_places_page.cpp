// The rankings that no screen of the game opens, with made-up rows. A tap on the title shows the next.
#include <string>
#include <vector>

#include "engine/gui/gui.h"
#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "ranking/panel.h"
#include "ranking/views.h"
#include "state/identity.h"
#include "ui/toolkit.h"

using ranking::Kind;

namespace {

struct Sheet {
  const TxtF::Label& title;
  Kind kind;
  int page = 0;  // of the champion horses
};
constexpr Sheet sheets[] = {
    {TxtF::Record_User_TopTrainer, Kind::UserTopTrainer},
    {TxtF::Record_User_TopTrainerCur, Kind::UserTopTrainerCur},
    {TxtF::Record_User_TopTrainerPrev, Kind::UserTopTrainerPrev},
    {TxtF::Record_User_NoofTopTrainer, Kind::UserNoofTopTrainer},
    {TxtF::Record_Horse_TopofHorse, Kind::HorseTopHorse},
    {TxtF::Record_Horse_TopofHorseCur, Kind::HorseTopHorseCur},
    {TxtF::Record_Horse_TopofHorsePrev, Kind::HorseTopHorsePrev},
    {TxtF::Record_Horse_NoofTopHorse, Kind::HorseNoofTopHorse},
    {TxtF::Record_Group_TopofGroup, Kind::GroupTopGroup},
    {TxtF::Record_Group_TopofGroupCur, Kind::GroupTopGroupCur},
    {TxtF::Record_Group_TopofGroupPrev, Kind::GroupTopGroupPrev},
    {TxtF::Record_CurBet, Kind::CurBet},
    {TxtF::Record_Horse_Champ, Kind::HorseChamp, 1},
    {TxtF::Record_Horse_Champ, Kind::HorseChamp, 2},
    {TxtF::Record_Horse_Champ, Kind::HorseChamp, 3},
    {TxtF::Record_Horse_Champ, Kind::HorseChamp, 4},
    {TxtF::Record_Horse_ChampHistory, Kind::HorseChampHistory, 1},
    {TxtF::Record_Horse_ChampHistory, Kind::HorseChampHistory, 2},
    {TxtF::Record_Horse_ChampHistory, Kind::HorseChampHistory, 3},
};

void make_up(ranking::Standings& list, bool goes_on) {
  constexpr int own = 3;
  const int rows = goes_on ? 6 : 30;
  list.cursor = goes_on ? rows + 1 : 0;
  for (int rank = 1; rank <= rows; ++rank) {
    const int left = 31 - rank;
    ranking::Row row{.rank = rank, .user = PubF::gUserID + rank - own};
    row.user_name = rank == own ? "Me 我" : "Trainer " + std::to_string(rank * 37 % 101);
    row.horse_name = "Golden Arrow " + std::to_string(rank);
    row.group_name = "Harbour Lights " + std::to_string(rank);
    row.points = 40 * left;
    row.current_points = row.g3 = row.lost = 3 * left;
    row.g2 = row.first = row.second = 2 * left;
    row.g1 = row.third = row.fourth = left;
    row.international = row.titles = left / 2;
    row.jackpot = rank <= 3 ? 6000 / rank : 0;
    list.rows.push_back(row);
  }
}

}  // namespace

void draw_top_places_page() {
  static ranking::Panel panel;
  static Button ButNext;
  static std::size_t shown = 0;
  load_toolkit();
  Touch::begin_pass();
  DrawF::Draw_BG();
  const Sheet& sheet = sheets[shown];
  ranking::Standings& list = ranking::standings({sheet.kind});
  if (list.rows.empty()) make_up(list, sheet.kind == Kind::HorseChamp);

  draw_text_button(ButNext, sheet.title, {220, 50, 700}, {.ground = Ground::green});
  panel.show({sheet.kind});
  Gui::begin_group(PubF::ARect(140, 0, 1140, 720));  // beside the list of the pages
  if (sheet.page == 0)
    panel.draw();
  else
    panel.draw_as(ranking::views::champion_horses(sheet.page, sheet.kind == Kind::HorseChampHistory));
  Gui::end_group();

  Touch::read();
  if (ButNext.clicked()) shown = (shown + 1) % std::size(sheets);
}
