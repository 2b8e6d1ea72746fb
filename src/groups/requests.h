// What the group's screens ask of the server. Each keeps what it is given until the reply has been read.
#pragma once
#include <cstdint>
#include <string>

#include "core/lifetime.h"
#include "groups/group.h"

namespace UserGroupF {

// groups/group_requests.cpp
void PrepareCreate(const std::string& name);  // the shop opens if he cannot pay
void PrepareAddRequest(int group);
void PrepareGroupRequestList();                     // shows the applicants, at once if they are known
void PrepareRequestAccept(std::int64_t applicant);  // unless the group is full
void PrepareRequestDelete(std::int64_t applicant);
void switch_recruiting();
void PrepareQuitGroup();

// groups/member_requests.cpp
void with_members(void (*use)());  // now, or when their list has come; not at all if it does not
void PrepareLeaderDeleteMember(const Trainer& member);
void PrepareChangeLeader(const Trainer& member);
void PrepareChangePosition(const Trainer& member, int position);

// For N14, which no screen sends: 1 the record of GI wins, 2 all results, 3 the cups
inline int& gGroupDeleteRecordType = of_login;

}  // namespace UserGroupF
