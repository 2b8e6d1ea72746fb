// The points table: what each place earns in the championships, by the class of the race.
#include <vector>

#include "core/text.h"
#include "race/calendar/race_rules.h"
#include "state/championships.h"
#include "state/race_class.h"
#include "ui/base/hooks/records.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace PointsTable;

namespace {

enum RaceType { room_races = 1, region_races };
constexpr int places = 11;  // the last stands for all behind the tenth

// They last from one opening to the next.
int gSelectPointList = of_trainers;
int gSelectRaceType = room_races;

struct Line {
  int top;  // below the heading's
  bool international;
  int scheme, race_class, local;
};

std::vector<Line> lines_of(int table) {
  const int local = gSelectRaceType == region_races;
  const auto classes = [&](int scheme, int top) {
    return std::vector<Line>{{top, false, scheme, RaceClass::g1, local},
                             {top + 60, false, scheme, RaceClass::g2, local},
                             {top + 120, false, scheme, RaceClass::g3, local}};
  };
  if (table == of_races_abroad) return {{60, true, of_trainers, RaceClass::g1, 1}};
  if (table != of_horse_kings) return classes(table, 50);
  std::vector<Line> lines = classes(of_horses, 110);
  lines.push_back({50, true, of_horse_kings, RaceClass::g1, 0});  // abroad there is no such choice
  return lines;
}

void draw_table(int left, int top) {
  ClearHeaderArr();
  SetHeaderArr("", 100);
  for (int place = 1; place <= places; ++place)
    SetHeaderArr(place < places ? Texletter[place] : TexPT_icon_Lost, 70, 45, 40);
  Draw_New_Bar_Heading(left, top);
  for (const Line& line : lines_of(gSelectPointList)) {
    Draw_New_Bar_Detail(RowColor::dark, false, false, left, top + line.top);
    Draw_Class(line.international, line.race_class, left + 21, top + line.top + 10, 58, 38);
    for (int place = 1; place <= places; ++place)
      draw_text(CStr(RaceF::getChampAddPoint(line.scheme, line.race_class, 0, line.local, place, -1)),
                left + 30 + 70 * place, top + line.top, 70, 56, {.size = 1.2f, .align = Align::centre, .fit = true});
  }
}

class PointList final : public Popup {
  void Draw_Main() override {
    const bool has_choices = gSelectPointList <= of_groups;
    const BoxPlace box = draw_dialog(ButPointListClose, has_choices ? 1070 : 940, 400, TxtF::Chat_PointList);
    draw_table(int(box.x) + 30, int(box.y) + (gSelectPointList == of_horse_kings ? 80 : 130));
    if (has_choices) draw_choices(box);
  }

  void draw_choices(const BoxPlace& box) {
    for (const RaceType type : {room_races, region_races})
      draw_text_button(ButRaceType[type], type == room_races ? TxtF::PointList_MachineRace : TxtF::PointList_LocalRace,
                       {box.x + (type == room_races ? 30 : 300), box.y + 70, 250},
                       {.color = {0, 0.4f, 0, 1}, .lit = type == gSelectRaceType});

    BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 1}, box.x + 920, box.y + 45, 150, 355, false);
    for (int table = of_trainers;
         const Texture picture : {Texbtn_player_data, Texbtn_horse_data, Texbtn_organization}) {
      draw_tab(ButTable[table], picture, {box.x + 950, box.y + 70 + 90 * (table - of_trainers), 90, 65},
               {.lit = table == gSelectPointList});
      ++table;
    }
  }

  void MouseUp() override {
    if (ButPointListClose.clicked(SoundF::AudClose)) return close();
    if (const auto type = ButRaceType.clicked(SoundF::AudClose)) gSelectRaceType = *type;
    if (const auto table = ButTable.clicked(SoundF::AudClose)) gSelectPointList = *table;
  }

  Button ButPointListClose;
  Buttons ButRaceType, ButTable;
};

}  // namespace

std::unique_ptr<Popup> PointListF::make_popup() { return std::make_unique<PointList>(); }

void PointListF::Start_PointList(int lPointListType) {
  gSelectPointList = lPointListType;
  open_popup(gShowPointList);
}
