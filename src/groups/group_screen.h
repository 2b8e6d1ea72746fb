// All about groups, one view at a time; replies choose it too (groups/group.h). Scene "UserGroup".
#pragma once
#include "groups/applicants.h"
#include "groups/directory.h"
#include "groups/help.h"
#include "groups/information.h"
#include "groups/member_list.h"
#include "ranking/panel.h"
#include "ui/screen.h"

class GroupScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  UserGroupF::View* view();  // null for one that has nothing to show
  void Back_Process();

  ranking::Panel ranking_;
  UserGroupF::Directory directory_;
  UserGroupF::Information information_{ranking_};
  UserGroupF::Applicants applicants_;
  UserGroupF::MemberList members_;
  UserGroupF::Help help_;
};
