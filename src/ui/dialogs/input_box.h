// The box into which the player types. ask_for_text (ui/dialogs/ask.h) opens it in one of these modes and waits for the
// answer; the texts stand in MsgBoxF::gInputBoxText then.
#pragma once
#include <cstdint>
#include <string>

#include "ui/dialogs/modal_box.h"

namespace Input {
enum Mode : int {
  // Whoever opens these does something with the texts.
  account = 1,  // id and password. MsgBoxF::gInputBoxResult is 2 if the player wants the social login instead
  trainer_name,
  horse_name,
  group_name,
  first_password,
  new_password,        // the old one, and the new one twice
  horse_comment = 10,  // presets: the comment, the horse's name

  // These do all themselves, up to the request.
  mail = 7,  // presets: the receiver's id, his name
  mail_reply = 11,
  group_notice = 8,
  medals_to_coins = 12,
  medals_to_diamonds,
  medals_to_player,
  horse_to_player,  // the selected one of the ranch
  group_payment,
  foal_to_player,  // the selected one
};
}  // namespace Input

namespace MsgBoxF {

inline int gInputBoxMode = 0;  // 0: closed
void CloseInputBox(int answer = 0);

// Where a field opens a pad (ui/dialogs/key_pads.h). A mode that has such fields sets these as it draws.
inline Buttons ButStartNumber, ButStartKeyboard;

// What the requests of the medals send
inline int gGoldChangeType = 0;  // 1 to coins, 2 to diamonds
inline std::int64_t gGoldChangeTotal = 0;
inline std::int64_t gGoldTransferUserID = 0, gGoldTransferTotal = 0;
inline std::string gGoldTransferPWD;  // never logged or shown

}  // namespace MsgBoxF
