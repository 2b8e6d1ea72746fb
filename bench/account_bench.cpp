// The office with a full shelf and both panels, and the settings box.
#include "bench/screen.h"
#include "state/career.h"
#include "state/race_table.h"
#include "state/views.h"
#include "ui/popup.h"

namespace {

template <int page>
void show_office(Player& player) {
  // The change to the server's player is passed with the log-in, so it belongs to the account from
  // which the office is then opened.
  player.log_in_at("Gift", [](server::Player& one) { one.own_password = true; });
  PubF::gUserGroupG1Champ = PubF::gUserWorldTopTrainer = PubF::gUserWorldTopHorse = 4;
  PubF::gURG_CurRecord = std::string(64, '1');
  PubF::gURG_RaceCount = RaceF::gRAICount;
  player.go_to("UserInfo");
  UserInfoF::gShowUserDetail = true;
  // The template argument picks the panel: 1 for OfficeCareer, 2 for OfficeSeason.
  UserInfoF::gShowUserRecord = page;
}

void show_settings(Player& player) {
  player.log_in();
  open_popup(SettingF::gShowSetting);
}

// Constructing these registers the benchmarks before main runs, two for each name, such as
// "Settings/two_gui_passes" and "Settings/frame_software_drawn".
const ScreenBenchmarks career("OfficeCareer", show_office<1>), season("OfficeSeason", show_office<2>),
    settings("Settings", show_settings);

}  // namespace
