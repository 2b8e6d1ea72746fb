// The player's chat room, and all that has been said in the rooms and groups that he has been in.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/fresh.h"
#include "core/lifetime.h"

namespace ChatF {

inline int& gUserRoomNo = of_region;  // where the player is

// A message, laid out once when it comes.
struct Bubble {
  std::int64_t sender = 0;
  std::string stamp{};  // year, month, day, hour and minute in 12 digits, then whatever the server adds
  std::string name{};
  std::vector<std::string> lines{};
  bool continues = false;  // the same sender in the same minute: no name stands above it
  float top = 0, width = 0, next_top = 0;
};

// The talk of one room or group.
struct Channel {
  std::vector<Bubble> bubbles{};
  std::string last_stamp{};       // of the last that was fetched: the server is asked for what came after it
  bool first_load = true;         // nothing has been fetched since the player came in
  int new_messages = 0;           // since he last saw the end
  float position = 0;             // how far he has scrolled
  bool is_dragged = false;        // it stays where his finger has it
  std::vector<Bubble> deleted{};  // by him, though the next fetch brings them again
};
using Channels = std::map<std::int64_t, Channel>;
inline Channels &gRoomChannels = of_region, &gGroupChannels = of_login;

inline Fresh& gRoomUsers_Fresh = of_season;  // who is in the room

}  // namespace ChatF

namespace RoomListF {
inline Fresh& gRooms_Fresh = of_region;  // the list of rooms
}  // namespace RoomListF
