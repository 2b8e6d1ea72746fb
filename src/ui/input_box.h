// The box into which the player types. ask_for_text (ui/ask.h) opens it and waits for the answer; the texts stand in
// MsgBoxF::gInputBoxText. What each mode asks for is in ui/input_modes.cpp.
//
// Who opens one of these does something with the texts when they are confirmed:
//   1 id and password of an account; MsgBoxF::gInputBoxResult is 2 if the player wants the social login instead
//   2 trainer name   3 horse name   4 group name   5 first password   6 old and new password   10 comment on a horse
// These do all themselves, up to the request:
//   7 mail and 11 reply (receiver's id, his name)   8 notice of the group   12 medals for coins   13 medals for
//   diamonds 14 medals for another player   15 the ranch's selected horse for him   17 the selected foal   16 payment
//   to a group
#pragma once
#include <cstdint>
#include <string>

#include "ui/modal_box.h"

namespace MsgBoxF {

inline int gInputBoxMode = 0;  // 0: closed
void CloseInputBox();

// What the requests of modes 12 to 14 send
inline int gGoldChangeType = 0;  // 1 medals for coins, 2 for diamonds
inline std::int64_t gGoldChangeTotal = 0;
inline std::int64_t gGoldTransferUserID = 0, gGoldTransferTotal = 0;
inline std::string gGoldTransferPWD;  // never logged or shown

}  // namespace MsgBoxF
