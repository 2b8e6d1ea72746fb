// The racing calendar that screens read: the races by region and slot, the race clock, and what the server adds.
#pragma once
#include <cstdint>
#include <string>

#include "core/date.h"
#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/rows.h"
#include "state/lookup.h"

namespace MedalRace {
enum : int { open, closed, cancelled };  // for entries
}

namespace RaceF::inline of_run {

inline constexpr int gNoofRegion = 6;     // 1 Hong Kong, 2 Australia, 3 Japan, 4 Britain, 5 America, 6 France
inline constexpr int gNoofRaceList = 64;  // slots of a block of four hours; 61 to 64 are the international races
inline constexpr int gNoofRaceIntList = 35;
inline constexpr int gNoofSeries = 5;

template <class T>
using PerRegion = Lookup<T, gNoofRegion + 1>;
template <class T>
using PerSlot = PerRegion<Lookup<T, gNoofRaceList + 1>>;
template <class T>
using PerRecord = Lookup<T, gNoofRaceIntList + 1>;

// The races, [region][slot]. In the player's region, slots 61 to 64 hold the international races of the race count that
// enter_international_race was asked for last: ask before you read them.
inline PerSlot<std::string> gRaceDesc, gRaceRacecourse;  // names in the player's language
inline PerSlot<int> gRaceNoofSec;                        // length of the slot in seconds
inline PerSlot<int> gRaceDistance;                       // metres
inline PerSlot<int> gRaceLand;                           // the track it is run on, by its number
inline PerSlot<int> gRaceGround;                         // 1 turf, 2 dirt
inline PerSlot<int> gRaceLeftRightTurn;                  // 1 clockwise, 2 counter-clockwise
inline PerSlot<int> gRaceTurnRoundLevel;                 // bends, 0 to 4; 0: a straight course
inline PerSlot<int> gRaceObliqueLevel;                   // slope, 0 to 2
inline PerSlot<int> gRaceClass;                          // 8 GI, 7 GII, 6 GIII
inline PerSlot<int> gRaceInt, gRaceLocal;                // 1: an international race, a local race
inline PerSlot<int> gRaceActionPoint;                    // to enter
inline PerSlot<int> gRaceRegisterCredits;                // entry fee: credits, in an international race coin
inline PerSlot<int> gRaceFirstCredits, gRaceSecondCredits, gRaceThirdCredits;
inline PerSlot<int> gRaceFirstCoin, gRaceSecondCoin, gRaceThirdCoin;
inline PerSlot<std::string> gRaceHorseSkill;  // the skills it asks for, a character each
inline PerSlot<int> gRaceSeries;              // 1 to 5, 0 for none
inline PerSlot<std::string> gRaceCondition;   // who may enter: codes, each ended by "/"
inline PerSlot<int> gRaceWT;                  // weight carried in pounds, 0: by class
inline PerSlot<int> gRaceNoofRacingHorse;     // most runners

// The international races by record number; the fields mean the same.
inline PerRecord<std::string> gRIN_Desc, gRIN_Racecourse, gRIN_Condition;
inline PerRecord<std::string> gRIN_HorseSkill;  // nothing reads it
inline PerRecord<int> gRIN_Region;              // whose race it is; 7 is Dubai
inline PerRecord<int> gRIN_No, gRIN_NoofSec, gRIN_Distance, gRIN_Land, gRIN_Ground, gRIN_LeftRightTurn,
    gRIN_TurnRoundLevel, gRIN_ObliqueLevel, gRIN_Class, gRIN_Int, gRIN_Local, gRIN_ActionPoint, gRIN_RegisterCoin,
    gRIN_FirstCredits, gRIN_SecondCredits, gRIN_ThirdCredits, gRIN_FirstCoin, gRIN_SecondCoin, gRIN_ThirdCoin,
    gRIN_Series, gRIN_WT, gRIN_NoofRacingHorse;

// The race clock. A race count is the number of blocks of four hours since 2020/03/21 00:00; all times are the
// server's.
inline std::int64_t gRAICount = 0;                         // the next race to start: its race count,
inline int gRAIRacNo = 1;                                  // its slot,
inline int gRAIRIN_No = 0;                                 // its international record, 0 for none; nothing reads it,
inline Time gRaceStartTimeCur{};                           // and when it starts
inline std::int64_t gRAILastCount = 0, gRAILastRacNo = 0;  // the race before it
inline std::int64_t gRAINextCount = 0, gRAINextRacNo = 0;  // the race after it
inline PerSlot<Time> gRaceStartTime;                       // each slot's next start, in the player's region only
inline Time gLastGetRaceNoDate{};                          // when the clock was read last, by the device's time

// From the server: weather and suited skills of the coming races, newest first, entries 1 to 200.
inline PerRegion<Lookup<std::int64_t, 201>> gRaceInfoNext_Count;
inline PerRegion<Lookup<int, 201>> gRaceInfoNext_RacNo;
inline PerRegion<Lookup<std::string, 201>> gRaceInfoNext_Str;  // the weather's digit, then the skills

// Prizes of the series, entries 1 to 5
inline PerRegion<Lookup<int, gNoofSeries + 1>> gRSE_Series;
inline PerRegion<Lookup<int, gNoofSeries + 1>> gRSE_Type;  // 1: one horse must win them all; else one player
inline PerRegion<Lookup<int, gNoofSeries + 1>> gRSE_Credits, gRSE_Coin, gRSE_JockeyCoupon, gRSE_Food1, gRSE_Food2,
    gRSE_Food3, gRSE_Food4, gRSE_Food5, gRSE_Food6, gRSE_Food7, gRSE_Food8, gRSE_Item1, gRSE_Item2, gRSE_Item3,
    gRSE_Item4, gRSE_Item5, gRSE_Item6, gRSE_Horse5, gRSE_Horse6;

// Championship points by category and finishing place
inline Rows gCAP;
inline Column<int> gCAP_Type{gCAP}, gCAP_Class{gCAP}, gCAP_Local{gCAP}, gCAP_Run1{gCAP}, gCAP_Run2{gCAP},
    gCAP_Run3{gCAP}, gCAP_Run4{gCAP}, gCAP_Run5{gCAP}, gCAP_Run6{gCAP}, gCAP_Run7{gCAP}, gCAP_Run8{gCAP},
    gCAP_Run9{gCAP}, gCAP_Run10{gCAP}, gCAP_RunOther{gCAP};
inline Column<int> gCAP_MinHorse{gCAP};  // fewest runners for which the points count

}  // namespace RaceF::inline of_run

