// Friends, as far as screens other than the chat deal with them.
#pragma once
#include <string>

#include "core/lifetime.h"

namespace FriendF {
inline std::string& gAddFriend_UserID = of_login;  // whom Prepare_FriendRequest invites
}
