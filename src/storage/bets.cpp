#include "storage/bets.h"

#include <optional>

#include "core/log.h"
#include "core/record.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "storage/save_data.h"

using PubF::CStr;

namespace {

constexpr std::string_view unpaid = "N", paid = "Y";

std::string bet_key(std::int64_t race_count, int race, int region) {
  return CStr(race_count) + "/" + CStr(race) + "/" + CStr(region) + "/B";
}

struct Bet {
  explicit Bet(const Fields& fields)
      : state(fields.text(0)),
        region(fields.num(1)),
        race_count(fields.whole(2)),
        race(fields.num(3)),
        server(fields.num(4)),
        player(fields.whole(5)) {}

  std::string state;
  int region;
  std::int64_t race_count;
  int race, server;
  std::int64_t player;
};

void drop(const std::string& key) {
  SaveDataF::DeleteKey(key);
  SaveDataF::gNeedSaveData = true;
}

void check_bet(const std::string& key, int region) {
  const Bet bet{Fields(SaveDataF::getKey(key))};
  if (bet.state == unpaid) {
    if (bet.region != region || bet.player != PubF::gUserID) return;
    SaveDataF::PushBettingHeader(bet.region, bet.race_count, bet.race, bet.server);
    log_line("Add getBettingNoPayRecord =" + bet.state + "/" + CStr(bet.region) + "/" + CStr(bet.race_count) + "/" +
             CStr(bet.race) + "/" + CStr(bet.player));
  } else if (bet.state != paid) {
    drop(key);
  } else if (!PubF::gDeleteOldRecord && bet.race_count < RaceF::gRAICount - 30) {
    log_line("getBettingNoPayRecord (Delete)=" + key + "/" + CStr(bet.race_count));
    drop(key);
  }
}

}  // namespace

namespace SaveDataF {

static std::optional<int> unpaid_row(int region, std::int64_t count, int slot, int server_number) {
  for (int row = 0; row < gSaveBet.size(); ++row)
    if (gSaveBetRegion[row] == region && gSaveBetRaceCount[row] == count && gSaveBetRacNo[row] == slot &&
        gSaveBetServerNo[row] == server_number)
      return row;
  return std::nullopt;
}

bool is_unpaid(int region, std::int64_t count, int slot, int server_number) {
  return unpaid_row(region, count, slot, server_number).has_value();
}

void PushBettingHeader(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  if (is_unpaid(lRegion, lRacCount, lRacNo, lServerNo)) return;
  const int row = gSaveBet.add();
  gSaveBetRegion[row] = lRegion;
  gSaveBetRaceCount[row] = lRacCount;
  gSaveBetRacNo[row] = lRacNo;
  gSaveBetServerNo[row] = lServerNo;
}

void SaveBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo, std::string_view lWinStr,
                 std::string_view lPlaceStr, std::string_view lQStr, std::string_view lPQStr, std::string_view lSQStr,
                 std::string_view lTStr, std::string_view lSTStr) {
  Record record;
  record.add(unpaid).add(lRegion).add(lRacCount).add(lRacNo).add(lServerNo).add(PubF::gUserID);
  for (const auto pool : {lWinStr, lPlaceStr, lQStr, lPQStr, lSQStr, lTStr, lSTStr}) record.add(pool);
  SaveKey(bet_key(lRacCount, lRacNo, lRegion), record.text());
}

std::string getBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  const Fields fields(getKey(bet_key(lRacCount, lRacNo, lRegion)));
  const Bet bet(fields);
  if (bet.region != lRegion || bet.race_count != lRacCount || bet.race != lRacNo || bet.server != lServerNo ||
      bet.player != PubF::gUserID)
    return "";
  Record pools;
  for (int pool = 6; pool <= 12; ++pool) pools.add(fields.text(pool));
  return pools.text();
}

void getCurBet(int lRegion, std::int64_t lRacCount) {
  const auto ago = RaceF::gRAICount - lRacCount;
  if (ago < 0 || ago > 2) return;
  for (int race = 1; race <= RaceF::gNoofRaceList; ++race)
    PubF::gCurHaveBet[ago][race] = HasKey(bet_key(lRacCount, race, lRegion));
}

void UpdateBettingPaid(int lTempRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  const auto key = bet_key(lRacCount, lRacNo, lTempRegion);
  const auto record = getKey(key);
  SaveKey(key, std::string(paid) + (record.empty() ? "" : record.substr(1)));
  gNeedSaveData = true;
  if (const auto row = unpaid_row(lTempRegion, lRacCount, lRacNo, lServerNo)) gSaveBet.erase(*row);
}

void getBettingNoPayRecord(int lRegion) {
  gSaveBet.clear();
  log_line("Start getBettingNoPayRecord");
  for (auto count = RaceF::gRAICount - 100; count <= RaceF::gRAICount; ++count)
    for (int race = 1; race <= RaceF::gNoofRaceList; ++race)
      if (const auto key = bet_key(count, race, lRegion); HasKey(key)) check_bet(key, lRegion);
  log_line("End getBettingNoPayRecord");
}

}  // namespace SaveDataF
