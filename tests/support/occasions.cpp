#include "tests/support/occasions.h"

#include <sstream>

#include "account/credentials.h"
#include "account/new_player.h"
#include "account/recovery.h"
#include "groups/group.h"
#include "groups/requests.h"
#include "horses/entry.h"
#include "net/pump.h"
#include "panels/results.h"
#include "race/calendar/race_clock.h"
#include "race/card/jockey_guide.h"
#include "ranch/breeding/rows.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "ranking/panel.h"
#include "ranking/table.h"
#include "rules/bets.h"
#include "rules/horse_store.h"
#include "server/computer.h"
#include "server/groups.h"
#include "server/runs.h"
#include "server/terms.h"
#include "services/simulated_store.h"
#include "shop/gifts.h"
#include "shop/missions.h"
#include "social/chat.h"
#include "social/friends.h"
#include "social/mailbox.h"
#include "stable/server_chooser.h"
#include "stable/skill_request.h"
#include "state/card_replies.h"
#include "state/equipment.h"
#include "state/events.h"
#include "state/friends.h"
#include "state/groups.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/mail.h"
#include "state/race_table.h"
#include "state/views.h"
#include "tests/support/tour.h"
#include "text/labels.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/social.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"
#include "ui/popup.h"
#include "ui/screen.h"

using namespace PubF;
using namespace MainScrF;
using namespace std::chrono_literals;
using NetProcessF::start_request;
using server::Place;

