// The event links of the home screen, and what else opens by itself.
#include <fstream>
#include <iterator>

#include "state/events.h"
#include "state/home.h"
#include "state/open.h"
#include "tests/support/game_test.h"
#include "tests/support/web_server.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/language.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"

using namespace MainScrF;
using namespace PubF;
using namespace std::chrono_literals;

namespace {

struct EventLinks : GameTest {
  struct Link {
    const char* picture;
    int type, sort;
    const char* call;
  };
  void show(std::initializer_list<Link> links) {
    gEVK.clear();
    for (const Link& link : links) {
      const int row = gEVK.add();
      std::tie(gEVK_Link[row], gEVK_Type[row], gEVK_Sort[row], gEVK_Call[row]) =
          std::tie(link.picture, link.type, link.sort, link.call);
    }
    tap(ButInfo);
  }
  Rect place_of(const char* picture) { return phone->picture(picture)->place; }
};

}  // namespace

TEST_F(EventLinks, OpenByThemselvesOnceAnHour) {
  log_in({}, japanese);
  gEventLink_RefreshTime = "";
  until([] { return gMainScreen == HomeDialog::event_links; });
  wait(0.1f);
  see("links");
  tap(1120, 58);
  jump(59min);
  settle();
  EXPECT_EQ(gMainScreen, HomeDialog::none);
  jump(2min);
  settle();
  EXPECT_EQ(gMainScreen, HomeDialog::event_links);
}

TEST_F(EventLinks, WaitForTheHintAtTheMissions) {
  log_in();
  gUserEventLevel = 0;
  gFirstDisplayMission = true;
  gEventLink_RefreshTime = "";
  is_told(TxtF::getMsg("NewUser_FinishMission"));
  EXPECT_TRUE(gMissionLight);
  EXPECT_EQ(gMainScreen, HomeDialog::none);
  read("");
  wait(0.5f);
  see("links");
  EXPECT_EQ(gMainScreen, HomeDialog::event_links);
}

TEST_F(EventLinks, LeaveNoGapForWhatIsNotShown) {
  log_in();
  const std::string file = Device::data_folder() + "/made.png";
  write_png(file, {3, 2, std::vector<std::uint8_t>(24, 200)});
  std::ifstream in(file, std::ios::binary);
  const WebServer web({{std::istreambuf_iterator<char>(in), {}}, "<html>"});
  gSysLink = web.address;
  gHaveFirstPay = 0;

  show({{"good", 4, 1, "Map"}});
  until([&] { return sees("Competitions"); });
  const int more = gEVK.add();
  gEVK_Link[more] = "broken";
  gEVK_Sort[more] = 100;
  for (const auto& [picture, type, sort] :
       {std::tuple{"ban_firstbuy", 9, 2}, {"ban_x2", 99, 3}, {"ban_fb", -1, 100}, {"ban_keywin", 0, 4}}) {
    const int row = gEVK.add();
    std::tie(gEVK_Link[row], gEVK_Type[row], gEVK_Sort[row]) = std::tie(picture, type, sort);
  }
  while (!std::ranges::count(logged(), "No banner for broken")) phone->frame(0);
  EXPECT_FALSE(sees_picture("ban_firstbuy"));
  EXPECT_EQ(place_of("ban_x2").y - place_of("ban_fb").y, 120);
  EXPECT_EQ(place_of("ban_fb").x - place_of("ban_x2").x, 540);
  EXPECT_EQ(place_of("ban_keywin_Eng").x, place_of("ban_fb").x);
}

TEST_F(EventLinks, LeadOnlyWhereTheGameKnowsTheWay) {
  log_in();
  show({{"ban_x2", 2, 1, "PlayGround_Tokyo"}, {"ban_discord", 8, 2, "Discord"}, {"ban_race", 4, 3, "Map"}});
  tap_picture("ban_x2");
  EXPECT_FALSE(LoadingBoxF::gShowLoadingBox);
  tap_picture("ban_discord");
  EXPECT_EQ(Device::opened(), std::vector{LangF::gDiscordLink});
  tap_picture("ban_race");
  arrive("Map");
  EXPECT_EQ(gMainScreen, HomeDialog::none);
}

TEST_F(EventLinks, SayWhenTheirPageCannotBeOpened) {
  log_in();
  LangF::gDiscordLink = "";
  show({{"ban_discord", 8, 1, "Discord"}});
  tap_picture("ban_discord");
  is_told(TxtF::getMsg("Sys_LinkFailed", ""));
}

TEST_F(EventLinks, LeadToAListThatMustBeFetchedFirst) {
  log_in(server::far_along);
  for (const char* const scene : {"Ranch", "Breed", "UserGroup"}) {
    if (shown_scene() != "MainScr") go_to("MainScr");
    settle();
    show({{"ban_x2", 2, 1, scene}});
    tap_picture("ban_x2");
    until([&] { return shown_scene() == scene; });
  }
}
