#include "groups/group_screen.h"

#include <utility>

#include "groups/group.h"
#include "net/hooks.h"
#include "net/renewal.h"
#include "ui/base/hooks/groups.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace UserGroupF;

void GroupScreen::Init() {
  show_first_view();
  if (PubF::gGRPID != 0) PrepareMemberList(true);
}

void GroupScreen::Update() {
  ranking_.update();
  members_.PrepareShirtTexture();
  if (gUserGroupInfo == GroupView::information && !PubF::gSystemProcessing) renew(gGroup_Fresh, "N01");
  if (MsgBoxF::gMsgBoxResult != -1 && std::exchange(gConfirmQuitGroupProcess, false)) LoadingBoxF::BackScene(1);
  if (back_pressed()) Back_Process();
}

View* GroupScreen::view() {
  switch (gUserGroupInfo) {
    case GroupView::directory: return &directory_;
    case GroupView::information: return &information_;
    case GroupView::applicants: return &applicants_;
    case GroupView::members: return &members_;
    case GroupView::help: return &help_;
    default: return nullptr;
  }
}

void GroupScreen::Draw_Main() {
  DrawF::Draw_BG();
  PubF::Draw_TopBar();
  if (!ranking_.draw() && view()) view()->draw();
}

void GroupScreen::MouseUp() {
  if (ranking_.take_tap() || PubF::TopBarMouseUp()) return;
  if (view()) view()->take_tap();
}

void GroupScreen::Back_Process() {
  if (ranking_.is_open()) return ranking_.close();
  switch (gUserGroupInfo) {
    case GroupView::directory:
    case GroupView::information: return LoadingBoxF::BackScene(1);
    case GroupView::challenge: gUserGroupInfo = GroupView::challenges; return;
    default: return show_first_view();
  }
}