namespace RaceF {

inline Fresh& gRaceList_Fresh = of_season;  // the prizes, points, weather and skills above

// The weather of the next race
inline int &gRaceCurWeather = of_region, &gRaceCurWeather_Region = of_region, &gRaceCurWeather_RacNo = of_region;
inline std::int64_t& gRaceCurWeather_Count = of_region;

// The player's nearest entry; all 0 for none. The Last fields are what the bottom bar has shown.
inline std::int64_t &gRaceNearRegister_Region = of_region, &gRaceNearRegister_Count = of_region;
inline int& gRaceNearRegister_RacNo = of_region;
inline int& gRaceNearRegister_JOCID = of_region;              // nothing reads this
inline std::string& gRaceNearRegister_HorseName = of_region;  // nor this
inline std::int64_t &gRaceNearRegister_LastRegion = of_region(-1), &gRaceNearRegister_LastCount = of_region(-1);
inline int& gRaceNearRegister_LastRacNo = of_region(-1);

// Races of the world event: no reply fills these yet
inline Rows gRAW{of_region};
inline Column<std::string> gRAW_Desc{gRAW}, gRAW_Racecourse{gRAW}, gRAW_Condition{gRAW};
inline Column<int> gRAW_No{gRAW}, gRAW_Distance{gRAW}, gRAW_Land{gRAW}, gRAW_Class{gRAW}, gRAW_Int{gRAW},
    gRAW_ActionPoint{gRAW}, gRAW_RegisterCredits{gRAW}, gRAW_FirstCredits{gRAW}, gRAW_SecondCredits{gRAW},
    gRAW_ThirdCredits{gRAW}, gRAW_WT{gRAW}, gRAW_Weather{gRAW}, gRAW_NoofRaceHorse{gRAW};

inline Rows gFCR{of_login};  // medal races
inline Column<int> gFCR_No{gFCR};
inline Column<int> gFCR_Region{gFCR}, gFCR_RAC_No{gFCR};  // the race of the table that it is run like
inline Column<std::string> gFCR_EndDate{gFCR};            // when entries close, by the device's time
inline Column<int> gFCR_NoofRegister{gFCR}, gFCR_Weather{gFCR}, gFCR_RegisterActionPoint{gFCR}, gFCR_RegisterGold{gFCR},
    gFCR_FirstGold{gFCR}, gFCR_SecondGold{gFCR}, gFCR_ThirdGold{gFCR}, gFCR_RegisterCoin{gFCR}, gFCR_FirstCoin{gFCR},
    gFCR_SecondCoin{gFCR}, gFCR_ThirdCoin{gFCR}, gFCR_FirstCredits{gFCR}, gFCR_SecondCredits{gFCR},
    gFCR_ThirdCredits{gFCR};
inline Column<int> gFCR_Status{gFCR};  // a MedalRace
inline Column<std::string> gFCR_SortStr{gFCR};
inline Column<int> gFCR_SortNo{gFCR};                // rows in the order in which they are shown
inline std::string& gFCR_OnlineRace = of_login;      // numbers of the races that run now, each between two "~"
inline int& gFCR_MaxRegisterUser = of_login(3);      // horses a player may enter in one race
inline std::string& gFCR_UpdateDateTime = of_login;  // the server's stamp of this list, "" for no list
inline Fresh& gFCR_Fresh = of_login;                 // what has changed need not be asked,
inline Fresh& gFCR_List_Fresh = of_login;            // nor the whole list

}  // namespace RaceF
