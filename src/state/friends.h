// Friends, as far as screens other than the chat deal with them.
#pragma once
#include <string>

namespace FriendF {
inline std::string gAddFriend_UserID;  // whom Prepare_FriendRequest invites
}
