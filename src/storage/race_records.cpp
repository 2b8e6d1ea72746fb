#include "storage/race_records.h"

#include "core/log.h"
#include "core/number.h"
#include "core/record.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "storage/hooks.h"
#include "storage/save_data.h"

using PubF::CStr;

// A list holds entries of all players of this device: "~player~race~value/".

namespace {

constexpr std::string_view servers = "/S", results = "/R", region_races = "/L";

std::string list_key(int region, std::int64_t race_count, std::string_view kind) {
  return CStr(region).append("/").append(CStr(race_count)).append(kind);
}

std::string entry_start(int race) { return "~" + CStr(PubF::gUserID) + "~" + CStr(race) + "~"; }

std::string find_value(std::string_view list, int race) {
  const auto start = entry_start(race);
  const auto at = list.find(start);
  return at == std::string_view::npos ? "" : PubF::getData(list.substr(at + start.size()), "/")[0];
}

bool add_value(const std::string& key, int race, std::string_view value) {
  const auto list = SaveDataF::get_plain(key);
  const auto start = entry_start(race);
  if (list.find(start) != std::string::npos) return false;
  SaveDataF::save_plain(key, (list + start).append(value).append("/"));
  return true;
}

void delete_old(std::string_view kind) {
  for (auto count = RaceF::gRAICount - 100; count <= RaceF::gRAICount - 4; ++count)
    for (int region = 1; region <= RaceF::gNoofRegion; ++region) {
      const auto key = list_key(region, count, kind);
      if (SaveDataF::HasKey(key)) SaveDataF::DeleteKey(key);
    }
}

void count_place(int d, int region, int race, bool for_region, int place, int players) {
  const int race_class = RaceF::gRaceClass[region][race], international = RaceF::gRaceInt[region][race];
  if (place == 1) {
    ++PubF::gCurUserFirst[d];
    if (race_class == RaceClass::g1) ++PubF::gCurUserG1[d];
    if (race_class == RaceClass::g1 && international == 1) ++PubF::gCurUserINT[d];
    if (race_class == RaceClass::g2) ++PubF::gCurUserG2[d];
    if (race_class == RaceClass::g3) ++PubF::gCurUserG3[d];
  }
  if (place == 2) ++PubF::gCurUserSecond[d];
  if (place == 3) ++PubF::gCurUserThird[d];
  if (place == 4) ++PubF::gCurUserFourth[d];
  if (place >= 5) ++PubF::gCurUserLost[d];
  PubF::gCurUserPoint[d] += RaceF::getChampAddPoint(PointsTable::of_trainers, race_class, international,
                                                    for_region || RaceF::gRaceLocal[region][race], place, players);
}

}  // namespace

namespace SaveDataF {

std::string getRaceServerStr(int lRegion, std::int64_t lRacCount) {
  return get_plain(list_key(lRegion, lRacCount, servers));
}

int getRaceServerNo(int lRegion, std::int64_t lRacCount, int lRacNo) {
  const int number = to_int(PubF::Val(find_value(getRaceServerStr(lRegion, lRacCount), lRacNo)));
  log_line("lServerNo=" + CStr(number));
  return number;
}

void SaveRaceServerNo(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  if (add_value(list_key(lRegion, lRacCount, servers), lRacNo, CStr(lServerNo))) log_line("lServerStr NOT Exists");
}

std::string getRaceResultStr(int lRegion, std::int64_t lRacCount) {
  return get_plain(list_key(lRegion, lRacCount, results));
}

std::string getRaceResult(int lRacNo, std::string_view lResultStr) { return find_value(lResultStr, lRacNo); }

void SaveRaceResult(int lRegion, std::int64_t lRacCount, int lRacNo, std::string_view lResult) {
  if (add_value(list_key(lRegion, lRacCount, results), lRacNo, lResult)) log_line("lResultStr NOT Exists");
}

void save_region_race(int region, std::int64_t race_count, int race) {
  add_value(list_key(region, race_count, region_races), race, "1");
}

void getCurRaceResult(int lRegion, std::int64_t lRacCount) {
  const auto ago = RaceF::gRAICount - lRacCount;
  if (ago < 0 || ago > 2) return;
  const int d = static_cast<int>(ago);
  for (auto* sum :
       {&PubF::gCurUserPoint, &PubF::gCurUserINT, &PubF::gCurUserG1, &PubF::gCurUserG2, &PubF::gCurUserG3,
        &PubF::gCurUserFirst, &PubF::gCurUserSecond, &PubF::gCurUserThird, &PubF::gCurUserFourth, &PubF::gCurUserLost})
    (*sum)[d] = 0;
  const auto list = getRaceResultStr(lRegion, lRacCount);
  const auto for_region = get_plain(list_key(lRegion, lRacCount, region_races));
  for (int race = 1; race <= RaceF::gNoofRaceList; ++race) {
    const Fields result(getRaceResult(race, list));
    const int place = result.num(0);
    const bool ran = place >= 1;
    PubF::gCurRunNo[d][race] = place;
    PubF::gCurHORID[d][race] = ran ? result.whole(1) : 0;
    PubF::gCurHORName[d][race] = ran ? result.decoded(2) : "";
    PubF::gCurNoofRegisterUser[d][race] = ran ? result.num(3) : 0;
    if (ran) count_place(d, lRegion, race, !find_value(for_region, race).empty(), place, result.num(3));
  }
}

void DeleteOldRaceServerNo() {
  log_line("Start DeleteOldRaceServerNo");
  delete_old(servers);
  log_line("End DeleteOldRaceServerNo");
}

void DeleteOldRaceResult() {
  log_line("Start DeleteOldRaceResult");
  delete_old(results);
  delete_old(region_races);
  log_line("End DeleteOldRaceResult");
}

}  // namespace SaveDataF
