// The names of the game's scenes. One that is misspelt does not compile; app/scenes.cpp has a row for each.
#pragma once
#include <algorithm>
#include <string_view>

inline constexpr std::string_view scene_names[] = {
    "LoginScr", "Map", "UserInfo", "MainScr", "RaceList", "RaceCard", "RaceResult", "JockeyCloth", "BuyHorse",
    "LegHorse", "Ranch", "Breed", "Record", "RoomList", "Mail", "UserGroup", "Gift", "Bag",
    // The racecourses
    "PlayGround_HK_SaiTin", "PlayGround_HK_HappyValley", "PlayGround_Tokyo", "PlayGround_Nakayama",
    "PlayGround_RoseHill", "PlayGround_Flemington", "PlayGround_ChurchillDowns", "PlayGround_Longchamp",
    "PlayGround_Meydan", "PlayGround_Acsot", "PlayGround_Newmarket"};

class SceneName {
 public:
  consteval SceneName(const char* name) : name_(name) {
    if (std::ranges::count(scene_names, name_) == 0) throw "there is no scene of this name";
  }
  constexpr operator std::string_view() const { return name_; }

 private:
  std::string_view name_;
};
