// What the group requests tell: the directory, a group's record, its applicants and its members.
#pragma once
#include "server/replies.h"

namespace server {

Record list_groups(Request& request);                    // N01: his own, or those that he may ask to join
Record list_applicants(Request& request, Group& group);  // N04
Record list_members(Request& request, Group& group);     // N08

Record refused_with_group(const Request& request, int number);  // the record of the one that he is in follows

}  // namespace server