namespace {

const std::string own_password = std::string(private_word) + "1234", words = std::string(private_word) + " now";
server::Id rival = 0;

void prepare(server::World& world, server::Player& player) {
  server::far_along(world, player);
  server::set_password(world, player, own_password);
  player.wallet.credits = 900'000;
  player.wallet.coin = player.wallet.gold = 9000;
  player.open_regions = "12";
  player.farm_places = 10;
  player.secretary_points = 100'000;
  player.days_claimed.clear();
  player.friend_requests = {server::computer_id(3, 7)};
  world.group_of(player.id)->applicants = {server::computer_id(2, 19), server::computer_id(3, 19)};
  server::stabled(world, player, 2).skills[server::fertility] = 50;
  for (const char* const name : {"Pip", "Dot"})
    server::horse_for(world, player, Place::foal, name).birth = world.now - server::hour;
  server::Player& other = server::sign_up(world, "Rival", 1);
  other.tutorial = 0;
  other.may_transfer = true;
  rival = other.id;
}

// ---- The stable

void select_stall(int stall) {
  SortStableList();
  select_horse(gStableList[stall]);
}

void send_for(int stall, RequestCode code) {
  select_stall(stall);
  start_request(code);
}

// The first that the server would take
void choose_race(Player& player, int stall, server::Sort sort) {
  select_stall(stall);
  player.change_account([&](server::World& world, server::Player& one) {
    for (int ahead = 2; ahead < server::slots; ++ahead) {
      server::World tried = world;
      server::Horse& horse = server::stabled(tried, one, stall);
      const server::Slot slot = server::next_race(world.now) + ahead;
      const server::RaceKey key = server::race_key(one.region, slot);
      HorseListF::gSelectRacCount = slot.count;
      HorseListF::gSelectRacNo = slot.number;
      HorseListF::gSelectJockeyID = horse.jockeys.front();
      if (sort_of(key) == sort && enter(tried, horse, key, horse.jockeys.front()) == server::Entry::made) return;
    }
  });
}

void enter_medal_race(Player& player) {
  select_stall(4);
  player.tap(1180, RaceF::gFCR_RegisterGold[RaceF::gFCR_SortNo[1]] != 0 ? 265 : 140);
  player.settle();
  player.tap(TxtF::SelectJockey_Hire);
}

// ---- The ranch

void select_on_ranch(int grade) {
  using namespace RanchF;
  for (gRanchSelect = 1; gRanchGrade[gRanchSelect] != grade;) ++gRanchSelect;
}

void combine(Player&) {
  using namespace RanchF;
  for (int row = 1, place = 1; row < gRanch.size() && place <= 5; ++row)
    if (gRanchHHCNo[row] == 2 && gRanchGrade[row] == 3) gRanchCombineURRNo[place++] = gRanchID[row];
  start_request("B09");
}

void show_pair(Player& player) {
  if (!BreedF::gShowBornFHorseList) player.tap_picture("icon_horse_stand_male");
  if (!BreedF::gShowBornMHorseList) player.tap_picture("icon_horse_stand_female");
  player.tap(Player::pedigree_or_breed);
  player.settle();
}

void watch_film(Player& player) {
  player.settle();
  player.wait(1);
  if (!tap_cross(player)) player.tap(Player::anywhere);
}

// ---- People

void post(Player& player, RequestCode code) {
  ChatF::gInputText = words;
  start_request(code);
  player.settle();
}

UserGroupF::Trainer member(int row) { return {UserGroupF::gGroupMember_UserID[row], "A member"}; }

// For the requests that no screen sends and the stand-in does not answer
void answer_with_ones(Player& player) {
  std::array<int, 60> ones;
  ones.fill(1);
  player.server.say(server::accepted(ones).text());  // also to what a damaged copy asks next
}

void answer_truly(Player& player) { player.server.say("", 0); }

void send_unanswered(Player& player, std::initializer_list<RequestCode> codes) {
  for (const RequestCode code : codes) {
    answer_with_ones(player);
    start_request(code);
    close_all(player);
    answer_truly(player);
  }
}

// ---- The account

void change_password(Player& player) {
  UserInfoF::ask_for_password();
  player.enter({own_password, own_password + "5", own_password + "5"});
}

void pay(Player& player) {
  NewShopF::Start_NewShop(ShopView::diamonds);
  player.settle();
  player.tap("USD 19.99");
  player.until([] { return !simulated_store.on_sale.empty(); });
  player.phone->frame();
  player.tap(simulated_store.ButPay);
  player.until([] { return MsgBoxF::CheckShowBox() && !NetProcessF::gConnectRetry; });
}

void claim_mission(Player&) {
  const auto finished = std::ranges::find(gEVT_Finish, int(MissionStatus::finished));
  MissionF::PrepareUserGetEventsGift(int(finished - gEVT_Finish.begin()));
}

struct RankingScreen : Screen {
  void Update() override { panel.update(); }
  void Draw_Main() override { panel.draw(); }
  ranking::Panel panel;
};

#define DO(...) [](Player& player [[maybe_unused]]) { __VA_ARGS__; }
#define SEND(code) DO(start_request(code))

// clang-format off
const Outing all_outings[] = {
  {"login", {
    {"U01 R09 H01 U09", ""},
    {"R10", "", SEND("R10")},
    {"U17", "Map", DO(MapF::gSelectRegion = 2; MapF::gChangeRegionProcess = true; start_request("U17"); player.arrive("MainScr"))},
    {"U02", "LoginScr", DO(LoginScrF::recover_account(CStr(gUserID), own_password); player.settle())},
  }},
  {"account", {
    {"U25", "Servers", DO(FuncListF::gSelectServerLocal = 3; start_request("U25"))},
    {"U05", "JockeyCloth", SEND("U05")},
    {"U26", "UserInfo", SEND("U26")},
    {"U03", "", change_password},
    {"U14", "", DO(UserInfoF::ask_to_change_link(); player.confirm(); player.until([] { return MsgBoxF::gShowMsgBox; }); player.confirm())},
    {"U15", "", SEND("U15")},
    {"U18", "MainScr", DO(MapF::gSelectRegion = 3; MapF::gChangeRegionProcess = true; start_request("U17"); player.arrive("MainScr"); close_all(player); start_request("U18"))},
  }},
  {"stable", {
    {"H02", "TrainingRun"},
    {"H09", "Skills", DO(select_stall(4); gSelectHorseSkill = 2; PrepareSkillUpgrade(for_diamonds))},
    {"I01", "Equipment", DO(gChangeItem = 1; send_for(4, "I01"))},
    {"I02", "", DO(gSelectChangeColor1 = gSelectChangeColor2 = 3; send_for(4, "I02"))},
    {"H08", "Trainings", DO(gSendHorseName = "New Name"; send_for(4, "H08"))},
    {"H06", "", DO(gHorseComment = words; send_for(4, "H06"))},
    {"R04", "HorseResult"},
    {"E02", "BetResult"},
    {"H07", "HorseList", DO(send_for(2, "H07"))},
    {"H03", "HorseList", DO(send_for(4, "H03"))},
    {"H10", "HorseList", DO(send_for(1, "H10"))},
  }},
  {"entries", {
    {"J01", "OwnJockeys"},
    {"J02", "JockeyChoice", DO(HorseListF::scouting_horse = gHORID[selected_horse()]; start_request("J02"))},
    {"R11", "LocalRaces", DO(choose_race(player, 1, server::Sort::regional); start_request("R11"))},
    {"R12", "InternationalRaces", DO(choose_race(player, 1, server::Sort::international); start_request("R12"))},
    {"R13", "InternationalRaces", SEND("R13")},
    {"R07", "HorseKing", SEND("R07")},
    {"R01", "LocalRaces", DO(choose_race(player, 1, server::Sort::regional); start_request("R01"))},
    {"R14 R15", "MedalRaces", enter_medal_race},
    {"R16", "MainScr", DO(player.jump(2h); send_for(4, "R16"))},
    {"R17", "", DO(PrepareGoldChampRaceCard(); player.arrive("RaceCard"))},
  }},
  {"races", {
    {"R02", "RaceCard"},
    {"E01", "Betting", DO(if (!RaceCardF::BetFullCredits(Pool::win)) RaceCardF::send_bets())},
    {"R03", "", DO(player.jump(221s); player.wait(0.5f); close_all(player); start_request("R03"))},
  }},
  {"ranch", {
    {"B01", "BuyHorse"},
    {"B02", "NewHorses", DO(player.tap(Player::anywhere))},
    {"D33", "", SEND("D33")},
    {"B11", "", SEND("B11")},
    {"C01 C02", "Ranch", SEND("C02")},
    {"B09", "", combine},
    {"H04", "", SEND("H04")},
    {"B08", "", DO(select_on_ranch(4); start_request("B08"))},
    {"B04", "", DO(select_on_ranch(4); start_request("B04"))},
    {"B17", "", DO(select_on_ranch(4); RanchF::gSelectTransferToRegion = 2; start_request("B17"))},
    {"B18", "", SEND("B18")},
    {"B03", "", DO(select_on_ranch(5); RanchF::gTransferToUserID = CStr(rival); start_request("B03"))},
    {"C05", "LegHorse"},
  }},
  {"farm", {
    {"C03", "Breed"},
    {"B16", "", SEND("B16")},
    {"B12 C10", "", DO(show_pair(player); start_request("C10"))},
    {"C04", "", DO(show_pair(player); start_request("C04"); watch_film(player))},
    {"C07", "", DO(BreedF::gSelectAddMaxBornArrNo = selected(BreedF::Role::mare); start_request("C07"))},
    {"C08", "", SEND("C08")},
    {"C06", "", DO(BreedF::gSelectRegion = 1; start_request("C06"))},
    {"B18 C09", "", DO(start_request("B18"); close_all(player); RanchF::gTransferToUserID = CStr(rival); start_request("C09"))},
    {"B14", "", SEND("B14")},
  }},
  {"social", {
    {"MSG2 MSG3 MSG1", "Chat", DO(player.wait(1); player.settle(); post(player, "MSG1"))},
    {"F01 MSG6", "Chat", DO(FriendF::Prepare_FriendList(); player.settle(); start_request("MSG6"))},
    {"F05", "Chat", DO(FriendF::accept_request(server::computer_id(3, 7)))},
    {"F06", "Chat", DO(FriendF::remove_friend(server::computer_id(3, 7)))},
    {"F03", "Chat", DO(FriendF::gAddFriend_UserID = CStr(rival); FriendF::Prepare_FriendRequest())},
    {"M01 M02", "Mail", DO(MailF::gMailSystemArrNo = 1; start_request("M02"))},
    {"M03", "", DO(MsgBoxF::gInputBoxText[1] = CStr(rival); MsgBoxF::gInputBoxText[3] = words; start_request("M03"))},
    {"U19 U20", "RoomList", DO(player.tap(TxtF::Room_Random))},
  }},
  {"groups", {
    {"N01", "UserGroup"},
    {"N06", "", DO(UserGroupF::switch_recruiting())},
    {"N04 N05", "Applicants", DO(UserGroupF::PrepareRequestAccept(UserGroupF::gGroupRequest.at(0).id))},
    {"N07", "", DO(UserGroupF::PrepareRequestDelete(UserGroupF::gGroupRequest.at(0).id); player.settle(); close_all(player); player.phone->press_back())},
    {"N08 N23", "Members", DO(UserGroupF::PrepareChangePosition(member(3), server::Member::senior))},
    {"N10", "", DO(UserGroupF::PrepareLeaderDeleteMember(member(3)))},
    {"N12", "", DO(UserGroupF::gGroupLeaderPaidMember_Credits = 5; start_request("N12"))},
    {"MSG8 MSG7 MSG9", "", DO(ChatF::Start_Chat(true); player.wait(2); player.settle(); post(player, "MSG7"); start_request("MSG9"))},
    {"N13", "", DO(UserGroupF::PrepareChangeLeader(member(2)))},
    {"N11", "", DO(UserGroupF::PrepareQuitGroup())},
    {"N03", "UserGroup", DO(UserGroupF::PrepareAddRequest(UserGroupF::gGroupList.at(0).id))},
    {"N02", "", DO(UserGroupF::PrepareCreate("Early Birds"))},
  }},
  {"shop", {
    {"G01 G02", "Gift", DO(GiftF::gCurUGTArrNo = 1; start_request("G02"))},
    {"U06", "Bag", DO(BuyItemF::Start_BuyItem(7, 0); start_request("U06"))},
    {"U04", "", SEND("U04")},
    {"U24", "", DO(MsgBoxF::gGoldChangeType = 1; MsgBoxF::gGoldChangeTotal = 10; start_request("U24"))},
    {"U23", "", DO(MsgBoxF::gGoldTransferUserID = rival; MsgBoxF::gGoldTransferTotal = 10; MsgBoxF::gGoldTransferPWD = own_password; start_request("U23"))},
    {"U21", "", DO(open_popup(DailyGiftF::gShowDailyGift); start_request("U21"))},
    {"U22 U13", "", DO(PrepareUserEventsValue(); player.settle(); claim_mission(player))},
    {"P05 P07", "", DO(NewShopF::PreparePackageSell(); player.settle(); start_request("P07"))},
    {"P01 P02", "", pay},
    {"R06", "Record"},
  }},
  {"unanswered", {
    {"N14 N15 N16 N17 N18 N19 N21 N22", "UserGroup", DO(send_unanswered(player, {"N14", "N15", "N16", "N17", "N18", "N19", "N21", "N22"}))},
    {"R08 F04 P04 P06", "HorseKing", DO(send_unanswered(player, {"R08", "F04", "P04", "P06"}))},
    {"R05", "RaceCard", DO(send_unanswered(player, {"R05"}))},
  }},
};
// clang-format on

}  // namespace

