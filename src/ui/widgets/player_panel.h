// What lists and panels tell about trainers, groups and jockeys, and the plain cells and counts beside them. Places are
// design units; a text colour of (0, 0, 0, 0) is white.
#pragma once
#include <cstdint>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace PubF {

// lINT, lG1: how many international and GI races were won; without lDrawClass they are left out.
void DrawUserInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, Texture lShirtTex,
                  std::string_view lUserName, std::int64_t lINT, std::int64_t lG1, bool lDrawClass = true);
void DrawGroupInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::int64_t lGRPID,
                   std::string_view lGroupName, std::int64_t lINT, std::int64_t lG1, int lLevel,
                   bool lDrawClass = true);
void DrawUserGroupInfo(int lLeft, int lTop, int lWidth, int lHeight, int lGroupPos, std::string_view lGroupName,
                       bool lMyGroup);  // lGroupPos: 9 the leader
void DrawJockeyInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, int lJOCID,
                    std::string_view lJockeyName, int lJockeyGrade);

// A picture as a cell, with a title or an icon in it. Both give back where the next cell begins.
int DrawSimpleHeader(Texture lHeadingTex, int lLeft, int lTop, std::string_view lTitle, Texture lTex);
// lType: how the title looks, see player_panel.cpp. Without lCondition the cell stays empty. lTexHeight 0: its own.
int DrawSimpleDetail(Texture lDetailTex, int lLeft, int lTop, std::string_view lTitle, int lType, Texture lTex,
                     bool lCondition = true, int lAlignment = 3, int lTexHeight = 0);

// How often each place was won; the second without fourths.
void Draw_RecordRanking(int lLeft, int lTop, int lWidth, std::int64_t lFirst, std::int64_t lSecond, std::int64_t lThird,
                        std::int64_t lFourth, std::int64_t lLost);
void Draw_RecordRanking2(int lLeft, int lTop, int lWidth, std::int64_t lFirst, std::int64_t lSecond,
                         std::int64_t lThird, std::int64_t lLost);

}  // namespace PubF

namespace HorseListF {
void DrawJockeyPhoto(int lJOCID, int lLeft, int lTop, int lWidth,
                     int lHeight);  // jockeys of grade 5 and above have one
}
