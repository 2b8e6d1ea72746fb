// Moves of the long test: chat, rooms, friends and mail.
#include <algorithm>

#include "server/computer.h"
#include "tests/support/long_play.h"

namespace {

server::Id somebody(LongPlay& play) {
  const server::Id ids[] = {play.other_player().id, play.other_player().id, play.player().id, 17,
                            server::computer_id(1, play.luck.below(server::trainers_a_region))};
  return play.luck.one_of(ids);
}

void deal_with_friends(LongPlay& play) {
  const server::Id id = somebody(play);
  const int deal = play.luck.below(4);
  deal == 0 ? play.ask("F06", id, play.luck.below(2)) : deal == 1 ? play.ask("F05", id) : play.ask("F03", id);
  if (const auto& asking = play.player().friend_requests; !asking.empty() && play.luck.percent(50))
    play.ask("F05", asking.front());
  const Fields list = play.ask("F01");
  const int friends = int(play.player().friends.size()), requests = int(play.player().friend_requests.size());
  EXPECT_EQ(list.size(), 2 + 19 * friends + 9 * requests);
  EXPECT_LE(friends + requests, 20);
}

void talk(LongPlay& play) {
  play.ask("U20", play.luck.between(0, 4));
  const int room = play.player().room;
  const Fields before = play.ask("MSG2", room, "");
  const std::string last = before.text(before.size() - 4), text = play.luck.digits(12);
  play.ask("MSG1", room, last, "a name", text);
  EXPECT_EQ(std::ranges::count(play.world().messages, text, &server::Message::text), 1);
  const Fields after = play.ask("MSG2", room, last);
  EXPECT_EQ(after.text(after.size() - 1), text);
  EXPECT_EQ(play.ask("MSG2", room, after.text(after.size() - 4)).size(), 1);
}

void write_and_fetch_mail(LongPlay& play) {
  play.ask("M03", somebody(play), "Hello");
  const Fields page = play.ask("M01", 0, 0, 0);
  EXPECT_EQ(page.size(), 6 + 8 * page.num(5));
}

const Moves moves{{"deal with friends", deal_with_friends}, {"talk", talk}, {"write mail", write_and_fetch_mail}};

}  // namespace