std::span<const Outing> outings() { return all_outings; }

void Occasion::bring_about(Player& player) const {
  if (!stop.empty()) {
    approach(player, stop_named(stop));
    stop_named(stop).enter(player);
  }
  if (make) make(player);
  if (!close_all(player)) throw std::runtime_error("Something does not close after " + std::string(codes));
}

std::vector<std::string> Outing::codes() const {
  std::vector<std::string> all;
  for (const Occasion& occasion : occasions) {
    std::istringstream codes{std::string(occasion.codes)};
    for (std::string code; codes >> code;) all.push_back(code);
  }
  return all;
}

void log_in_for_outing(Player& player) { player.log_in(prepare); }

void show_ranking(Player& player, std::string_view code) {
  const auto kind = std::ranges::find_if(
      ranking::all_kinds(), [&](const ranking::KindRow& row) { return row.code && row.code->text() == code; });
  const bool of_a_race = kind->sends == ranking::Sends::race_slot;
  const bool has_several = kind->sends == ranking::Sends::series || kind->sends == ranking::Sends::room;
  if (!server::has_answer(code)) answer_with_ones(player);
  player.phone->show<RankingScreen>().panel.open(kind->kind, of_a_race ? 61 : has_several ? 1 : 0);
  player.settle();
  answer_truly(player);
}

std::vector<std::string> secrets_in_log(Player& player) {
  const server::Player account = player.account();
  std::vector<std::string> secrets{std::string(private_word), gStrToUTF8(private_word), account.password,
                                   account.login_code, "receipt-"};
  std::vector<std::string> lines;
  for (const std::string& line : logged())
    for (const std::string& secret : secrets)
      if (!secret.empty() && line.find(secret) != std::string::npos) lines.push_back(line);
  return lines;
}
