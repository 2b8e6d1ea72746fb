// The shared part of every GUI pass: what lies in front of a screen, and when changes are written to the device.
#pragma once

#include "core/geometry.h"

namespace PubF {

void CheckSystemProcess();  // first in every pass: the time, and whether something lies in front
// Popups, boxes, the loading overlay, requests and ripples. The color is the GUI's afterwards. Changes are written
// after so many quiet ms; 0: not here.
void Draw_PublicBox(Color lDefaultColor, float lSaveDataMSec = 1000);
void ClearSystemProcess();  // closes all popups and boxes
void save_changes();        // now, if there are any

}  // namespace PubF
