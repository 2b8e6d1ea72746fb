// How horses join the legends of state/legends.h. Both read records of 15 fields from where the reply stands.
#pragma once
#include "core/record.h"

namespace LegHorseF {

void append_legends(Fields& reply, int count);  // a page of the list
void welcome_legend(Fields& reply);             // one that has just been retired; it is selected

}  // namespace LegHorseF
