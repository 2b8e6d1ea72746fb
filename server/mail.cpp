/*
 * Keeps the letters between trainers and hands them to the phones. All mail enters the world
 * through send_mail, which gives it its number and time; list_mails later sends the headings in
 * pages and marks them as taken, and give_text sends the longer text of a system mail when it is
 * asked for. Letters to computer trainers are not stored but leave an errand, which answer_mail
 * carries out when it is due.
 */
#include "server/mail.h"

#include <algorithm>
#include <array>
#include <ranges>
#include <set>

#include "server/computer.h"
#include "server/replies.h"
#include "server/settle.h"

namespace server {
namespace {

constexpr int page = 20, most_waiting = 100, longest_text = 100;

// Those above the last number that the phone has of their type. With the last page, all have been delivered.
Record list_mails(Request& request) {
  World& world = request.world;
  const Id reader = request.player->id;
  // Indexed by the type itself, so place 0 stays unused; the request's fields begin at 0, hence
  // the type - 1 below.
  std::array<int, Mail::group + 1> waiting{};
  std::vector<const Mail*> new_ones;
  for (const Mail& mail : world.mails) {
    if (mail.receiver != reader) continue;
    // Counted over the whole box, not just over this page.
    waiting[mail.type] += !mail.taken;
    if (mail.number > request.own.whole(mail.type - 1)) new_ones.push_back(&mail);
  }
  // With 45 new mails this answer has the first 20 and says that there are more, so nothing is
  // marked as taken yet.
  const bool more = new_ones.size() > page;
  if (more) new_ones.resize(page);
  Record reply = accepted(more, waiting[Mail::system], waiting[Mail::personal], waiting[Mail::group], new_ones.size());
  for (const Mail* const mail : new_ones) {
    const Player sender = trainer_of(world, mail->sender);
    // The time goes out as seconds relative to now. A sender who is no longer known has region 0.
    add(reply, mail->number, mail->time - world.now, sender.id != 0 ? sender.region : 0, mail->type);
    add_message(reply, mail->sender, mail->title);
    add(reply, !mail->text.empty(), mail->sender, Encoded{sender.name});
  }
  // Uses |= so that mails taken earlier, and those of other readers, keep their mark.
  for (Mail& mail : world.mails) mail.taken |= !more && mail.receiver == reader;
  return reply;
}

// Anybody may ask, so what people write never stands in a text.
Record give_text(Request& request) {
  const auto mail = std::ranges::find(request.world.mails, request.own.whole(), &Mail::number);
  if (mail == request.world.mails.end() || mail->type != Mail::system) return refused(1);
  Record reply = accepted();
  add_message(reply, mail->sender, mail->text);
  return reply;
}

// A letter has no transaction number. One that is sent again is known by its first copy: the last that the two have
// written to each other, or, since a computer trainer keeps none, the answer that is due.
bool is_resend(const World& world, const Mail& letter) {
  constexpr Seconds offered_again = 10 * minute;
  const auto is_answered = [&](const Due& due) {
    return due.errand == Errand::answer_mail && due.player == letter.sender && due.computer == letter.receiver;
  };
  const auto is_between_them = [&](const Mail& mail) {
    // Compares the two as a set, so the direction does not matter. If A writes "Hi", B answers and
    // A writes "Hi" again, the last mail between them is B's, and the second "Hi" counts as a new
    // letter.
    return mail.type == letter.type && std::set{mail.sender, mail.receiver} == std::set{letter.sender, letter.receiver};
  };
  const auto mails = std::views::reverse(world.mails);
  const auto last = std::ranges::find_if(mails, is_between_them);
  // While a computer trainer's answer is due, a further letter to him counts as a copy whatever
  // its title.
  return std::ranges::any_of(world.dues, is_answered) ||
         (last != mails.end() && last->sender == letter.sender && last->title == letter.title &&
          last->time > world.now - offered_again);
}

Record take_mail(Request& request) {
  enum { box_full = 1, nobody };
  World& world = request.world;
  const Id receiver = request.own.whole();
  if (trainer_of(world, receiver).id == 0) return refused(nobody);
  const Mail letter{.receiver = receiver,
                    .sender = request.player->id,
                    .type = Mail::personal,
                    .title = PubF::Left(request.own.decoded(), longest_text)};
  // Asked before the box is checked: a copy of the letter that filled the box must be accepted
  // like the first, not refused as box_full.
  if (is_resend(world, letter)) return accepted();
  const auto waits = [&](const Mail& mail) { return mail.receiver == receiver && !mail.taken; };
  if (std::ranges::count_if(world.mails, waits) >= most_waiting) return refused(box_full);
  send_mail(world, letter);
  return accepted();
}

void answer_mail(World& world, const Due& due) {
  send_mail(world, {.receiver = due.player,
                    .sender = due.computer,
                    .type = Mail::personal,
                    .title = "Thank you! See you at the races."});
}

// Title and text name messages of the client; sender and type stay at the defaults of Mail.
void welcome(World& world, Player& player) {
  send_mail(world, {.receiver = player.id, .title = "STM~Welcome_Email_Title~", .text = "STM~Welcome_Email_Detail~"});
}

void prepare(World& world, Player& player) {
  send_mail(world, {.receiver = player.id,
                    .sender = computer_id(player.region, 1),
                    .type = Mail::personal,
                    .title = "What a finish! Where did you find that horse?"});
}

}  // namespace

void send_mail(World& world, Mail mail) {
  // Stands before the search for the receiver, because a computer trainer is not found there and
  // the function would end without planning his answer.
  if (is_computer(mail.receiver) && mail.type == Mail::personal)
    in_a_minute(world, {.errand = Errand::answer_mail, .player = mail.sender, .computer = mail.receiver});
  if (!world.find(mail.receiver)) return;
  // Replaces whatever number and time the caller has set. Appending keeps the list in the order of
  // sending, on which is_resend relies when it searches from the back.
  mail.number = world.new_id();
  mail.time = world.now;
  world.mails.push_back(mail);
}

void add_message(Record& reply, Id sender, const std::string& text) {
  // Both conditions are needed: a player's own text that begins with "STM~" goes out encoded like
  // any other, so he cannot name a message.
  const bool names_message = (sender == game_itself || sender == 0) && text.starts_with("STM~");
  names_message ? reply.add(text) : reply.encoded(text);
}

// The handlers are private to this file, so this table is the way by which requests, due answers
// and new accounts reach them.
Feature mail_feature() {
  return {
      .rows =
          {
              {"M01", other, "fvldfupc...", list_mails},
              {"M02", other, "vfffld.", give_text},
              {"M03", other, "vldupc..", take_mail},
          },
      .dues = {{Errand::answer_mail, answer_mail}},
      .welcome = welcome,
      .far_along = prepare,
  };
}

}  // namespace server
