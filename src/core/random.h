// Seeded random streams. While a race seed is loaded, everything in the program draws from the race's stream, so the
// order of all draws is part of the race.
#pragma once
#include <string>

float uniform();                      // in [0, 1); what the streams fall back to
void set_uniform(float (*source)());  // for tests; nullptr gives the real source back

namespace PubF {

inline std::string gRndSeed, gRndServerSeed, gBetRndSeed, gRndClickSeed;

float Rnd();
float RndClick();
int Rnd_below(int count);     // floor(Rnd x count), the product in 32 bits
std::string RndStrNo();       // 3 to 19 letters: a check key
std::string RndShortStrNo();  // 2 to 4 letters: a filler
std::string RndSeed(int lLen);
std::string RndKey(int lLen);

}  // namespace PubF
