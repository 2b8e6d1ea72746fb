#include "engine/scene.h"

#include "account/map.h"
#include "account/start_screen.h"
#include "content/scenes/home.h"
#include "content/scenes/plain.h"
#include "content/scenes/silks.h"
#include "gallery/gallery.h"
#include "horses/silks_editor.h"
#include "net/transport.h"
#include "race/scene/race_screen.h"
#include "stable/home.h"

std::unique_ptr<Component> make_boxes_screen();
std::unique_ptr<Component> make_frame_screen();

namespace {
const SceneRow rows[] = {
    {"LoginScr", make_component<StartScreen>, nullptr},
    {"MainScr", make_component<HomeScreen>, build_home_scene},
    {"Map", make_component<MapScreen>, build_plain_scene},
    {"JockeyCloth", make_component<SilksEditor>, build_silks_scene},
    {"PlayGround_HK_SaiTin", make_component<RaceScreen>, nullptr},
    {"PlayGround_HK_HappyValley", make_component<RaceScreen>, nullptr},
    {"PlayGround_Tokyo", make_component<RaceScreen>, nullptr},
    {"PlayGround_Nakayama", make_component<RaceScreen>, nullptr},
    {"PlayGround_RoseHill", make_component<RaceScreen>, nullptr},
    {"PlayGround_Flemington", make_component<RaceScreen>, nullptr},
    {"PlayGround_Meydan", make_component<RaceScreen>, nullptr},
    {"PlayGround_Longchamp", make_component<RaceScreen>, nullptr},
    {"PlayGround_Acsot", make_component<RaceScreen>, nullptr},
    {"PlayGround_Newmarket", make_component<RaceScreen>, nullptr},
    {"PlayGround_ChurchillDowns", make_component<RaceScreen>, nullptr},
    {"Gallery", make_component<Gallery>, Gallery::content},
    {"Frame", make_frame_screen, nullptr},
    {"Stop 1", make_boxes_screen, nullptr},
    {"Stop 2", make_boxes_screen, nullptr},
};
void (*const each_frame[])(float) = {NetF::Update};
}  // namespace
const std::span<const SceneRow> scenes = rows;
const std::span<void (*const)(float)> every_frame = each_frame;
