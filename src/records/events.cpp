#include "records/events.h"

#include <map>

#include "core/date.h"
#include "state/championships.h"
#include "state/home.h"
#include "state/rankings.h"
#include "ui/base/textures.h"

namespace RecordF {
namespace {

using namespace PointsTable;
using namespace HorseListF::Tab;

constexpr Event::Cup bet_cup{&PubF::Texicon_cup_bet, {0, 3}}, trainer_cup{&PubF::Texicon_cup_player_silver, {0, 3}},
    horse_cup{&PubF::Texicon_cup_horse_silver, {0, 3}};

constexpr Event::Cup trophy(int number, float left, float top = 5) { return {&PubF::Tex3D_cup[number], {left, top}}; }

constexpr std::nullopt_t no_entry = std::nullopt;

const std::map<int, Event> events{
#define CONTEST(number, name, category, cup, points, tab, ...) {number, {cup, points, tab, {__VA_ARGS__}}},
#include "state/contests.inc"
#undef CONTEST
};

}  // namespace

const Event& event_of(int event) { return events.at(event); }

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

bool events_have_come() { return gRaceEvents_Fresh || gRaceEvents_Fresh.has_ended(); }

}  // namespace RecordF
