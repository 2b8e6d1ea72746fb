// Speed, stamina and reserve of a runner.
#pragma once

namespace RunF {

void AddSpeed(int lHorseNo, float lAddFlag, float lMaxSpeed);  // up to a limit; who is faster is slowed down to it
void ReduceSpeed(int lHorseNo, float lReduceFlag);             // below 0: the runner gets faster
void ReduceTopPower(int lHorseNo, float lPower);
bool spent(int runner);                                // stamina or reserve is used up: he cannot get faster
bool CheckHorseTooSlow(int lHorseNo, bool lVerySlow);  // he is in the others' way
void tire(int runner);                                 // once an interval: reserve by speed, ceiling by reserve
void ReduceCurPower(int lHorseNo, float lReduceFlag);
float ReduceSpeedRound(int lHorseNo, float lAddSpeed);  // the same way, measured on the rail of a bend
int FindTheFastestHorseNo();

}  // namespace RunF
