// Rooms and chat: MSG, U19, U20.
#include "server/replies.h"

namespace server {

Feature chat_feature() {
  return {
      .rows = {},
  };
}

}  // namespace server
