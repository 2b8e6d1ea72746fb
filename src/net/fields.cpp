#include "net/fields.h"

using PubF::CStr;

int read_within(Fields& r, int least, int most) {
  const int place = r.place(), number = r.num();
  if (number < least || number > most)
    throw DamagedReply("field " + CStr(place) + " is not within " + CStr(least) + " to " + CStr(most));
  return number;
}
