// What lists and panels tell about a horse. Places are design units. A text colour of (0, 0, 0, 0) is white; weights
// are given in pounds and shown in the player's unit.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace PubF {

// Name, running methods, sex and age. lChangeRM: the method for this race, 0 for all of lRM. With an owner the name
// tells whether it is the player's, and the room that it runs for can stand above.
void DrawHorseInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::string_view lHorseName,
                   int lChangeRM, std::string_view lRM, std::string_view lSex, int lHR, int lAge,
                   std::int64_t lUserID = 0, std::int64_t lUserMeID = 0, int lRoomNo = 0,
                   int lSpare = 0);  // lSpare: room that the name leaves free at its end
void DrawHorseInfoDist(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::string_view lHorseName,
                       int lChangeRM, std::string_view lRM, std::string_view lSex, int lHR, int lAge, int lMinDistance,
                       int lMaxDistance);
Texture getSpecialHorseTex(std::string_view lSex, int lHR);  // the sex icon, with a badge for a special coat

void DrawHorseStarDistance(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, int lGrade, int lGradePer,
                           int lBorn, std::int64_t lMinDistance, std::int64_t lMaxDistance);
void DrawHorseChamp(int lLeft, int lTop, int lBorn, std::int64_t lMinDistance, std::int64_t lMaxDistance);
void DrawFatherMother(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lFatherName,
                      std::string_view lMotherName, int lSize = 1);  // lSize: 1, or 2 for large

std::string distance_text(std::int64_t metres);  // with their unit
std::string distance_range(std::int64_t least, std::int64_t most);
int getActWeight(int lWeight);        // in the player's unit
std::string weight_text(int pounds);  // with its unit
// Between lBWeight1 and lBWeight2 it is at its best.
void DrawHorseWeight(int lLeft, int lTop, int lWidth, int lHeight, int lWeight, int lBWeight1, int lBWeight2,
                     bool lDisplayArrow, int lAlg = 4);
void DrawRaceWTWeight(int lLeft, int lTop, int lWidth, int lHeight, int lWT, int lWeight);

// How it was prepared: codes as the server sends them, see horse_strips.cpp.
void DrawRaceHorseSkill(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lHorseSkill);
void DrawHorseTrain(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lTrainList);
int DrawAllowTrain(int lAllowTrain, int lDrink, int lLeft, int lTop, int lWidth,
                   int lHeight);  // 1 good, 2 normal, 3 bad, 4 thirsty

// Its races, as a row of tags.
void DrawRaceLastTenRecord(int lLeft, int lTop, std::string_view lLastTenRecord);
void DrawHorseLastTenRecord(int lLeft, int lTop, std::string_view lLastTenRecord);
int DrawHorseKing20Record(int lLeft, int lTop, std::string_view lHorseKingList);  // gives back its points

}  // namespace PubF
