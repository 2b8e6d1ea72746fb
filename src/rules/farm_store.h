// How a horse joins the breeding farm (gBHO). Both read a record of 58 fields from where the reply stands.
#pragma once
#include "core/record.h"

namespace NetProcessF {

void ChangeBornHorseInfo(Fields& reply, int row);  // into a row that is there
int append_born_horse(Fields& reply);              // gives back the new row

}  // namespace NetProcessF
