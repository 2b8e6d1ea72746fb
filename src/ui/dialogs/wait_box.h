// The wait box: the screen dimmed, a small animation, and what is waited for. Whoever waits for something outside the
// game draws it.
#pragma once
#include <string_view>

namespace ConnectBoxF {
void DrawConnectBox(std::string_view awaited);
}
