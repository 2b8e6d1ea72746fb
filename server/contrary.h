// The other manner of the stand-in. Another server may do much that this one never does, though the rules of the
// protocol allow it: here it does so, and shows what the client has only learnt from this one. `./play` never does.
//
// Its replies are bent in contrary.cpp on their way out. Where the world itself must be otherwise, so that a later
// reply agrees, the rule asks `world.contrary`: sales of three days, small fields, cancelled medal races.
#pragma once
#include <string>

#include "server/replies.h"

namespace server {

std::string answer_contrarily(const ReplyRow& row, Request& request);

bool is_cancelled(const World& world, const RaceKey& key);  // a medal race, as its entries close

}  // namespace server
