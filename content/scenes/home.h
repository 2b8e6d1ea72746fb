// The stable: an aisle between two rows of boxes.
#pragma once

void build_home_scene();
