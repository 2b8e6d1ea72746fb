// The chat and the mailbox, with little in them and with much.
#include "bench/screen.h"
#include "social/bubbles.h"
#include "social/chat.h"
#include "social/mailbox.h"
#include "state/mail.h"
#include "ui/base/hooks/social.h"

namespace {

// The channel is replaced only after the three settles, so that whatever they put into it is gone
// and just the lines pushed here remain.
template <int lines>
void show_chat(Player& player) {
  using namespace ChatF;
  player.log_in_at("Gift");
  Start_Chat(false);
  for (int polls = 0; polls < 3; ++polls) player.settle();
  room_channel() = {.first_load = false};
  // The senders 5 and 6 take turns, so no two neighbouring lines have the same one.
  for (int line = 0; line < lines; ++line)
    PushMsg(room_channel(), {.sender = 5 + line % 2, .stamp = "202405201200", .name = "Ann Other"},
            "Who do you like in the next race?");
  gInputRefreshInterval = 1e12f;
  gRoomUsers_Fresh = true;
}

// The mails come on top of those the login brought. All have the type that gMailScreen selects
// below, and the sorting waits until the last row is filled.
template <int count>
void show_mails(Player& player) {
  using namespace MailF;
  player.log_in_at("Mail");
  for (int i = 0; i < count; ++i) {
    const int row = gMAS.add();
    gMASType[row] = system_mail;
    gMASDateTime[row] = "2024/05/20 11:00:00";
    gMASTitle[row] = "STM~Welcome_Email_Title~";
    gMASText[row] = "STM~Welcome_Email_Detail~";
  }
  SortMailSystem();
  gMailScreen = system_mail;
  gMailSystemArrNo = 1;
}

const ScreenBenchmarks short_talk("Chat20", show_chat<20>), long_talk("Chat5000", show_chat<5000>);
const ScreenBenchmarks few_mails("Mails20", show_mails<20>), many_mails("Mails1000", show_mails<1000>);

}  // namespace
