// What is fixed for this build: its version, the design space, and the limits that the server knows too.
#pragma once

namespace PubF {

inline constexpr char gVersion[] = "3.03";
inline constexpr int gScreenWidth = 1280, gScreenHeight = 720;     // design units of every layout
inline constexpr int gHorseTexWidth = 256, gHorseTexHeight = 256;  // a composed coat, in pixels
inline constexpr int gMinSpecialHR = 14, gMaxSpecialHR = 25;       // coat numbers of the special horses
inline constexpr int gUserTCPRecLen = 4000;                        // record budget of a page of a long list
inline constexpr int gUserNoofEvents = 50;                         // event slots, counted from 1

}  // namespace PubF
