#include "rules/entry_check.h"

#include <span>
#include <string_view>

#include "race/calendar/race_clock.h"
#include "race/calendar/race_rules.h"
#include "race/calendar/race_table.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/limits.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "text/labels.h"
#include "text/messages.h"

using namespace PubF;
using namespace RaceF;

namespace HorseListF {
namespace {

using enum Verdict::Result;

constexpr int top_weight = 133;
constexpr int other_horse_entered = 3, horse_entered = 4, last_rule_about_entries = 5, wrong_distance = 22;

// A horse and a race
struct Case {
  int horse;
  std::int64_t count;
  int slot;

  int age() const { return gHORAge[horse]; }
  int race_class() const { return gRaceClass[gUserRegion][slot]; }
  int distance() const { return gRaceDistance[gUserRegion][slot]; }
  bool asks(std::string_view code) const { return gRaceCondition[gUserRegion][slot].find(code) != std::string::npos; }
  bool is_low_rated() const { return gHORPoint[horse] < Limit::g1_rating; }

  // The races of one age are open to a horse in one race count only.
  bool has_used(Column<int>& age_count) const { return age_count[horse] != 0 && age_count[horse] != count; }
};

struct Rule {
  int number;
  Verdict::Result result;
  bool (*applies)(Case);
};

bool is_on_a_spell(Case c) {
  return c.count == gRAINextCount && c.slot == gRAINextRacNo && gHORTrainList[c.horse].starts_with('H') &&
         CheckHorseTrain(c.horse);
}
// Its entry stands until its result is here: by then the next race may be one of the season after.
bool is_abroad(Case c) {
  const int entered = gHORRegisterIntRaceCount[c.horse];
  return entered != 0 && entered < c.count;
}
bool is_too_old(Case c) { return c.age() >= 10; }
bool is_too_low_for_g1(Case c) { return c.race_class() == RaceClass::g1 && c.is_low_rated(); }
bool lacks_two_wins(Case c) { return c.asks("W2") && gHORFirst[c.horse] < 2; }
bool lacks_jockey(Case c) { return gHORJockeyTime[c.horse].size() < 3; }
bool is_wrong_distance(Case c) { return !CheckRaceDistance(c.horse, c.distance()); }

// The first that applies holds.
constexpr Rule regional_rules[] = {
    {0, nothing, [](Case c) { return gHORRegisterRaceCount[c.horse] != 0 && gHORRegisterRaceNo[c.horse] != 0; }},
    {5, closed, [](Case c) { return CheckRegisterStop(c.count, c.slot); }},
    {2, refused, is_on_a_spell},
    {30, refused, is_abroad},
    {7, refused, is_too_old},
    {8, refused, [](Case c) { return gRaceInt[gUserRegion][c.slot] == 1 && c.is_low_rated(); }},
    {9, refused, is_too_low_for_g1},
    {10, refused, [](Case c) { return c.asks("F/") && gHORSex[c.horse] != "F"; }},
    {11, refused, [](Case c) { return c.asks("M/") && gHORSex[c.horse] != "M"; }},
    {12, refused, [](Case c) { return c.asks("A4+/") && c.age() < 4; }},
    {13, refused, [](Case c) { return c.asks("A4/") && c.age() != 4; }},
    {27, refused, [](Case c) { return c.asks("A4/") && c.has_used(gHORAge4Count); }},
    {14, refused, [](Case c) { return c.asks("A3+/") && c.age() < 3; }},
    {15, refused, [](Case c) { return c.asks("A3/") && c.age() != 3; }},
    {28, refused, [](Case c) { return c.asks("A3/") && c.has_used(gHORAge3Count); }},
    {16, refused, [](Case c) { return c.asks("A2+/") && c.age() < 2; }},
    {17, refused, [](Case c) { return c.asks("A2/") && c.age() != 2; }},
    {29, refused, [](Case c) { return c.asks("A2/") && c.has_used(gHORAge2Count); }},
    {18, refused, [](Case c) { return c.asks("G1") && gHORG1[c.horse] < 1; }},
    {19, refused, [](Case c) { return c.asks("W1") && gHORFirst[c.horse] < 1; }},
    {20, refused, lacks_two_wins},
    {25, refused, lacks_jockey},
    {wrong_distance, warned, is_wrong_distance},
    {23, warned, [](Case c) { return gHORAllowTrain[c.horse] <= 0; }},
    {24, warned,
     [](Case c) { return CalHorseWT(c.horse, gRaceWT[gUserRegion][c.slot], c.race_class()) == top_weight; }},
};

constexpr Rule international_rules[] = {
    {0, nothing, [](Case c) { return gHORRegisterIntRaceCount[c.horse] == c.count; }},
    {5, closed, [](Case) { return gRAIRacNo > Limit::last_international_entry; }},
    {30, refused, is_abroad},
    {7, refused, is_too_old},
    {8, refused, is_too_low_for_g1},
    {20, refused, lacks_two_wins},
    {25, refused, lacks_jockey},
    {wrong_distance, warned, is_wrong_distance},
};

// Where the horses' entries of one kind stand, and what that kind asks
struct Kind {
  Column<int>&counts, &slots, &jockeys;
  int (*first_entered)(std::int64_t count, int slot);
  std::span<const Rule> rules;
  bool international;
};

Verdict judge(const Kind& kind, std::int64_t count, int slot) {
  const Case c{MainScrF::selected_horse(), count, slot};
  if (c.horse == 0) return {};
  enter_international_race(count, slot);
  const auto verdict = [&](Verdict::Result result, int rule, int horse, int jockey = 0) {
    return Verdict{result, rule, horse, jockey, c.distance(), kind.international};
  };
  if (kind.counts[c.horse] == count && kind.slots[c.horse] == slot)
    return verdict(entered, horse_entered, c.horse, kind.jockeys[c.horse]);
  if (const int other = kind.first_entered(count, slot))
    return verdict(other_entered, other_horse_entered, other, kind.jockeys[other]);
  for (const Rule& rule : kind.rules)
    if (rule.applies(c)) return verdict(rule.result, rule.number, c.horse);
  return verdict(recommended, 0, c.horse);
}

}  // namespace

std::string Verdict::label() const {
  if (is_taken()) return gHORName[horse];
  if (result == nothing) return "";
  if (result == recommended) return TxtF::Register_OK;
  if (result == closed) return TxtF::Race_RegEnd;
  if (result == warned) return TxtF::Register_OK_Warning;
  return international ? TxtF::RaceINT_Register_Invalid : TxtF::Register_Invalid;
}

std::string Verdict::message() const {
  if (rule == 0) return "";
  const bool has_own_words = international && rule <= last_rule_about_entries;
  const std::string key = (has_own_words ? "RegisterInt_Message" : "Register_Message") + CStr(rule);
  const auto text = is_taken() ? TxtF::getMsg(key, gHORName[horse], JockeyF::gJOCName[jockey])
                    : rule == wrong_distance
                        ? TxtF::getMsg(key, distance, gHORMinDistance[horse], gHORMaxDistance[horse])
                        : TxtF::getMsg(key, gHORPoint[horse]);
  return text.value_or("") + (result == warned ? TxtF::getMsg("Register_StillRegister") : "");
}

Verdict getRegisterMsg(std::int64_t lRacCount, int lRacNo) {
  return judge(
      {gHORRegisterRaceCount, gHORRegisterRaceNo, gHORRegisterJOC_ID, CheckUserRegister, regional_rules, false},
      lRacCount, lRacNo);
}

Verdict getINTRegisterMsg(std::int64_t lRacCount, int lRacNo) {
  return judge({gHORRegisterIntRaceCount, gHORRegisterIntRaceNo, gHORRegisterIntJOC_ID, CheckUserRegisterINT,
                international_rules, true},
               lRacCount, lRacNo);
}

int CalRegisterINTCoin() { return gRAIRacNo < 11 || gRAIRacNo > Limit::last_international_entry ? 3 : gRAIRacNo - 7; }

int CheckGoldRegisterClass(int lHORNo) {
  return gHORPoint[lHORNo] >= Limit::g1_rating ||
                 double(gHORFCG2[lHORNo]) + double(gHORFCG3[lHORNo]) >= Limit::medal_g1_wins
             ? RaceClass::g1
             : RaceClass::g2;
}

bool fits_medal_race(int row, int race_class) {
  return race_class > RaceClass::g1 || (race_class == RaceClass::g1) == (CheckGoldRegisterClass(row) == RaceClass::g1);
}

int getGoldChampRegisterHorse(std::int64_t lTempFCR_No) {
  int horses = 0;
  for (int row = 1; row < gHOR.size(); ++row) horses += gHORRegisterFCR_No[row] == lTempFCR_No;
  return horses;
}

}  // namespace HorseListF
