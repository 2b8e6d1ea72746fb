// The day's events as two columns of banners, each of which leads somewhere. They open by themselves once an hour.
#include <algorithm>
#include <vector>

#include "core/log.h"
#include "net/renewal.h"
#include "rules/player.h"
#include "stable/banners.h"
#include "stable/greetings.h"
#include "stable/menu.h"
#include "stable/panel_buttons.h"
#include "stable/part.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/wallet.h"
#include "text/times.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/language.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace MainScrF;
using EtceteraF::ShowWeb, FacebookF::OpenFacebook, LoadingBoxF::GoScene;

namespace {

constexpr int first_on_the_right = 100;
constexpr float link_height = 120;

void show_packages() {
  if (CheckRegionOpenRanch(gUserRegion)) return NewShopF::PreparePackageSell();
  gMainScreen = HomeDialog::open_region;
}

struct Action {
  std::string_view name;
  void (*run)();
};
constexpr Action actions[] = {
    {"", [] {}},
    {"FB", [] { OpenFacebook(LangF::gFacebookLink, LangF::gFacebookAppLink); }},
    {"FBEx", [] { OpenFacebook(LangF::gFacebookExchange, LangF::gFacebookAppExchange); }},
    {"Youtube", [] { ShowWeb(LangF::gYoutubeHelpLink); }},
    {"Discord", [] { ShowWeb(LangF::gDiscordLink); }},
    {"Shop", [] { NewShopF::Start_NewShop(ShopView::coins); }},
    {"Package", show_packages},
    {"Social", [] { ShowWeb(LangF::gSocialMediaLink); }},
    {"GuessWin", [] { ShowWeb(LangF::gGuessWinLink); }},
    {"KeyWin", [] { ShowWeb(LangF::gKeyWinLink); }},
};

// Any other names a scene: those that can be entered from home, by the way that home takes.
constexpr Action scenes[] = {
    {"Bag", [] { GoScene("Bag"); }},
    {"Breed", FuncListF::show_stud_farm},
    {"BuyHorse", [] { GoScene("BuyHorse"); }},
    {"Gift", show_gifts},
    {"JockeyCloth", [] { GoScene("JockeyCloth"); }},
    {"LegHorse", LegHorseF::PrepareLegHorseList},
    {"Mail", FuncListF::show_mail},
    {"Map", [] { GoScene("Map"); }},
    {"RaceList", show_races},
    {"Ranch", go_to_ranch},
    {"Record", [] { GoScene("Record"); }},
    {"RoomList", show_rooms},
    {"UserGroup", UserGroupF::PrepareUserGroupList},
    {"UserInfo", [] { GoScene("UserInfo"); }},
};

void follow(std::string_view call) {
  const auto action = std::ranges::find(actions, call, &Action::name);
  if (action != std::end(actions)) return action->run();
  const auto scene = std::ranges::find(scenes, call, &Action::name);
  if (scene == std::end(scenes)) return;
  gMainScreen = HomeDialog::none;
  scene->run();
}

std::string_view title_of(int link) {
  const int type = gEVK_Type[link];
  return type > 0 && type < TxtF::EventLink_Title.size() ? TxtF::EventLink_Title[type] : std::string_view();
}

struct Placed {
  int link;
  Texture picture;
  float left, top, width;
  float second_line;  // the room that a long title takes from below its first line
};

// A link without its picture takes no room. Once one has gone to the right column, all after it follow.
std::vector<Placed> place_links() {
  std::vector<Placed> placed;
  if (gNewUser != 0 && gNewUser != Lesson::open_news && gNewUser != Lesson::close_news) return placed;
  bool is_right = false;
  float top = 0;
  for (int link = 1; link < gEVK.size(); ++link) {
    const Texture picture = banner_of(link);
    if (!picture || (gEVK_Type[link] == first_purchase_banner && gHaveFirstPay == 0)) continue;
    if (!is_right && gEVK_Sort[link] >= first_on_the_right) {
      is_right = true;
      top = 0;
    }
    const float width = is_right ? 420 : 520,
                second_line = DrawF::text_width(title_of(link), 1) > 1.2f * width ? 18 : 0;
    placed.push_back({link, picture, is_right ? 540.0f : 0.0f, top, width, second_line});
    top += link_height + second_line;
  }
  return placed;
}

class EventLinks final : public HomePart {
  void Update() override {
    if (gMainScreen == HomeDialog::event_links && !gSystemProcessing) renew(gEvents_Fresh, "U09");
  }

  void Poll() override {
    if (!greetings_are_over() || gEventLink_RefreshTime >= DateToStr(device_now())) return;
    gEventLink_RefreshTime = DateToStr(NowAddHour(1));
    gMainScreen = HomeDialog::event_links;
  }

  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButEventLinkClose, 1010, 650, TxtF::EventLink);
    const std::vector<Placed> links = place_links();
    float height = 0;
    for (const Placed& one : links) height = std::max(height, one.top + link_height + one.second_line);
    view_.area = {box.x + 25, box.y + 60, 960, 560};
    view_.draw(height, [&] {
      for (const Placed& one : links)
        if (view_.shows(one.top, link_height + one.second_line)) {
          view_.holds(one.top, std::int64_t(std::hash<std::string>{}(gEVK_Call[one.link])));
          draw_link(one);
        }
    });
  }

  void draw_link(const Placed& one) {
    constexpr Color leather{0.28f, 0.16f, 0.09f, 1};
    const auto [link, picture, left, top, width, second_line] = one;
    const float height = 103 + second_line;
    draw_button(ButEVK_Call[link], picture, {left, top + 27 + second_line, width, 74},
                {.reach = {left, top, width, height}});
    {
      const DrawF::Tint tint(leather);
      DrawF::DrawSimpleTexture(Texbanner_frame_550x120, left, top, width, height);
    }
    if (second_line > 0) DrawSingleColorBar(int(left) + 3, int(top) + 27, int(width) - 6, int(second_line), leather);
    const std::string time_left = gEVK_EndDate[link].empty() ? "" : TimeStrFromSec(gEVK_EndDate[link]);
    draw_text(time_left, left, top, width - 5, 30, {.align = Align::right});
    draw_text(title_of(link), left + 10, top, width - 25 - DrawF::text_width(time_left, 1), 30 + second_line,
              {.wrap = true, .fit = true});
  }

  void MouseUp() override {
    if (ButEventLinkClose.clicked(SoundF::AudSelect)) {
      if (gNewUser == Lesson::close_news) gNewUser = Lesson::about_missions;
      gMainScreen = HomeDialog::none;
    } else if (const auto link = ButEVK_Call.clicked(SoundF::AudClick)) {
      follow(gEVK_Call[*link]);
    }
  }

  const Texture Texbanner_frame_550x120 = load_picture("banner_frame_550x120");
  Buttons ButEVK_Call;
  ScrollView view_;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_event_links() { return std::make_unique<EventLinks>(); }
