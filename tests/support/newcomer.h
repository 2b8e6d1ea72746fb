// Somebody who has just installed the game, and his way through the screens that come before the first login.
#pragma once
#include <ostream>

#include "state/identity.h"
#include "tests/support/player.h"
#include "text/messages.h"

struct Newcomer {
  const char *language, *button, *trainer;
  Point region;  // its pin
};
inline void PrintTo(const Newcomer& newcomer, std::ostream* out) { *out << newcomer.language; }
inline constexpr Newcomer newcomers[] = {{"English", "English", "Ann Other", {1132, 506}},
                                         {"Chinese", "繁體中文", "", {1007, 297}},  // takes the name that is suggested
                                         {"Simplified", "简体中文", "马小红", {1130, 226}},
                                         {"Japanese", "日本語", "山田太郎", {1130, 226}}};

inline constexpr Point chosen_region{870, 480};  // the name that his pin has opened on the map

// Up to the box that asks for his name
inline void begin_as(Player& he, const Newcomer& newcomer) {
  he.switch_on();
  he.see("start");
  he.tap(Player::anywhere);
  he.see("language");
  he.tap(newcomer.button);
  he.see("secretary");
  he.tap(520, 200);  // the second one
  he.tap(640, 652);
  he.read(TxtF::getMsg("NewUser_GirlInfo", PubF::gGirlName));
  he.arrive("JockeyCloth");
  he.read(TxtF::getMsg("NewUser_ChangeCloth", ""));
  he.tap(781, 179);  // a cap with a ring
  he.see("silks");
  he.tap(1150, 685);
  he.arrive("Map");
  he.read(TxtF::getMsg("NewUser_MapSelect"));
  he.tap(newcomer.region.x, newcomer.region.y);
  he.see("region");
  he.tap(chosen_region);
  he.see("name");
}
