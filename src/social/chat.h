// What the chat keeps while its window is closed, and what the message server's replies write.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/lifetime.h"
#include "social/trainer.h"
#include "state/chat.h"
#include "state/notices.h"

namespace ChatF {

enum class Tab { room, friends, group };  // the friends tab shows the room's talk too
inline Tab& gSeletChatType = of_login(Tab::room);
inline bool& gShowMailOn = of_login;  // the button in a row writes a mail, instead of adding or removing a friend

inline std::vector<social::Trainer>& gRoomUsers = of_season;  // the best first
inline std::string& gInputText = of_login;

constexpr float refresh_time = 10000, silence_after_posting = 16000;  // ms
inline float& gInputRefreshInterval = of_login(refresh_time);         // until messages are fetched
inline float& gInputInterval = of_login;                              // until the player may write again

inline Fresh &gFriendsOnline_Fresh = of_login, &gGroupOnline_Fresh = of_login;

inline bool shows_group() { return gSeletChatType == Tab::group; }
inline Channel& room_channel() { return gRoomChannels[gUserRoomNo]; }
inline Channel& group_channel() { return gGroupChannels[PubF::gGRPID]; }
inline Channel& shown_channel() { return shows_group() ? group_channel() : room_channel(); }
inline bool can_talk() { return shows_group() ? PubF::gGRPID >= 1 : gUserRoomNo >= 1; }

}  // namespace ChatF
