// Rooms and chat: MSG1 to MSG9, U19, U20. The message server is told no password, and mostly not even who asks.
#include <algorithm>
#include <cctype>
#include <map>

#include "server/badges.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/luck.h"
#include "server/mail.h"
#include "server/replies.h"
#include "server/talk.h"
#include "server/tally.h"

namespace server {
namespace {

constexpr Seconds remembered = 10 * minute;  // of the computer's talk
constexpr std::size_t most_lines = 100;      // of one reply
constexpr int longest_text = 100;

constexpr bool is_room(Id channel) { return channel >= 1 && channel <= rooms; }

// People always are. Of the computer's trainers some are for a count, and more of them in the higher rooms, and those
// who have just written something.
bool is_online(const World& world, Id id, Seconds time) {
  if (!is_computer(id)) return world.find(id) != nullptr;
  const auto is_recent = [&](const Message& one) { return one.sender == id && one.time > time - remembered; };
  if (std::ranges::any_of(world.messages, is_recent)) return true;
  return Luck(world.seed, "online", id, count_at(time)).percent(10 + 20 * trainer_of(world, id).room);
}

std::vector<Id> computers_in(const World& world, int room, Seconds time) {
  std::vector<Id> ids = computers_of(all_regions);
  std::erase_if(ids, [&](Id id) { return trainer_of(world, id).room != room || !is_online(world, id, time); });
  return ids;
}

std::vector<Id> users_of(const World& world, int room) {
  std::vector<Id> ids = computers_in(world, room, world.now);
  for (const auto& [id, player] : world.players)
    if (player.room == room) ids.push_back(id);
  return ids;
}

// ---- Talk

std::vector<Id> speakers_of(const World& world, Id channel, Seconds time) {
  if (is_room(channel)) return computers_in(world, static_cast<int>(channel), time);
  std::vector<Id> ids;
  for (const Member& member : world.groups.at(channel).members)
    if (is_computer(member.id) && member.joined <= time && is_online(world, member.id, time)) ids.push_back(member.id);
  return ids;
}

// Year to second, then 000 for the computer and a rising number for the others: as texts they stand in order.
std::string stamp_of(Seconds time, int in_that_second) {
  std::string stamp = date_of(time);
  std::erase_if(stamp, [](unsigned char c) { return !std::isdigit(c); });
  return stamp + three_digits(std::min(in_that_second, 999));
}

std::map<std::string, Message> posts_after(const World& world, Id channel, const std::string& last) {
  std::map<std::string, Message> lines;
  std::map<Seconds, int> in_second;
  for (const Message& message : world.messages) {
    if (message.channel != channel) continue;
    const std::string stamp = stamp_of(message.time, ++in_second[message.time]);
    if (stamp > last) lines[stamp] = message;
  }
  return lines;
}

Record lines_after(const World& world, Id channel, const std::string& last) {
  std::map<std::string, Message> lines = posts_after(world, channel, last);
  for (Seconds time = world.now - world.now % between_remarks; time > world.now - remembered; time -= between_remarks) {
    if (stamp_of(time, 0) <= last) break;
    const std::vector<Id> speakers = speakers_of(world, channel, time);
    if (speakers.empty()) continue;
    const Id speaker = Luck(world.seed, "talk", channel, time).one_of(speakers);
    lines[stamp_of(time, 0)] = {.sender = speaker, .text = remark_of(world, speaker, channel, time)};
  }
  while (lines.size() > most_lines) lines.erase(lines.begin());
  Record reply = accepted();
  for (const auto& [stamp, line] : lines) {
    add(reply, stamp, line.sender, Encoded{name_of(world, line.sender)});
    add_message(reply, line.sender, line.text);
  }
  return reply;
}

// A post has no transaction number. One that is sent again is known by its first copy, which the sender has not seen.
Record post(Request& request, Id channel) {
  World& world = request.world;
  const std::string last = request.own.text();
  request.own.skip();  // the name that he gives himself
  const Message message{.channel = channel,
                        .sender = request.player->id,
                        .time = world.now,
                        .text = PubF::Left(request.own.decoded(), longest_text)};
  if (message.text.empty()) return refused(2);
  const bool is_resend = std::ranges::any_of(posts_after(world, channel, last), [&](const auto& line) {
    return line.second.sender == message.sender && line.second.text == message.text;
  });
  if (!is_resend) world.messages.emplace_back(message).number = world.new_id();
  return lines_after(world, channel, last);
}

Record post_in_room(Request& request) {
  const int room = request.own.num();
  return room == request.player->room ? post(request, room) : refused(1);
}

Record fetch_of_room(Request& request) {
  const int room = request.own.num();
  return is_room(room) ? lines_after(request.world, room, request.own.text()) : refused(1);
}

Record post_in_group(Request& request) {
  request.own.skip();  // his room
  const Group* const his = request.world.group_of(request.player->id);
  if (!his || his->id != request.own.whole()) return refused(1);
  Record reply = post(request, his->id);
  mark_group_chat_read(request.world, *request.player);  // the reply brings him what he has not seen yet
  return reply;
}

Record fetch_of_group(Request& request) {
  const Id group = request.own.whole();
  return request.world.groups.contains(group) ? lines_after(request.world, group, request.own.text()) : refused(1);
}

// ---- Who is there

Record list_users(Request& request) {
  const World& world = request.world;
  const int room = request.own.num();
  if (!is_room(room)) return refused(1);
  const std::vector<Id> users = users_of(world, room);
  Record reply = accepted(users.size());
  for (const Id id : users) {
    const Player user = trainer_of(world, id);
    const Career career = trainer_career(world, id);
    add(reply, id, Encoded{user.name}, user.social_id);
    for (const int event : {world_top_trainer, world_top_horse, top_trainer, top_horse})
      add(reply, titles_of(world, id, event));
    add(reply, std::ranges::count(world.titles, id, &Title::owner), career.international, career.g1);
  }
  add(reply, unused, unused, unused, unused, unused);  // for one who is not among them
  return reply;
}

Record list_online(Request& request) {
  std::string online;
  for (const std::string& id : PubF::getData2(request.own.text(1), "~"))
    if (is_online(request.world, PubF::to_whole(id), request.world.now)) online += id + "~";
  return accepted(online);
}

// ---- Rooms: one of each type, with the type's number

void add_rooms(Record& reply, const World& world) {
  constexpr int of_this_type = 1;
  for (int room = 1; room <= rooms; ++room) add(reply, of_this_type, room, room, users_of(world, room).size());
}

Record list_rooms(Request& request) {
  Record reply = accepted();
  add_rooms(reply, request.world);
  return reply;
}

Record enter_room(Request& request) {
  constexpr int any = 0, newcomers_room = 1, public_room = 2;
  Player& player = *request.player;
  const int room = request.own.num();
  if (room != any && !is_room(room)) return refused(1);
  player.room = room != any ? room : champion_level(request.world, player.id) == 0 ? newcomers_room : public_room;
  Record reply = accepted(player.room);
  add_rooms(reply, request.world);
  return reply;
}

}  // namespace

Feature chat_feature() {
  return {
      .rows =
          {
              {"MSG1", chat, "..u..", post_in_room},
              {"MSG2", chat, "..", fetch_of_room},
              {"MSG3A", chat, ".", list_users},
              {"MSG6", chat, "..", list_online},
              {"MSG7", chat, "...u..", post_in_group},
              {"MSG8", chat, "..", fetch_of_group},
              {"MSG9", chat, "..", list_online},
              {"U19", record, "vld", list_rooms},
              {"U20", other, "vldupc.t", enter_room},
          },
  };
}

}  // namespace server
