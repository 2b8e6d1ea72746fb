// What a request shows the player: while it waits, and when it fails. Defined in ui/ and ranch/.
#pragma once
#include <string>
#include <string_view>

#include "state/box_kinds.h"

namespace RanchF {
void remember_horses();  // a request ends in doubt: what the next list has besides them is new to the player
}  // namespace RanchF
namespace MsgBoxF {

// The message box as it was last opened. The result is -1 until the player has answered.
inline std::string gMessage;
inline int gMsgBoxMode = 0, gMsgBoxResult = 0;
inline int gButtonType1 = 0, gButtonType2 = 0, gButtonType3 = 0;
inline std::string gMsgbox_DownloadLink;

void Start_MsgBox(std::string_view lMessage, int lMode, int lButtonType1 = 0, int lButtonQty1 = 0, int lButtonType2 = 0,
                  int lButtonQty2 = 0, int lButtonType3 = 0, int lButtonQty3 = 0);
// The same for a trouble of the connection: a message that it covers comes back once it is answered.
void tell_of_trouble(std::string_view text, int mode, int button_type = 0, int second_button_type = 0);
int message_box_opening();  // the number of the box that is shown: an answer belongs to one of them
void NoCredits();
void NoCoin();
void NoGold();

}  // namespace MsgBoxF
