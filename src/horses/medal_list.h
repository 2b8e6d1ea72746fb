// Keeps the list of medal races (gFCR) fresh. The server sends only what has changed since the stamp that it is told.
#pragma once

namespace HorseListF {
void PrepareGoldChampList();  // on every pass that shows the list: it asks when it is time
}
