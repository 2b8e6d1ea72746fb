// Which popups are open: for each row of popups.inc, gShowNAME and gCloseNAME in its namespace. open_popup (ui/popup.h)
// sets the first; whoever sets the second closes the popup at the end of its next pass.
#pragma once

#define POPUP(place, name, ...)                          \
  namespace place::inline of_run {                       \
  inline bool gShow##name = false, gClose##name = false; \
  }
#include "state/popups.inc"
#undef POPUP

// The wait box of a rewarded video stands while one is asked for, and until its reward has been collected.
namespace New_ResultLogger::inline of_run {
inline int gRewardStatus = 0;
}
