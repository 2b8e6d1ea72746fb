// Behind the first screen: a race on a summer evening that never ends.
#pragma once

void build_start_scene();
void move_start_scene(double time);  // seconds since the start of the program
