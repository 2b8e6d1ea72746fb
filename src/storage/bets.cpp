#include "storage/bets.h"

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "core/log.h"
#include "core/record.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "storage/save_data.h"

using PubF::CStr;

namespace {

constexpr std::string_view unpaid = "N", paid = "Y", key_end = "/B";

struct Bet {
  explicit Bet(Fields fields)
      : state(fields.text()),
        region(fields.num()),
        race_count(fields.whole()),
        race(fields.num()),
        server(fields.num()),
        player(fields.whole()) {
    for (std::string& pool : pools.each) pool = fields.text();
  }
  bool has_stakes() const {
    return pools != BetStrings{};
  }  // or he has only been about to bet, and the phone has heard no more

  std::string state;
  int region;
  std::int64_t race_count;
  int race, server;
  std::int64_t player;
  BetStrings pools;
};

std::string record_of(int region, std::int64_t race_count, int race, int server, const BetStrings& pools) {
  Record record;
  record.add(unpaid).add(region).add(race_count).add(race).add(server).add(PubF::gUserID);
  for (const std::string& pool : pools.each) record.add(pool);
  return record.text();
}

Bet bet_at(const std::string& key) { return Bet(Fields(SaveDataF::getKey(key))); }

// Several players of one phone may bet on a race: the first one's bet stands under the race alone.
std::string bet_key(std::int64_t race_count, int race, int region) {
  const std::string place = CStr(race_count) + "/" + CStr(race) + "/" + CStr(region);
  const std::string shared = place + std::string(key_end),
                    own = place + "/" + CStr(PubF::gUserID) + std::string(key_end);
  const std::int64_t first = bet_at(shared).player;
  return SaveDataF::HasKey(own) || (first != 0 && first != PubF::gUserID) ? own : shared;
}

// Of the bet that he has sent last
std::string sent_key() { return CStr(PubF::gUserID) + "/E"; }
std::int64_t purse(bool in_credits) { return in_credits ? PubF::gCredits : PubF::gCoin; }

void drop(const std::string& key) {
  SaveDataF::DeleteKey(key);
  SaveDataF::gNeedSaveData = true;
}

bool is_outdated(const Bet& bet) {
  if (bet.state == unpaid) return false;
  return bet.state != paid || (!PubF::gDeleteOldRecord && bet.race_count < RaceF::gRAICount - 30);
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

bool has_stakes(int region, std::int64_t count, int slot) { return bet_at(bet_key(count, slot, region)).has_stakes(); }

bool note_bet(int region, std::int64_t count, int slot, int server_number, const BetStrings& if_taken,
              bool in_credits) {
  const bool is_first = !is_unpaid(region, count, slot, server_number) && !has_stakes(region, count, slot);
  if (is_first) {
    forget_bet(region, count, slot, bet_at(bet_key(count, slot, region)).server);  // of another room: it took none
    SaveBetting(region, count, slot, server_number, {});
    PushBettingHeader(region, count, slot, server_number);
  }
  constexpr std::int64_t unknown = -1;  // whatever the next login tells, the stakes stand
  SaveKey(sent_key(), Record().add(in_credits).add(payout_in_doubt ? unknown : purse(in_credits)).text() +
                          record_of(region, count, slot, server_number, if_taken));
  if (DataSave()) return true;
  forget_bet_in_doubt();
  if (is_first) forget_bet(region, count, slot, server_number);
  return false;
}

void settle_bet_in_doubt() {
  Fields sent(getKey(sent_key()));
  if (sent.size() == 0) return;
  const bool in_credits = sent.num() != 0, is_untouched = sent.whole() == purse(in_credits);
  const Bet bet(sent), kept = bet_at(bet_key(bet.race_count, bet.race, bet.region));
  const bool is_refused = kept.has_stakes() && kept.server != bet.server;  // a race takes his bets in one room only
  if (!is_untouched && !is_refused) SaveBetting(bet.region, bet.race_count, bet.race, bet.server, bet.pools);
  forget_bet_in_doubt();
}

// At once: found again when the purse has changed, it would bring stakes that nobody has taken.
void forget_bet_in_doubt() {
  if (!HasKey(sent_key())) return;
  DeleteKey(sent_key());
  gNeedSaveData = !DataSave();
}

void forget_bet(int region, std::int64_t count, int slot, int server_number) {
  if (const auto key = bet_key(count, slot, region); bet_at(key).server == server_number) drop(key);
  if (const auto row = unpaid_row(region, count, slot, server_number)) gSaveBet.erase(*row);
}

void PushBettingHeader(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  if (is_unpaid(lRegion, lRacCount, lRacNo, lServerNo)) return;
  const int row = gSaveBet.add();
  gSaveBetRegion[row] = lRegion;
  gSaveBetRaceCount[row] = lRacCount;
  gSaveBetRacNo[row] = lRacNo;
  gSaveBetServerNo[row] = lServerNo;
}

void SaveBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo, const BetStrings& pools) {
  SaveKey(bet_key(lRacCount, lRacNo, lRegion), record_of(lRegion, lRacCount, lRacNo, lServerNo, pools));
}

BetStrings getBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  const Bet bet = bet_at(bet_key(lRacCount, lRacNo, lRegion));
  const bool is_it = bet.region == lRegion && bet.race_count == lRacCount && bet.race == lRacNo &&
                     bet.server == lServerNo && bet.player == PubF::gUserID;
  return is_it ? bet.pools : BetStrings{};
}

void getCurBet(int lRegion, std::int64_t lRacCount) {
  const auto ago = RaceF::gRAICount - lRacCount;
  if (ago < 0 || ago > 2) return;
  for (int race = 1; race <= RaceF::gNoofRaceList; ++race) {
    const Bet bet = bet_at(bet_key(lRacCount, race, lRegion));
    PubF::gCurHaveBet[ago][race] = bet.has_stakes() && bet.player == PubF::gUserID;
  }
}

void UpdateBettingPaid(int lTempRegion, std::int64_t lRacCount, int lRacNo, int lServerNo) {
  const auto key = bet_key(lRacCount, lRacNo, lTempRegion);
  const auto record = getKey(key);
  SaveKey(key, std::string(paid) + (record.empty() ? "" : record.substr(1)));
  gNeedSaveData = true;
  if (const auto row = unpaid_row(lTempRegion, lRacCount, lRacNo, lServerNo)) gSaveBet.erase(*row);
}

// Of all that are stored: the player may have been away for long.
void getBettingNoPayRecord(int lRegion) {
  log_line("Start getBettingNoPayRecord");
  std::vector<Bet> found;
  for (const std::string& key : keys()) {
    if (!key.ends_with(key_end)) continue;
    const Bet bet = bet_at(key);
    if (is_outdated(bet)) {
      if (bet.state == paid) log_line("getBettingNoPayRecord (Delete)=" + key + "/" + CStr(bet.race_count));
      drop(key);
    }
    if (bet.state == unpaid && bet.region == lRegion && bet.player == PubF::gUserID) found.push_back(bet);
  }
  std::ranges::sort(found, {}, [](const Bet& bet) { return std::pair(bet.race_count, bet.race); });
  gSaveBet.clear();
  for (const Bet& bet : found) {
    log_line("Add getBettingNoPayRecord =" + bet.state + "/" + CStr(bet.region) + "/" + CStr(bet.race_count) + "/" +
             CStr(bet.race) + "/" + CStr(bet.player));
    PushBettingHeader(bet.region, bet.race_count, bet.race, bet.server);
  }
  log_line("End getBettingNoPayRecord");
}

}  // namespace SaveDataF
