// The day of the calendar of gifts comes with the login alone, and a game may be left running over midnight.
#pragma once
#include "core/date.h"
#include "core/lifetime.h"

namespace PubF {

inline Time& gUserLoginGiftTime = of_login;  // the server's, at which gUserLoginGift was today

}  // namespace PubF
