// The player's friends and those who ask to be: the lists, and the requests that change them (F01, F03 to F06).
#pragma once
#include <cstdint>
#include <vector>

#include "core/lifetime.h"
#include "social/trainer.h"

namespace FriendF {

// The player himself, then his friends in the order in which they came
inline std::vector<social::Trainer>& gFriend = of_login;
// Their indices as they are shown: who is online first, then the best
inline std::vector<int>& gFriend_SortNo = of_login;
inline std::vector<social::Trainer>& gRequesters = of_login;

void SortFriendList();

bool list_is_known();       // and nobody new has asked
void Prepare_FriendList();  // shows the friends tab, at once while the list is known
void accept_request(std::int64_t requester);
void refuse_request(std::int64_t requester);
void remove_friend(std::int64_t id);

}  // namespace FriendF
