// Pages outside the game. What opens them stands in ui/base/hooks/services.h.
#pragma once

void tell_of_dead_links();  // every frame: the phone may take a while to say that it cannot open something
