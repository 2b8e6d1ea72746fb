// Takes a picture of the screen, shows it, and lets the player hand it to the phone's share sheet. While
// gCapScreenStatus is not 0 the screen behind leaves out its buttons.
//
//   if (ButTakePhoto.clicked(SoundF::AudClick)) CaptureScrF::Start_CaptureScr(Screenshot::parade_ring);
#pragma once
#include <string_view>

#include "ui/base/buttons.h"

// What is photographed. The two of a race get a caption.
enum class Screenshot { replay = 1, winner, parade_ring, new_horse, legend_horse };

namespace CaptureScrF {
void Start_CaptureScr(Screenshot lType);
}

// The text button that stands over a picture and lets it shine through.
void draw_glass_button(Button& button, std::string_view text, const Place& place);
