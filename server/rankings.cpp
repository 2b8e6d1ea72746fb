// The championships' table and the rankings: R06, and all D but D33.
#include "server/events.h"
#include "server/replies.h"

namespace server {

Feature rankings_feature() {
  return {
      .rows =
          {
              {"R06", record, "vfldcu..", list_championships},
          },
  };
}

}  // namespace server
