// What a request shows the player: while it waits, and when it fails. Defined in ui/.
#pragma once
#include <string_view>

namespace ConnectBoxF {
void DrawConnectBox(float lTimeElapsed);
}
namespace MsgBoxF {
void Start_MsgBox(std::string_view lMessage, int lMode);
}
