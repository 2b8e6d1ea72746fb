// Asks for what the open chat shows, when it is due: one quiet request at a time, and none again within ten seconds of
// its last try, so that a server that refuses is neither hammered nor given up. When one was lost it rests until the
// player does something.
#pragma once
#include <map>
#include <string_view>

#include "net/code.h"
#include "state/chat.h"

namespace ChatF {

class Poller {
 public:
  void poll(float passed);  // every frame in which nothing covers the talk
  void wake() { gives_up_ = false; }

 private:
  void forget_what_gave_way();
  void ask(RequestCode code);
  bool fetch_messages();

  std::map<std::string_view, float> rest_;  // by code: ms until it may be tried again
  const Channel* fetched_ = nullptr;        // last, in this opening
  bool has_asked_ = false, gives_up_ = false;
};

}  // namespace ChatF
