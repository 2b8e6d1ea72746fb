// The built-in table of the jockeys.
#pragma once
#include "text/wording.h"

struct JockeyRow {
  int number, region, grade;
  int running_methods[4];  // 2 well, 1, 0 not at all
  int photo, action;
  Wording name;
};
extern const JockeyRow jockey_table[198];
