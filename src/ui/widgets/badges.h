// Small things that many screens show: numbers, counts on icons, the moving icons of a
// horse's skills, and the badges of championship titles.
#pragma once
#include <string_view>

#include "core/checked.h"
#include "core/geometry.h"

namespace DrawF {

void DrawNumber(std::string_view lNumber, int lLeft, int lTop, int lWidth, int lHeight, int lAlignment, Color lColor);
void DrawQty(int lQty, int lLeft, int lTop);

// Skills 1 to 12. Every icon of a skill shows the same frame. lLevel 0 is a skill that the horse lacks, -1 one whose
// level is not given; a lit icon moves.
void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, int lWidth, int lHeight,
                bool lLightOn);
void Draw_Skill(int lSkill, int lLeft, int lTop, int lWidth, int lHeight, bool lLightOn);

void Draw_ChampTitleCode(int lEventNo, int lLeft, int lTop);

}  // namespace DrawF
