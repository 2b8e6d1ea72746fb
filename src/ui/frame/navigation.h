// The touch on the bars of ui/frame/frame.h. A screen hands its taps on:
//
//   void MouseUp() override {
//     if (ButMine.clicked(SoundF::AudClick)) return mine();
//     if (PubF::TopBarMouseUp()) return;
//   }
#pragma once
#include "ui/base/animated.h"

namespace UserInfoF {
inline DrawF::MoveIn gUserRecordVector3;  // the panel that a button of the bar opens slides in
}

namespace PubF {

// Does what belongs to the button that was clicked, and tells whether there was one. isPress: the click is taken.
bool TopBarMouseUp(bool isPress = false);

// The home menu and the links of the news lead there too.
void go_to_ranch();
void show_gifts();
void show_races();
void show_rooms();

}  // namespace PubF
