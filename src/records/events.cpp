#include "records/events.h"

#include <array>

#include "core/date.h"
#include "state/championships.h"
#include "ui/base/textures.h"

namespace RecordF {
namespace {

using namespace Category;
using namespace PointsTable;
using namespace EntryTab;

constexpr Event::Cup bet_cup{&PubF::Texicon_cup_bet, {0, 3}}, trainer_cup{&PubF::Texicon_cup_player_silver, {0, 3}},
    horse_cup{&PubF::Texicon_cup_horse_silver, {0, 3}};

constexpr Event::Cup trophy(int number, float left, float top = 5) { return {&PubF::Tex3D_cup[number], {left, top}}; }

// clang-format off
const std::array<Event, gRaceNoofEvents> events{{
    /*  1 */ {newcomers,     bet_cup,          no_points,   no_entry,       {"Record_Help5"}},
    /*  2 */ {newcomers,     trainer_cup,      no_points,   regional_races, {"Record_Help1"}},
    /*  3 */ {newcomers,     horse_cup,        no_points,   regional_races, {"Record_Help1"}},
    /*  4 */ {g1,            trophy(1, 32),    no_points,   regional_races, {"Record_Help1"}},
    /*  5 */ {season,        trophy(4, 20),    of_trainers, regional_races, {"Record_Help2", "Record_Help3"}},
    /*  6 */ {groups,        trophy(10, 20),   no_points,   no_entry,       {"Record_Help10"}},
    /*  7 */ {groups,        trophy(9, 20),    of_groups,   no_entry,       {"Record_Help2"}},
    /*  8 */ {season,        trophy(5, 35),    of_horses,   regional_races, {"Record_Help2", "Record_Help4"}},
    /*  9 */ {international, trophy(7, 44),    no_points,   medal_races,    {"Record_Help9"}},
    /* 10 */ {international, trophy(6, 47),    of_horses,   horse_records,  {"Record_Help11"}},
    /* 11 */ {0,             trophy(6, 47),    of_trainers},
    /* 12 */ {0,             trophy(6, 47),    of_groups},
    /* 13 */ {international, trophy(6, 47),    of_horses,   horse_records,  {"Record_Help12"}},
    /* 14 */ {0, horse_cup}, {0, horse_cup}, {0, horse_cup}, {0, horse_cup}, {0, horse_cup},
    /* 19 */ {international, trophy(3, 44),    of_horse_king, horse_king,   {"Record_Help8"}},
    /* 20 */ {betting,       bet_cup,          no_points,   no_entry,       {"Record_Help5"}},
    /* 21 */ {betting,       bet_cup,          no_points,   no_entry,       {"Record_Help6"}},
    /* 22 */ {international, trophy(8, 27, 3), of_international_races, international_races, {"Record_Help7"}},
    /* 23 */ {0, trainer_cup}, {0, trainer_cup},
}};
// clang-format on

}  // namespace

const Event& event_of(int event) { return events.at(static_cast<std::size_t>(event - 1)); }

std::string help_of(int event) {
  std::string help;
  for (const TxtF::Key paragraph : event_of(event).help) help += (help.empty() ? "" : "\r") + TxtF::getMsg(paragraph);
  return help;
}

bool counts_double(int event) {
  if (gRaceEvents_X2Date[event].empty()) return false;
  const std::string now = PubF::DateToStr(device_now());
  return gRaceEvents_X2Date[event] <= now && now <= gRaceEvents_EndDate[event];
}

}  // namespace RecordF
