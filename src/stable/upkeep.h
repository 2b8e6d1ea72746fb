// What the home screen keeps up to date by itself, without a box and without taking a touch.
#pragma once

namespace MainScrF {
void keep_up_to_date();  // asks for the first that is no longer good; every frame in which the screen is idle
}
