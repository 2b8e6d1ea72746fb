// The small marks of lists and panels: stars, class badges, flags, cups, ranks and bars. Places are design units.
#pragma once
#include <cstdint>

#include "core/geometry.h"

namespace PubF {

// lGrade: 0 to 7 stars; lGradePer: percent of the next one. lBorn: 2 blue, 1 pink, else gold.
void DrawStar(int lGrade, int lGradePer, int lBorn, int lLeft, int lTop, int lWidth, int lHeight);

// GI, GII, GIII, or an empty badge; lINT 1: an international race. It is as large as asked at 58 x 40, and shrinks and
// grows with the square. A count stands on a bar as wide as lValueWidth, or for 0 as the badge.
void Draw_Class(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight);
void Draw_Class(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight, bool lDrawValue,
                std::int64_t lValue, int lValueWidth);
void Draw_ShortClass(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight);  // G1, G2, G3

// Regions 1 to 7, see state/race_table.h; 7 is Dubai.
void DrawFlag(int lRegion, int lLeft, int lTop, int lWidth = 120, int lHeight = 80);
void DrawFlag(int lRegion, int lLeft, int lTop, int lWidth, int lHeight, Color lColor);
inline constexpr int name_flag_room = 58;                  // that a name leaves free,
void draw_name_flag(int region, int cell_right, int top);  // for a flag at the end of its cell
void DrawFlag1(int lRegion, int lLeft, int lTop, int lWidth = 40, int lHeight = 40);

void DrawGroupLevel(int lLevel, int lLeft, int lTop, int lWidth, int lHeight);  // 0 to 19
int DrawUserCup(int lCupNo, int lNoofCup, int lLeft, int lTop);                 // the next cup's x; 0 if none was drawn
void Draw_ArrowUpDown(int lUpDown, int lLeft, int lTop);                        // 1 up, else down; it bobs
void Draw_RecordRankNo(int lNo, int lLeft, int lTop);                           // 0: unplaced; in a cell of 80 x 56

void draw_room_tag(int room, float left, float top);  // a trainer's room, 78 x 24: as his own in the bottom bar

// How often a place was won; lRunNo: 1 to 4, else unplaced.
void Draw_RunNo(int lRunNo, int lLeft, int lTop, std::int64_t lValue, int lValueWidth);

void Draw_ChampPoint(std::int64_t lTotalPoint, int lLeft, int lTop, int lWidth, int lHeight);
void DrawSingleColorBar(int lLeft, int lTop, int lWidth, int lHeight, Color lColor);

// Panels take (0, 0, 0, 0) for their own colour.
inline Color given_or(Color color, Color own) { return color == Color{0, 0, 0, 0} ? own : color; }

}  // namespace PubF
