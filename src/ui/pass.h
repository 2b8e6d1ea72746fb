// The shared part of every screen: what lies in front of it, and when changes are written to the device.
#pragma once

#include "core/geometry.h"

namespace PubF {

void pass_time();  // first in every frame
// Then the way to the next scene, requests, and popups. Changes are written after so many quiet ms; 0: not here.
void update_front(float save_delay);

void note_what_covers();    // whether something lies in front now
void Draw_PublicBox();      // popups, boxes, the loading overlay, the wait box and ripples
void ClearSystemProcess();  // closes all popups and boxes
void save_changes();        // now, if there are any

}  // namespace PubF
