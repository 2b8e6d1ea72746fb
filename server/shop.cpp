// Payments, packages and what diamonds buy: P, U04, U06, U23, U24, U26.
#include "server/replies.h"

namespace server {

Feature shop_feature() {
  return {
      .rows = {},
  };
}

}  // namespace server
