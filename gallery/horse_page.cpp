// Horses with their jockeys gallop round a turf oval by day, and the camera goes with them.
#include "content/scenes/start.h"
#include "engine/engine.h"
#include "gallery/pages.h"

void build_horse_page() { build_gallop(); }
void draw_horse_page() { move_gallop(Engine::run_time()); }
