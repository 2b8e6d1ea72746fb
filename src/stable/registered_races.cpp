// The coming races in which the player has a horse.
#include <vector>

#include "core/date.h"
#include "panels/race_cells.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "stable/part.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_table.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"
#include "ui/widgets/player_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace {

struct Entry {
  RaceNo race;
  int horse;
};

std::vector<Entry> coming_entries() {
  std::vector<Entry> entries;
  for (int later = 0; later <= races_to_enter; ++later) {
    const RaceNo race = race_from_next(later);
    if (const int horse = RaceF::CheckUserRegister(race.count, race.slot)) entries.push_back({race, horse});
  }
  return entries;
}

void draw_entry(const Entry& entry, int top) {
  const int slot = entry.race.slot, jockey = RaceF::jockey_in(entry.horse, slot);
  RaceF::enter_international_race(entry.race.count, slot);
  set_slot_cell(0, gUserRegion, slot);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top);
  draw_name_cell(1, top, gUserRegion, slot);
  draw_text(gHORName[entry.horse], gHeaderLeft[2] + 8, top, gHeaderWidth[2] - 10, 56,
            {.color = {0.7f, 1, 0.7f, 1}, .fit = true});
  if (jockey >= 1 && jockey <= JockeyF::gNoofJockey)
    DrawJockeyInfo(gHeaderLeft[3], top, gHeaderWidth[3], 56, Colors::clear, jockey, JockeyF::gJOCName[jockey],
                   JockeyF::gJOCGrade[jockey]);
  DrawLongRemindTime(getCurDateTime(), RaceF::gRaceStartTime[gUserRegion][slot], gHeaderLeft[4], top, gHeaderWidth[4],
                     56);
}

class RegisteredRaces final : public HomePart {
  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButRegisteredRacesClose, 1040, 500, TxtF::RegisterRaces_Title);
    ClearHeaderArr();
    SetHeaderArr("", 50);
    SetHeaderArr(TxtF::Race_RaceName, 350);
    SetHeaderArr(TxtF::Horse_Name, 250);
    SetHeaderArr(TxtF::Race_JockeyName, 250);
    SetHeaderArr(TxtF::Race_StartTime, 120);
    Draw_New_Bar_Heading(int(box.x) + 10, int(box.y) + 60);
    const std::vector<Entry> entries = coming_entries();
    list_.area = {box.x + 10, box.y + 115, 1020, 368};
    list_.draw(int(entries.size()), [&](int row, float top) { draw_entry(entries[std::size_t(row - 1)], int(top)); });
  }

  void MouseUp() override {
    if (ButRegisteredRacesClose.clicked(SoundF::AudSelect)) MainScrF::gMainScreen = HomeDialog::none;
  }

  Button ButRegisteredRacesClose;
  ScrollList list_{{}, 60};
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_registered_races() { return std::make_unique<RegisteredRaces>(); }
