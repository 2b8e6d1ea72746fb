// A list of horses that comes in pages. Its writer calls Body::page with the same cursor.
#pragma once
#include "net/reply.h"

// Reads how many rows follow, and where the next page begins. The cursor moves before the rows are taken and only if
// the page is sound, so that asking again brings no horse twice. After the last page it is back at the start.
// One without rows ends the list only if it leads nowhere new.
struct PageHead {
  int rows;
  bool is_last;
};
PageHead begin_page(Reply& r, int& cursor, void (*clear)());
