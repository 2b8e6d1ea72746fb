// Behind the first screen: a race on a summer evening that never ends.
#pragma once

void build_start_scene();

void build_gallop();            // the same race by day
void move_gallop(double time);  // either of them; seconds since the start of the program
void forget_gallop();           // what its horses and jockeys wore
