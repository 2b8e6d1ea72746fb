#include "server/mail.h"

#include "server/computer.h"
#include "server/replies.h"
#include "server/settle.h"

namespace server {
namespace {

void answer_mail(World& world, const Due& due) {
  send_mail(world, {.receiver = due.player,
                    .sender = due.computer,
                    .type = Mail::personal,
                    .title = "Thank you! See you at the races."});
}

void welcome(World& world, Player& player) {
  send_mail(world, {.receiver = player.id,
                    .title = "Welcome to the races",
                    .text = "Your stable is ready, and a gift is waiting for you. Good luck!"});
}

void prepare(World& world, Player& player) {
  send_mail(world, {.receiver = player.id,
                    .sender = computer_id(player.region, 1),
                    .type = Mail::personal,
                    .title = "What a finish! Where did you find that horse?"});
}

}  // namespace

void send_mail(World& world, Mail mail) {
  if (is_computer(mail.receiver) && mail.type == Mail::personal)
    in_a_minute(world, {.errand = Errand::answer_mail, .player = mail.sender, .computer = mail.receiver});
  if (!world.find(mail.receiver)) return;
  mail.number = world.new_id();
  mail.time = world.now;
  world.mails.push_back(mail);
}

Feature mail_feature() {
  return {
      .rows = {},
      .dues = {{Errand::answer_mail, answer_mail}},
      .welcome = welcome,
      .far_along = prepare,
  };
}

}  // namespace server
