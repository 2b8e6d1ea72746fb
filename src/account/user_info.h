// The trainer's office: his trophies, who he is, his record, his ranks and his secretary. Scene "UserInfo".
#pragma once
#include "account/record_panel.h"
#include "account/secretary_choice.h"
#include "ranking/panel.h"
#include "ui/guide.h"
#include "ui/screen.h"

class UserInfoScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  bool CheckNewUserButton() override;
  void MouseUp() override;

  void Draw_UserDetail();
  void draw_credentials(float top);

  RecordPanel record_;
  ranking::Panel ranking_;
  SecretaryChoice secretaries_;
  Button ButChangePWD, ButLink, ButUserWorldRank, ButUserRegionRank;
  Guide guide_;
};
