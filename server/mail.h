// Mail: M01, M02, M03.
#pragma once
#include "server/world.h"

namespace server {

void send_mail(World& world, Mail mail);  // numbers and dates it; a computer trainer answers in a minute

}  // namespace server
