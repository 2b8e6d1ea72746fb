// The race card: which race it is, and its runners by post number (1 to 20).
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"

namespace RunV::inline of_run {
inline constexpr int gMaxRacingHorse = 20;
inline int gNoofRacingHorse = 0;
}  // namespace RunV::inline of_run

template <class T>
using PerRunner = Array<T, RunV::gMaxRacingHorse + 1>;
template <class T>
using PerPair = Grid<T, RunV::gMaxRacingHorse + 1, RunV::gMaxRacingHorse + 1>;

namespace RaceCardF::inline of_run {

// Which race it is: the one whose runners follow, never one that is only asked for
inline int gRaceCardRaceType = 0;           // a CardType
inline std::int64_t gRaceCardCount = 0;     // 0 for a medal race
inline int gRaceCardRacNo = 0;              // slot 1 to 64
inline std::int64_t gRaceCardServerNo = 0;  // the server's number of this running of the race
inline int gRaceRoomNo = -1;                // chat room that the card is opened from, -1 for none
inline bool gJockeyGuideOpen = false;       // the player has a runner here without a place; nothing reads it

// What the race table says about it
inline int gCur_RaceInt = 0, gCur_RaceClass = 0, gCur_RaceSeries = 0, gCur_RaceDistance = 0, gCur_RaceLand = 0,
           gCur_RaceGround = 0, gCur_RaceLeftRightTurn = 0;
inline int gCur_RaceFirstCredits = 0;    // nothing reads this
inline std::string gCur_RaceRacecourse;  // nor this

}  // namespace RaceCardF::inline of_run

