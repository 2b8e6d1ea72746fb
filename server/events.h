// The table of the championships as R06 tells it.
#pragma once
#include "server/replies.h"

namespace server {

Record list_championships(Request& request);

}  // namespace server
