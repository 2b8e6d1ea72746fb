// The unfinished purchase on the device: an app that stops between the store and the game server goes on from here.
#pragma once

namespace SaveDataF {

void SaveInApp();
void getInApp();
void ClearInApp();

}  // namespace SaveDataF
