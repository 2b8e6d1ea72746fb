// The player's group, the groups that he may ask to join, and who has asked to join his. All of it outlives the scene.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/date.h"
#include "core/lifetime.h"
#include "groups/results.h"
#include "state/groups.h"
#include "state/notices.h"

// What the scene shows. The three of the championships have nothing to draw.
enum class GroupView { directory, information, applicants, members, help, entrants, challenges, challenge };

namespace UserGroupF {

inline GroupView& gUserGroupInfo = of_login(GroupView::directory);
inline bool& gConfirmQuitGroupProcess = of_login;  // the group is gone: the scene is left as soon as no box waits

// ---- His own. Its id and his position stand in state/notices.h, its funds and rank in state/groups.h.

struct Trainer {
  std::int64_t id = 0;
  std::string name{};
};

struct GroupInfo {
  Trainer leader{};
  std::string name{}, founded{}, notice{};
  int region = 0, level = 0;
  int members = 0, most_members = 0, applicants = 0;
  int recruits = 0;  // 1: it takes applications
  Results record{}, season{};
  std::int64_t season_points = 0;
};
inline GroupInfo& gGroupInfo = of_login;

inline bool is_leader() { return PubF::gGRPPosition == Position::leader; }
inline bool has_a_say() { return PubF::gGRPPosition >= Position::sub_leader; }

void show_first_view();                           // his group, or the directory if he has none
void QuitGroupProcess();                          // he has left it or lost it
inline void ask_anew() { gGroup_Fresh = false; }  // his page is out of date
void group_has_changed();  // its members, their positions or funds: its score and the rankings too

// ---- The directory

struct ListedGroup {
  int id = 0;
  std::string leader{}, name{};
  int region = 0, level = 0, members = 0, most_members = 0;
  std::int64_t international = 0, g1 = 0;
};
inline std::vector<ListedGroup>& gGroupList = of_login;

// ---- Applicants

struct Applicant {
  std::int64_t id = 0;
  std::string name{};
  int region = 0;
  std::int64_t international = 0, g1 = 0, g2 = 0;
};
inline std::vector<Applicant>& gGroupRequest = of_login;
void DeleteUserGroupRequest(std::int64_t user);
void count_applicants(int waiting);  // the badge of who may accept them stays until the last is answered

// These lists have come, and need not be asked for again. The members' list tells where each is, the player too.
inline Fresh &gGroupInfo_InviteMemberRefresh = of_login, &gGroupInfo_GroupMemberRefresh = of_region;

}  // namespace UserGroupF

namespace NetProcessF {
void FillGroupInfo(Fields& r);  // the record of his own group; what he has opened of it stays open
}
