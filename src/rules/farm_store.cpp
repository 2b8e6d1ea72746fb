#include "rules/farm_store.h"

#include "core/date.h"
#include "core/number.h"
#include "net/fields.h"
#include "rules/horses.h"
#include "state/horses.h"

using namespace BreedF;

void NetProcessF::ChangeBornHorseInfo(Fields& reply, int row) {
#define FIELD(read, column) column[row] = ListedField{reply}.read();
#include "state/breeding_record.inc"
#undef FIELD

  // The server tells how far a limit lies above the one that all horses have. Longevity and fertility have no more.
  constexpr int common_limit = 50;
  for (Column<int>* const limits :
       {&gBHO_MaxSkill1, &gBHO_MaxSkill2, &gBHO_MaxSkill3, &gBHO_MaxSkill4, &gBHO_MaxSkill5, &gBHO_MaxSkill6,
        &gBHO_MaxSkill7, &gBHO_MaxSkill8, &gBHO_MaxSkill9, &gBHO_MaxSkill10})
    (*limits)[row] = to_int(double{common_limit} + (*limits)[row]);
  gBHO_MaxSkill11[row] = gBHO_MaxSkill12[row] = common_limit;
  PubF::gSumBornSkillPoint(row);

  const int seconds = to_int(PubF::Val(gBHO_StartDate[row]));
  gBHO_StartDate[row] = seconds >= 1 ? PubF::DateToStr(PubF::NowAddSec(seconds)) : "";
}

int NetProcessF::append_born_horse(Fields& reply) {
  const int row = gBHO.add();
  ChangeBornHorseInfo(reply, row);
  return row;
}
