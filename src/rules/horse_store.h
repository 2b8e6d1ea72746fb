// The player's race horses in this region (gHOR): how they come and go, and which one is selected. Rows move up when a
// horse leaves; only gHORID names one for good.
#pragma once
#include "core/record.h"
#include "state/horses.h"

namespace MainScrF {

int horse_count();           // they are the rows from 1 on
int selected_horse();        // its row; 0 when there is none. Ask this, never gSelectHorseNo
void select_horse(int row);  // and the camera goes there; a training or a food that was chosen for another is dropped

void DeleteHorseInfo(int lArrNo);  // another horse is selected then
void SortStableList();             // fills gStableList

Whereabouts CheckHorseInStable(int row);

}  // namespace MainScrF

namespace NetProcessF {

inline constexpr int horse_record_fields = 145;

// Both read a record from where the reply stands.
void ChangeHorseInfo(Fields& reply, int row);  // into a row that is there; with 0 the record is passed over
int append_horse(Fields& reply);               // gives back the new row, which is selected

}  // namespace NetProcessF
