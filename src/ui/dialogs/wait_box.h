// The wait box: the screen dimmed, and a small animation. Whoever waits for something outside the game draws it.
#pragma once

namespace ConnectBoxF {
void DrawConnectBox();
}
