#include "rules/legends.h"

#include "net/fields.h"
#include "state/legends.h"
#include "state/notices.h"

namespace LegHorseF {

// Nothing shows whether a legend may breed, nor its two kinds of championship results.
void append_legends(Fields& reply, int count) {
  // clang-format off
  static const FieldTable legend_fields{
      gLOR_ID, gLOR_Region, decoded(gLOR_Name), gLOR_Sex, unused, gLOR_HR, gLOR_Hair, gLOR_Grade,
      gLOR_INT, gLOR_G1, gLOR_IntResultList, gLOR_TopHorse, gLOR_WorldTopHorse, unused, unused};
  // clang-format on
  legend_fields.append(reply, count, gLOR);
}

void welcome_legend(Fields& reply) {
  append_legends(reply, 1);
  gLegHorseSelect = gLOR.size() - 1;
}

}  // namespace LegHorseF
