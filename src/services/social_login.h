// The login at the social network, by which an account is linked and brought back. A screen starts it, and polls:
//
//   if (ButLink.clicked(SoundF::AudSelect)) FacebookF::start_social_login();
//   if (FacebookF::poll_social_login()) start_request("U14");                  // in Update
#pragma once
#include <functional>
#include <span>
#include <string>
#include <string_view>

// What the game needs of the network. It answers when it likes, or never.
class SocialNetwork {
 public:
  struct Result {
    std::string error{};
    bool cancelled = false;
    std::string raw{};  // holds "user_id":"..."
  };

  virtual ~SocialNetwork() = default;
  virtual void initialise(std::function<void()> done) = 0;
  virtual void log_in(std::span<const std::string_view> permissions, std::function<void(const Result&)> done) = 0;
};

namespace FacebookF {

void start_social_login();

// True once, when gFBMeID has become the player's id at the network. A login that fails ends in a box of its own.
bool poll_social_login();

extern SocialNetwork* social_network;  // a box that says it is simulated, until a build has another

}  // namespace FacebookF
