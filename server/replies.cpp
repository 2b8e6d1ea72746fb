#include "server/replies.h"

namespace server {

const std::span<const ReplyRow> replies{};

}  // namespace server
