/*
 * Sends the horses after the last one received, as many as fit the budget; the list must be in
 * ascending order of id, or horses would be skipped.
 */
#include "server/pages.h"

namespace server {

void add_page(Record& reply, const Request& request, const std::vector<const Horse*>& horses,
              void (*add_row)(Record&, const World&, const Horse&)) {
  const Id after = request.own.whole(0);
  const int budget = request.own.num(1);
  std::vector<const Horse*> page;
  // A trial record, because the number of rows has to go out before the rows.
  Record measured;
  for (const Horse* const horse : horses) {
    if (horse->id <= after) continue;
    add_row(measured, request.world, *horse);
    // The first row is taken even if it exceeds the budget, so each page moves the client on.
    if (!page.empty() && std::ssize(measured.text()) > budget) break;
    page.push_back(horse);
  }
  // An empty page is tested first, since an empty list has no last horse.
  const bool is_last = page.empty() || page.back() == horses.back();
  add(reply, page.size(), is_last ? 0 : page.back()->id);
  for (const Horse* const horse : page) add_row(reply, request.world, *horse);
}

}  // namespace server
