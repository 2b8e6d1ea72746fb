// The scenes of the game: for each its screen, and what builds its 3D objects unless the screen does.
#include <algorithm>

#include "account/map.h"
#include "account/start_screen.h"
#include "account/user_info.h"
#include "content/scenes/arcade.h"
#include "content/scenes/home.h"
#include "content/scenes/legends.h"
#include "content/scenes/office.h"
#include "content/scenes/plain.h"
#include "content/scenes/ranch.h"
#include "content/scenes/silks.h"
#include "content/scenes/stud_farm.h"
#include "engine/scene.h"
#include "groups/group_screen.h"
#include "horses/silks_editor.h"
#include "net/transport.h"
#include "race/card/card_screen.h"
#include "race/lists/race_list_screen.h"
#include "race/lists/result_screen.h"
#include "race/scene/race_screen.h"
#include "ranch/breeding/farm_screen.h"
#include "ranch/legend_screen.h"
#include "ranch/market_screen.h"
#include "ranch/ranch_screen.h"
#include "records/record_screen.h"
#include "shop/bag_screen.h"
#include "shop/gift_screen.h"
#include "social/mail_screen.h"
#include "social/room_screen.h"
#include "stable/home.h"
#include "state/scene_name.h"

namespace {

constexpr SceneRow rows[] = {
    {"LoginScr", make_component<StartScreen>, nullptr},
    {"Map", make_component<MapScreen>, build_plain_scene},
    {"UserInfo", make_component<UserInfoScreen>, build_office_scene},
    {"MainScr", make_component<HomeScreen>, build_home_scene},
    {"RaceList", make_component<RaceListScreen>, build_plain_scene},
    {"RaceCard", make_component<CardScreen>, build_plain_scene},
    {"RaceResult", make_component<RaceResultScreen>, build_plain_scene},
    {"PlayGround_HK_SaiTin", make_component<RaceScreen>, nullptr},
    {"PlayGround_HK_HappyValley", make_component<RaceScreen>, nullptr},
    {"PlayGround_Tokyo", make_component<RaceScreen>, nullptr},
    {"PlayGround_Nakayama", make_component<RaceScreen>, nullptr},
    {"PlayGround_RoseHill", make_component<RaceScreen>, nullptr},
    {"PlayGround_Flemington", make_component<RaceScreen>, nullptr},
    {"PlayGround_ChurchillDowns", make_component<RaceScreen>, nullptr},
    {"PlayGround_Longchamp", make_component<RaceScreen>, nullptr},
    {"PlayGround_Meydan", make_component<RaceScreen>, nullptr},
    {"PlayGround_Acsot", make_component<RaceScreen>, nullptr},
    {"PlayGround_Newmarket", make_component<RaceScreen>, nullptr},
    {"JockeyCloth", make_component<SilksEditor>, build_silks_scene},
    {"BuyHorse", make_component<MarketScreen>, build_arcade_scene},
    {"LegHorse", make_component<LegendScreen>, build_legends_scene},
    {"Ranch", make_component<RanchScreen>, build_ranch_scene},
    {"Breed", make_component<FarmScreen>, build_stud_farm_scene},
    {"Record", make_component<RecordScreen>, build_plain_scene},
    {"RoomList", make_component<RoomScreen>, build_plain_scene},
    {"Mail", make_component<MailScreen>, build_plain_scene},
    {"UserGroup", make_component<GroupScreen>, build_plain_scene},
    {"Gift", make_component<GiftScreen>, build_plain_scene},
    {"Bag", make_component<BagScreen>, build_plain_scene},
};
static_assert(std::ranges::is_permutation(scene_names, rows, {}, {},
                                          [](const SceneRow& row) { return std::string_view(row.name); }),
              "each scene name has one row");

void (*const each_frame[])(float) = {NetF::Update};

}  // namespace

const std::span<const SceneRow> scenes = rows;
const std::span<void (*const)(float)> every_frame = each_frame;
