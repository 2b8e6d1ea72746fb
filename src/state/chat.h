// The chat rooms that the player has been in, with what the server sent of each, and the messages of the current one.
#pragma once
#include <cstdint>
#include <string>

#include "core/rows.h"

namespace ChatF {

inline int gUserRoomNo = 0;  // where the player is

inline Rows gRoom;
inline Column<int> gRoomNo{gRoom};
inline Column<std::string> gRoomLastDateTime{gRoom}, gRoomMsgStr{gRoom};

inline Rows gMsg{0};
inline Column<std::string> gMsgDateTime{gMsg}, gMsgUSR_Name{gMsg}, gMsgText{gMsg};
inline Column<std::int64_t> gMsgUSR_ID{gMsg};
inline Column<int> gMsgHeight{gMsg};
inline bool gRoomFirstLoadData = false;      // the next reply rebuilds all messages
inline std::string gGetRoomUserRefreshTime;  // when to ask who is in the room

}  // namespace ChatF

namespace RoomListF {
inline std::string gUserGetRoomRefreshTime;  // until then the list of rooms is not asked for again
}  // namespace RoomListF
