// What other features call in groups/.
#pragma once

namespace UserGroupF {
void PrepareUserGroupList();
void PrepareMemberList(bool lChat);
void PrepareGroupInfoUpdate();  // sends the group's notice
}  // namespace UserGroupF
