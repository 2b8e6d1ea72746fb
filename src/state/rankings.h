// When the rankings, and other lists that fit one region only, came from the server. Their screens ask again once the
// stamp is old: a slot of the race clock, a race count, or a date. 0 and "" ask at once.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"

namespace RecordF {

inline std::string gRaceEvents_RefreshTime;

inline int gRecordNewUserAccBet_RefreshRacNo = 0, gRecordNewUserChampG1_RefreshRacNo = 0,
           gRecordNewHorseChampG1_RefreshRacNo = 0, gRecordUserChampG1_RefreshRacNo = 0,
           gRecordUserChamp_RefreshRacNo = 0, gRecordUserDayChamp_RefreshRacNo = 0, gRecordHorseChamp_RefreshRacNo = 0,
           gRecordUserBet_RefreshRacNo = 0, gRecordUserAccBet_RefreshRacNo = 0,
           gRecordUserTopTrainerCur_RefreshRacNo = 0, gRecordHorseKing_RefreshRacNo = 0,
           gRecordHorseTopHorseCur_RefreshRacNo = 0, gRecordGroupG1Champ_RefreshRacNo = 0,
           gRecordGroupChamp_RefreshRacNo = 0, gRecordGroupDayChamp_RefreshRacNo = 0,
           gRecordGroupTopGroupCur_RefreshRacNo = 0;

inline std::string gRecordNewUserAccBetHistory_RefreshTime, gRecordNewUserChampG1History_RefreshTime,
    gRecordNewHorseChampG1History_RefreshTime, gRecordUserChampG1History_RefreshTime,
    gRecordUserChampHistory_RefreshTime, gRecordUserDayChampHistory_RefreshTime, gRecordHorseChampHistory_RefreshTime,
    gRecordUserBetHistory_RefreshTime, gRecordUserAccBetHistory_RefreshTime, gRecordHorseKingHistory_RefreshTime,
    gRecordGroupG1ChampHistory_RefreshTime, gRecordGroupChampHistory_RefreshTime,
    gRecordGroupDayChampHistory_RefreshTime;

inline std::int64_t gRecordUserNoofG1_RefreshCount = 0, gRecordUserTopTrainer_RefreshCount = 0,
                    gRecordUserNoofTopTrainer_RefreshCount = 0, gRecordHorseTopHorse_RefreshCount = 0,
                    gRecordHorseNoofTopHorse_RefreshCount = 0, gRecordGroupTopGroup_RefreshCount = 0,
                    gRecordUserFullWin_RefreshCount = 0;
inline Array<std::int64_t, 11> gRecordRaceSeries_RefreshCount;  // by series, from 1

inline int gRecordGroupG1ChampHistory_Start = 0;  // its next page

}  // namespace RecordF

namespace UserInfoF {
inline std::int64_t gRecordUserRegionRank_RefreshCount = 0, gRecordUserWorldRank_RefreshCount = 0;
}
namespace UserGroupF {
inline std::int64_t gRecordGroupNoofG1_RefreshCount = 0;
}
namespace RaceF {
inline std::string gRAW_RefreshTime;  // the races of the world event
}
namespace NewShopF {
inline std::string gPKS_RefreshTime;  // the packages
}
