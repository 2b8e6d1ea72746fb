// Small things that many screens show: the hint beside a button, numbers, counts on icons, the moving icons of a
// horse's skills, and the badges of championship titles.
#pragma once
#include <string_view>

#include "core/checked.h"
#include "core/geometry.h"

namespace DrawF {

// An arrow beside a button, and a bubble with the text if there is one. The button is in pixels. lDirection: the bubble
// stands 1 left, 2 right, 3 above, 4 below.
void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText);
void Draw_BlueBox(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText);

void DrawNumber(std::string_view lNumber, int lLeft, int lTop, int lWidth, int lHeight, int lAlignment, Color lColor);
void DrawQty(int lQty, int lLeft, int lTop, Color lDefaultColor, float lTimeElapsed, bool lShrink);

// Skills 1 to 12. Every icon of a skill shows the same frame. lLevel 0 is a skill that the horse lacks, -1 one whose
// level is not given; a lit icon moves. lHighLight changes nothing.
inline Array<int, 13> gHorseSkillNo;          // the frame, 0 until the skill is first drawn
inline Array<float, 13> gHorseSkillInterval;  // ms on that frame
void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, int lWidth, int lHeight,
                bool lLightOn);
void Draw_Skill(int lSkill, int lLeft, int lTop, bool lLightOn, bool lHighLight);
void Draw_Skill(int lSkill, int lLeft, int lTop, int lWidth, int lHeight, bool lLightOn, bool lHighLight);
void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, bool lLightOn, bool lHighLight);
void getNewSkillNo(int lSkill, int lMaxArr, bool lLightOn);  // lMaxArr: the last frame

void Draw_ChampTitleCode(int lEventNo, int lLeft, int lTop);

}  // namespace DrawF
