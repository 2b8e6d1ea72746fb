// What stored results ask of the race rules.
#pragma once

namespace RaceF {
int getChampAddPoint(int lType, int lClass, int lInt, int lLocal, int lRunNo, int lNoofRegisterUser);
}
