// The tables of lists and rankings: a heading and rows of bars, whose cells hold a text or an icon. There is one table
// at a time, declared anew on every pass:
//
//   PubF::ClearHeaderArr();
//   PubF::SetHeaderArr(TxtF::Race_JockeyName, 350);
//   PubF::SetHeaderArr(PubF::Texicon_coin, 120);
//   PubF::Draw_New_Bar_Heading(40, 100);
//   for each row in view: PubF::SetDetailArr(0, name, 1, 3); ... PubF::Draw_New_Bar_Detail(1, 0, selected, 0, top);
//
// Columns count from 0. One that was not declared throws.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "core/rows.h"
#include "engine/pictures/resources.h"
#include "ui/widgets/career.h"

namespace PubF {

inline Rows gHeader{0};
inline Column<int> gHeaderWidth{gHeader};
inline Column<int> gHeaderLeft{gHeader};  // from the table's left edge; known once the heading has been drawn

void ClearHeaderArr();
void SetHeaderArr(std::string_view lTitle, int lFieldWidth, int lAlignment = 4);
void SetHeaderArr(WinBadge badge, int lFieldWidth);
void SetHeaderArr(Texture lTex, int lFieldWidth);  // at its own size
void SetHeaderArr(Texture lTex, int lFieldWidth, int lTexWidth, int lTexHeight);

// A cell keeps what it holds until it is set again. lTextType: 1 and 2 a text, 3 a number, which is not drawn when it
// is 0, any other draws nothing. Without a colour the cell takes that of its row.
void SetDetailArr(int lArrNo);  // empty
void SetDetailArr(int lArrNo, std::string_view lDesc, int lTextType, int lAlignment);
void SetDetailArr(int lArrNo, std::string_view lDesc, int lTextType, Color lTextColor, int lAlignment);
void SetDetailArr(int lArrNo, Texture lTex, int lTexWidth = 0, int lTexHeight = 0);  // 0, 0: at its own size

int Draw_New_Bar_Heading(int lLeft, int lTop);  // 50 high; gives back the table's width

// A row, 56 high; gives back its right edge. lColorType: 1 dark, 2 light, 3 orange, 4 red, 5 blue, 6 green. lHighLight
// lights the columns up to lHighLightCols, or all. Dark rows turn blue for lLocal and for the player's own row.
int Draw_New_Bar_Detail(int lColorType, bool lLocal, bool lHighLight, int lLeft, int lTop,
                        bool lRecordUserHighLight = false);
int Draw_New_Bar_Detail(int lColorType, bool lLocal, bool lHighLight, int lHighLightCols, int lLeft, int lTop,
                        bool lRecordUserHighLight = false);

}  // namespace PubF
