// Plays a written song. A song is a text: its speed, its chords, what accompanies them, and a tune.
//
//   beats 4              in a bar
//   tempo 96             beats a minute
//   peak 0.75            how loud its loudest moment is
//   press 2              its quiet moments are louder
//   once                 it is no loop, and rings out at its end
//   chords G D Em C      a bar each
//   guitar 0.5 0.3 picked        an instrument, its volume, its place from -1 left to 1 right, and how it accompanies:
//                                picked, strummed, roots, held, gallop
//   clop 0.2 0 x.x.x.x.          a drum and its strokes in a bar: x loud, o soft
//   tune flute 0.6 0 d5 1 b4 0.5 - 0.5 ...    notes with their beats; "-" is a rest
#pragma once
#include <istream>

#include "synth.h"

Clip play_song(std::istream& song);
