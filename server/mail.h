// Mail: M01, M02, M03.
#pragma once
#include "core/record.h"
#include "server/world.h"

namespace server {

void send_mail(World& world, Mail mail);  // numbers and dates it; a computer trainer answers in a minute

// The text of a mail or a chat line. The game itself may name a message of the client, as "STM~Key~field~".
void add_message(Record& reply, Id sender, const std::string& text);

}  // namespace server
