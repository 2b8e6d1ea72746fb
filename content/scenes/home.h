// The stable: an aisle between two rows of ten boxes, with all that its screen finds by name.
#pragma once

void build_home_scene();
