// The mails of the game and of other players, in two tabs, and beside the list the one that is open. Scene "Mail".
#pragma once
#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "ui/base/scroll_list.h"
#include "ui/screen.h"

class MailScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  // What follows from the mailbox and the tab. It is worked out when they change, not on every pass.
  struct Texts {
    std::string headline, title, body;
  };
  struct Overview {
    int changes = 0;
    std::vector<int> rows{};  // of the tab, newest first
    std::array<int, 3> unread{};
    bool has_read_mail = false;
    std::map<int, Texts> texts{};  // by row, of those that have been in view
  };
  const Overview& overview();
  const Texts& texts_of(int row);

  void show_tab(int tab);
  void draw_entry(int row, float top);
  void draw_open_mail(int row);
  float draw_letter(int row);
  void draw_tabs();
  void ask_to_delete_read_mails();

  std::optional<Overview> overview_;
  ScrollList list_{{195, 60, 615, 600}, 100};
  ScrollView letter_{{840, 80, 420, 525}};
  float letter_height_ = 0;
  Buttons ButTab;
  Button ButDeleteAll, ButFacebook, ButDelete, ButReply;
  const Texture Texicon_email_open = load_picture("icon_email_open");
};
