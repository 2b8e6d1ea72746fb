// Where racing silks are tried on: a mounted jockey on a lawn, at the left edge of the screen.
#pragma once

void build_silks_scene();
