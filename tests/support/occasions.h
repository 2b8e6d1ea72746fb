// An occasion for every request that the game knows: what a player does so that it is sent, and accepted. The tests of
// damaged and of lost replies go through them; a new request needs a row in tests/support/occasions.cpp.
#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "tests/support/player.h"

struct Occasion {
  std::string_view codes;           // with blanks between them
  std::string_view stop;            // of the tour, at which it arises; "": where the last one has left him
  void (*make)(Player&) = nullptr;  // none: to go there is enough

  void bring_about(Player& player) const;
};

// One after the other, from a login on
struct Outing {
  std::string_view name;
  std::vector<Occasion> occasions;

  std::vector<std::string> codes() const;
};
std::span<const Outing> outings();

void log_in_for_outing(Player& player);                    // far along and rich, with a password of his own and a rival
void show_ranking(Player& player, std::string_view code);  // the rankings need no rows: their own table tells the way

// All that he types in private has this in it. Letters alone would turn up among the random ones of a request.
inline constexpr std::string_view private_word = "Hush7";

// The lines of the log that hold it, his password, his login code or a receipt
std::vector<std::string> secrets_in_log(Player& player);
