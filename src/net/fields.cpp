#include "net/fields.h"

#include "text/foreign_text.h"

using PubF::CStr;

std::string read_name(Fields& r) { return foreign::shown_name(r.decoded()); }

int read_within(Fields& r, int least, int most) {
  const int place = r.place(), number = r.num();
  if (number < least || number > most)
    throw DamagedReply("field " + CStr(place) + " is not within " + CStr(least) + " to " + CStr(most));
  return number;
}
