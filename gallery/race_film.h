// Pictures of a race through its own cameras, without drawing the frames between them.
#pragma once
#include <string>

// Of the race that has been asked to show: a picture for every so many metres that the leader has run,
// "<prefix>0000.png" being in the gate, and "<prefix>winner.png" of an international race.
void film_race(const std::string& prefix, float metres_apart, float from, float to);
