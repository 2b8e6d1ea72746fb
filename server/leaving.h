// The answers to a horse's three ways out of the stable: H03, H07, H10. Their one field names the horse.
#pragma once
#include "server/replies.h"

namespace server {

Record retire_horse(Request& request);
Record send_to_farm(Request& request);
Record send_to_legends(Request& request);

}  // namespace server
