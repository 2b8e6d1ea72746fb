// A list of horses that goes out in pages. The request's own fields are the last horse received, and about how many
// characters a page may have.
#pragma once
#include <vector>

#include "server/replies.h"

namespace server {

// Adds how many rows follow, the last of them (0 on the last page), and the rows.
void add_page(Record& reply, const Request& request, const std::vector<const Horse*>& horses,
              void (*add_row)(Record&, const World&, const Horse&));

}  // namespace server
