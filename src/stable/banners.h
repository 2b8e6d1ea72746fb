// The pictures of the event links (gEVK): built into the game, or fetched from the server's address.
#pragma once
#include "engine/pictures/resources.h"

// Polled: none while it is on its way, and for good when it has failed. The next list of links tries again.
Texture banner_of(int link);
