// Asks for what the open chat shows, when it is due: one request at a time, and none again within ten seconds of its
// last try, so that a server that refuses is neither hammered nor given up.
#pragma once
#include <map>
#include <string_view>

#include "state/chat.h"

namespace ChatF {

class Poller {
 public:
  void watch();                    // every pass: sees which request is under way
  void poll(float time_elapsed);   // every pass in which nothing else goes on
  static void postpone_refresh();  // the player types or scrolls, and a request would take the touch from him

 private:
  bool fetch_messages(float passed);

  std::map<std::string_view, float> rest_;  // by code: ms until it may be tried again
  const Channel* fetched_ = nullptr;        // last, in this opening
};

}  // namespace ChatF
