// Race cards, starts and results: R02, R03, R04, R16, R17.
#include "server/replies.h"

namespace server {

Feature card_feature() {
  return {
      .rows = {},
  };
}

}  // namespace server
