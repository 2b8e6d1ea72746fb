// The home menu: the game's functions as a grid of tiles, each with a badge for what waits behind it.
#include "stable/menu.h"

#include <algorithm>

#include "core/number.h"
#include "net/pump.h"
#include "rules/player.h"
#include "stable/server_chooser.h"
#include "state/career.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/views.h"
#include "state/wallet.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/language.h"
#include "ui/frame/navigation.h"
#include "ui/guide.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using namespace FuncListF;
using LoadingBoxF::GoScene;
using NetProcessF::start_request;

namespace {

void show_jockeys() {
  gShowUserJockeyList = JockeyF::gUJO_getData;
  if (gShowUserJockeyList) return;
  HorseListF::gRaceRegisterScreen = 0;  // so the reply knows who has asked
  start_request("J01");
}

void buy_horse() {
  if (gNewUser == Lesson::market_in_menu) gNewUser = 0;
  GoScene("BuyHorse");
}

void show_news() { FacebookF::OpenFacebook(LangF::gFacebookLink, LangF::gFacebookAppLink); }
void contact_us() { EtceteraF::ShowWeb(Deployment::feedback); }

int group_news() { return to_int(double(gGroupAction) + gGroupMsg); }
int offers() { return (gSpecialOffer_ItemNo1 > 0) + (gSpecialOffer_ItemNo2 > 0); }
int sales() { return BuyHorseF::sale_is_on(); }
int unread_mail() { return to_int(double(unread_mails())); }

enum Menu { stays, closes };

struct Tile {
  const TxtF::Label& caption;
  const Texture& picture;
  void (*open)();
  Menu menu;
  int (*badge)() = nullptr;
  int lesson = Lesson::none;
};

// Six in a row
const Tile tiles[] = {
    {TxtF::FuncList_Region, Texbtn_earth, [] { GoScene("Map"); }, closes},
    {TxtF::Race_UserName, Texbtn_player_data, [] { GoScene("UserInfo"); }, closes, nullptr, Lesson::password_in_menu},
    {TxtF::FuncList_UserJockey, Texbtn_icon_jockey, show_jockeys, stays},
    {TxtF::User_GroupName, Texbtn_organization, UserGroupF::PrepareUserGroupList, closes, group_news},
    {TxtF::FuncList_Bag, Texbtn_bag, [] { GoScene("Bag"); }, closes, offers},
    {TxtF::FuncList_Gift, Texbtn_gift, show_gifts, closes, [] { return gNewGift; }},

    {TxtF::DailyBonus_Header, Texbtn_gift_login, [] { open_popup(DailyGiftF::gShowDailyGift); }, stays},
    {TxtF::FuncList_Mission, Texbtn_mission, MainScrF::PrepareUserEventsValue, stays},
    {TxtF::FuncList_BuyHorse, Texbtn_buy_horse, buy_horse, closes, sales, Lesson::market_in_menu},
    {TxtF::But_Ranch, Texbtn_pasture, go_to_ranch, closes, [] { return gURG_NewHorse; }},
    {TxtF::LegRanch, Texbtn_pasture_legend, LegHorseF::PrepareLegHorseList, stays},
    {TxtF::BreedRanch, Texbtn_pasture_breeding, show_stud_farm, stays, [] { return gNewBornHorse; }},

    {TxtF::FuncList_Notice, Texbtn_notice, show_news, stays},
    {TxtF::FuncList_Help, Texbtn_help, contact_us, stays},
    {TxtF::FuncList_Mail, Texbtn_mail, show_mail, closes, unread_mail},
    {TxtF::FuncList_Shop, Texbtn_shop, [] { NewShopF::Start_NewShop(ShopView::coins); }, stays},
    {TxtF::ServerLocal_Title, Texbtn_area_connection, ServerChooser::open, stays},
    {TxtF::FuncList_Setting, Texbtn_setting, [] { open_popup(SettingF::gShowSetting); }, stays},
};
constexpr int tile_count = std::size(tiles);

bool is_offered(const Tile& tile) { return tile.open != contact_us || gIOSFuncDisable == 0; }
bool is_taught(const Tile& tile) { return tile.lesson != Lesson::none && tile.lesson == gNewUser; }

void draw_tile(Button& button, const Tile& tile, float left, float top) {
  const float width = std::clamp(DrawF::text_width(tile.caption, 0.8f) + 10, 110.f, 154.f);  // a long one is wider
  const float before = (width - 110) / 2;
  BoxF::Draw_TitleBar(left - before, top, width, 36, "", 0.8f, Colors::caption, Colors::white);
  draw_text(tile.caption, left - before + 5, top + 2, width - 8, 36,
            {.size = 0.8f, .align = Align::centre, .fit = true});
  draw_tab(button, tile.picture, {left, top + 35, 110, 80}, {.pulses = is_taught(tile)});
  if (tile.badge) DrawF::DrawQty(tile.badge(), int(left) + 105, int(top) + 107);
}

class HomeMenu final : public Popup {
  void Init() override {
    gShowServerLocal = gShowUserJockeyList = false;  // a login may have ended while one of them stood over it
    for (int i = 0; i < tile_count; ++i)
      if (is_taught(tiles[i])) guide_ = {Guide::lead_to(tiles[i].lesson, ButTile[i], Hint::below)};
  }

  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButFuncListClose, 1030, 560, TxtF::FuncList_Title);
    for (int i = 0, place = 0; i < tile_count; ++i) {
      if (!is_offered(tiles[i])) continue;
      const float left = box.x + 60 + 160 * float(place % 6), top = box.y + 90 + 150 * float(place / 6);
      draw_tile(ButTile[i], tiles[i], left, top);
      ++place;
    }
    if (gShowServerLocal)
      servers_.draw();
    else if (gShowUserJockeyList)
      HorseListF::Draw_UserJockeyList();
    guide_.draw();
  }

  bool CheckNewUserButton() override { return guide_.allows_tap(); }

  void MouseUp() override {
    if (gShowServerLocal) return servers_.tap();
    if (gShowUserJockeyList && HorseListF::user_jockey_list_closed()) gShowUserJockeyList = false;
    if (ButFuncListClose.clicked(SoundF::AudClose)) return close();
    if (const auto i = ButTile.clicked(SoundF::AudClose)) {
      tiles[*i].open();
      if (tiles[*i].menu == closes) close();
    }
  }

  Button ButFuncListClose;
  Buttons ButTile;
  Guide guide_;
  ServerChooser servers_;
};

}  // namespace

void FuncListF::show_stud_farm() {
  if (gBornHorseListConnected && gNewBornHorse < 1) return GoScene("Breed");
  BreedF::gBornNewHorseOnly = 0;
  start_request("C03");
}

void FuncListF::show_mail() {
  if (std::int64_t{gNewMail} + gNewUserMail + gNewGroupMail < 1 && MailF::gConnectMail) {
    MailF::gMailScreen = 1;
    return GoScene("Mail");
  }
  if (gNewMail > 0 || gNewUserMail > 0) MailF::gMailDefaultScreen = gNewMail > 0 ? 1 : 2;
  start_request("M01");
}

std::unique_ptr<Popup> FuncListF::make_popup() { return std::make_unique<HomeMenu>(); }
void FuncListF::Start_FuncList() { open_popup(gShowFuncList); }
