// A list of horses that comes in pages. Its writer calls Body::page with the same cursor.
#pragma once
#include "net/reply.h"

// Reads how many rows follow, and where the next page begins. The cursor moves before the rows are taken and only if
// the page is sound, so that asking again brings no horse twice. After the last page it is back at the start.
struct PageHead {
  int rows;
  bool is_last;
};
enum class EmptyPage { ends, goes_on };  // what a page without rows does to its list when it has a cursor
PageHead begin_page(Reply& r, int& cursor, void (*clear)(), EmptyPage empty = EmptyPage::ends);
