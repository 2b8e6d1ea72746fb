// The championships' table and the rankings: R06, and all D but D33.
#include "server/replies.h"

namespace server {

Feature rankings_feature() {
  return {
      .rows = {},
  };
}

}  // namespace server
