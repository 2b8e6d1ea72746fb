#include "net/pages.h"

#include "net/pump.h"

PageHead begin_page(Reply& r, int& cursor, void (*clear)()) {
  const int rows = r.count(), next = r.num();
  const bool has_next = (rows > 0 || next != cursor) && NetProcessF::ask_next_page(next);
  if (cursor == 0) clear();
  cursor = has_next ? next : 0;
  return {rows, !has_next};
}
