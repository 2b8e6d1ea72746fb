// Buying horses: B01, B02, D33.
#include "server/replies.h"

namespace server {

Feature market_feature() {
  return {
      .rows = {},
  };
}

}  // namespace server
