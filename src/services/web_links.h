// Pages outside the game. Screens open them with EtceteraF::ShowWeb and FacebookF::OpenFacebook, see ui/base/hooks.h.
#pragma once

void tell_of_dead_links();  // every frame: the phone may take a while to say that it cannot open something