namespace RaceF::inline of_run {

inline int gRaceWeather = 0;                 // 1 to 4
inline int gRaceTierceOpen = 0;              // nothing reads this
inline std::int64_t gRaceTierceJackpot = 0;  // nor this
inline int gRaceFCR_Region = 0;              // region of a medal race

// The race: a reply may list the runners in any order, and gRAC_No gives the post number of its row.
inline PerRunner<int> gRAC_No, gRAC_DrawNo, gRAC_RoomNo, gRAC_JOC_ID;
inline PerRunner<int> gRAC_Result;         // finishing place, 0 until the race has been run
inline PerRunner<float> gRAC_WinDistance;  // margin in hundredths of a horse length
inline PerRunner<int> gRAC_HOR_Adj1, gRAC_HOR_Adj2, gRAC_HOR_Adj3, gRAC_HOR_Adj4;

// Odds
inline PerRunner<int> gRAC_BetPoint;  // the server's weight of the runner
inline PerRunner<float> gRAC_BetWin, gRAC_BetPlace;
inline PerPair<float> gRAC_BetQ, gRAC_BetPQ, gRAC_BetSQ;
inline int gHotWinHorseNo = 0, gHotPlaceHorseNo = 0, gHotQHorseNo1 = 0, gHotQHorseNo2 = 0, gHotPQHorseNo1 = 0,
           gHotPQHorseNo2 = 0, gHotSQHorseNo1 = 0, gHotSQHorseNo2 = 0;

// The owner
inline PerRunner<std::int64_t> gRAC_USR_ID;  // 0 for a runner without owner
inline PerRunner<std::string> gRAC_USR_Name;
inline PerRunner<std::string> gRAC_FBID;  // his social login; nothing reads it
inline PerRunner<int> gRAC_USR_BodyStyle, gRAC_USR_BodyColour0, gRAC_USR_BodyColour1, gRAC_USR_BodyColour2,
    gRAC_USR_SleeveStyle, gRAC_USR_SleeveColour0, gRAC_USR_SleeveColour1, gRAC_USR_SleeveColour2, gRAC_USR_CapStyle,
    gRAC_USR_CapColour0, gRAC_USR_CapColour1, gRAC_USR_CapColour2;
inline PerRunner<std::int64_t> gRAC_USR_INT, gRAC_USR_G1, gRAC_USR_First, gRAC_USR_NoofRace, gRAC_USR_NoofTopTrainer,
    gRAC_USR_NoofTopHorse, gRAC_USR_NoofChampG1, gRAC_USR_NoofWorldTrainer;
inline PerRunner<int> gRAC_USR_TopCup1, gRAC_USR_TopCup2, gRAC_USR_TopCup3, gRAC_USR_TopCup10, gRAC_USR_TopCup13;

// The owner's group
inline PerRunner<std::string> gRAC_GRP_Name;
inline PerRunner<int> gRAC_GRP_ID, gRAC_GRP_Position, gRAC_GRP_Level, gRAC_GRP_NoofTopGroup, gRAC_GRP_INT, gRAC_GRP_G1,
    gRAC_GRP_TopCup5, gRAC_GRP_TopCup6, gRAC_GRP_TopCup12;
inline PerRunner<int> gRAC_GRP_Grade;  // no reply fills it

// The horse
inline PerRunner<std::int64_t> gRAC_HOR_ID;
inline PerRunner<std::string> gRAC_HOR_Name, gRAC_HOR_Sex, gRAC_HOR_Father, gRAC_HOR_Mother;
inline PerRunner<int> gRAC_HOR_Region, gRAC_HOR_Age, gRAC_HOR_Weight;
inline PerRunner<int> gRAC_HOR_WT;         // weight carried
inline PerRunner<int> gRAC_HOR_Condition;  // form
inline PerRunner<int> gRAC_HOR_HHCNo;      // its kind in the catalogue
inline PerRunner<int> gRAC_HOR_NoofBornGen;
inline PerRunner<int> gRAC_HOR_Point;  // championship points
inline PerRunner<int> gRAC_HOR_NoofRace, gRAC_HOR_INT, gRAC_HOR_G1, gRAC_HOR_First, gRAC_HOR_TopHorse,
    gRAC_HOR_WorldTopHorse;
inline PerRunner<std::string> gRAC_HOR_ResultList;          // its last ten races
inline PerRunner<int> gRAC_HOR_CommentNo, gRAC_HOR_PredNo;  // what the tipster says
inline PerRunner<std::string> gRAC_HOR_TrainList, gRAC_HOR_SkillList;

// How it runs
inline PerRunner<int> gRAC_HOR_MaxSpeed;  // cruising speed, cm in 500 ms of race time
inline PerRunner<int> gRAC_HOR_MinSpeed;
inline PerRunner<std::string> gRAC_HOR_TopSpeed;  // the reserve for the sprint, a decimal number
inline PerRunner<int> gRAC_HOR_Starting, gRAC_HOR_Control, gRAC_HOR_TurnRound;
inline PerRunner<int> gRAC_HOR_Distance;               // its best distance
inline PerRunner<std::string> gRAC_HOR_RunningMethod;  // begins with the running method, 1 to 4
inline PerRunner<int> gRAC_HOR_ChangeRunningMethod;    // the one that the player told the jockey, 0 for none
inline PerRunner<int> gRAC_HOR_RMPos;

// Its spurt. The race writes all but the first.
inline PerRunner<int> gRAC_HOR_Fire;  // 1 and 2 early, 3 and 4 late, 0 none
inline PerRunner<int> gRAC_HOR_FireOn, gRAC_HOR_FireParticleStart;
inline PerRunner<float> gRAC_HOR_FireStart, gRAC_HOR_FireDistance;  // cm
inline PerRunner<float> gRAC_HOR_FireParticleInterval;              // ms
inline bool gRAC_HOR_HaveFireParticle = false;

// Its coat: colour, hair and markings
inline PerRunner<int> gRAC_HOR_HR, gRAC_HOR_Hair, gRAC_HOR_HA, gRAC_HOR_HB, gRAC_HOR_HBColor, gRAC_HOR_HC, gRAC_HOR_HD,
    gRAC_HOR_HEColor1, gRAC_HOR_HEColor2, gRAC_HOR_HFColor1, gRAC_HOR_HFColor2, gRAC_HOR_HGColor1;

}  // namespace RaceF::inline of_run
