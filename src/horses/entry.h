// The way of the selected horse into a race: the race, for some a room, the jockey, and the request.
#pragma once
#include <cstdint>
#include <vector>

#include "core/lifetime.h"
#include "panels/race_cells.h"
#include "state/entry_choice.h"

namespace HorseListF {

// What has been chosen so far; the requests send it.
enum class EntryKind { local, international, medal };
inline EntryKind& gRegisterType = of_login(EntryKind::local);
inline std::int64_t& gSelectRacCount = of_login;  // with gSelectRacNo
inline int& gSelectFCR_ArrNo = of_login;          // a medal race, as a row of gFCR
inline int& gSelectRoomLocal = of_login;          // 0: against the player's room, 1: against his region
inline int& gINTRegisterCoin = of_login(3);       // the price that he saw; the server refuses if it has risen
inline int& gSelectJockeyID = of_login;
inline std::vector<int>& gRegisterJockeyID = of_login;  // who offer to ride

inline std::int64_t& scouting_horse = of_login;  // the id of the one for which another jockey is sought
inline int& gAddJockeyUseAdv = of_login;         // 1: the search is paid by a video

// What the buttons of a race do
void choose_local_race(RaceNo race);
void choose_international_race(RaceNo race);
void choose_medal_race(int row);
void offer_forecast(RaceNo race);

struct Price {
  int credits = 0, gold = 0, coin = 0, action_points = 0;
};
Price price_of_entry();  // without the jockey

void PrepareUserJockeyList();        // if the player can pay the entry, he comes to the jockeys
void open_jockey_choice();           // once it is known who has ridden for him
std::vector<int> offered_jockeys();  // who would ride the selected horse
void ReadyShowSelectJockey();        // fills gRegisterJockeyID
int getJokceyMatchPer(int lJOCID);   // his rapport with the selected horse
void offer_scouting();
bool can_hire(int jockey);  // the best ride for tickets
void PrepareRegister(int lJockeyID);

void tell_missing_action_points(int needed);

}  // namespace HorseListF
