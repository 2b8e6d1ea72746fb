// Gifts, missions and the news of the home screen: G01, G02, U09, U13, U21, U22.
#include <algorithm>
#include <ranges>

#include "server/badges.h"
#include "server/blocks.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/missions.h"
#include "server/payments.h"
#include "server/replies.h"
#include "server/sale.h"
#include "state/prices.h"

namespace server {
namespace {

// Banners that are built into the client. From place 100 on they stand in the right column.
struct Link {
  std::string_view banner;
  int title, place;
  std::string_view action;
  bool ends_with_count;
};
constexpr Link links[] = {
    {"ban_firstbuy", 9, 1, "Shop", false},      {"ban_buyhorse", 1, 2, "BuyHorse", true},
    {"ban_6star", 3, 3, "Package", false},      {"ban_race", 4, 4, "Record", true},
    {"ban_tutorial", 6, 100, "Youtube", false}, {"ban_fb", 5, 101, "FB", false},
    {"ban_discord", 8, 102, "Discord", false},
};

void add_sale(Record& reply, const World& world) {
  add_sale_window(reply, world);
  for (int offer = 1; offer <= offers; ++offer) add(reply, offers_gone(world, offer));
  for (int number = 1; number <= featured_parents; ++number) {
    const Wish parent = featured_parent(world, number);
    add(reply, *parent.kind, Encoded{kind_of(*parent.kind).name}, *parent.stars, *parent.born);
  }
}

void add_daily_gift(Record& reply, const Goods& gift) {
  add_money(reply, gift);
  add_stock(reply, gift);
  for (const int horses : {gift.five_star_horses, gift.six_star_horses}) add(reply, horses, "", unused, unused);
}

void add_mission(Record& reply, const World& world, const Mission& mission) {
  const std::int64_t season = count_at(world.now);
  const Goods reward = reward_of(mission);
  const int place = mission.number, named_horses = 0;
  add(reply, mission.number, mission.text, place, static_cast<int>(mission.type));
  add(reply, start_of(season) - world.now, start_of(season + 1) - world.now, season, unused, mission.target);
  add_foods(reply, reward);
  add(reply, reward.coupons, reward.gold, reward.credits, reward.coin);
  add(reply, reward.five_star_horses, reward.six_star_horses, named_horses);
}

Record list_events(Request& request) {
  const World& world = request.world;
  const Seconds left = sale_time_left(world);
  Record reply = accepted();
  add_sale(reply, world);
  for (int day_of_week = 1; day_of_week <= 8; ++day_of_week) add_daily_gift(reply, daily_gift(day_of_week));
  add(reply, missions.size());
  for (const Mission& mission : missions) add_mission(reply, world, mission);
  const auto is_shown = [&](const Link& link) {  // the package of which it tells is sold once
    return link.action != "Package" || packages_bought_once(*request.player).empty();
  };
  add(reply, std::ranges::count_if(links, is_shown), "");  // no banner comes from the web
  for (const Link& link : links | std::views::filter(is_shown))
    add(reply, link.banner, unused, link.ends_with_count ? left : 0, link.title, link.place, link.action);
  return reply;
}

// The client has words for an event, but none for this.
std::string text_of(const Gift& gift, int language) {
  constexpr std::array<const char*, 4> series_texts{"系列全勝獎金", series_gift, "系列全胜奖金", "シリーズ賞金"};
  return gift.text == series_gift ? series_texts.at(language - 1) : gift.text;
}

Record list_gifts(Request& request) {
  const World& world = request.world;
  const auto waits = [&](const Gift& gift) { return waits_for(world, *request.player, gift); };
  Record reply = accepted(std::ranges::count_if(world.gifts, waits));
  for (const Gift& gift : world.gifts) {
    if (!waits(gift)) continue;
    add(reply, gift.number, gift.time - world.now, gift.time + gift_life - world.now);
    add(reply, gift.goods.credits, gift.goods.coin, gift.goods.gold);
    add_foods(reply, gift.goods);
    const std::string sender = gift.sender == game_itself ? "" : name_of(world, gift.sender);
    add(reply, gift.goods.coupons, gift.event, Encoded{text_of(gift, request.language)}, Encoded{sender});
  }
  return reply;
}

Record claim_gift(Request& request) {
  enum { expired = 1, taken };
  World& world = request.world;
  Player& player = *request.player;
  const auto gift = std::ranges::find(world.gifts, request.own.whole(), &Gift::number);
  if (gift == world.gifts.end() || gift->receiver != player.id) return refused(expired);
  if (gift->taken) return refused(taken);
  if (!waits_for(world, player, *gift)) return refused(expired);
  gift->taken = true;
  give(world, player, Goods(gift->goods));
  Record reply = accepted(player.wallet.credits, player.wallet.coin, player.wallet.gold, player.rested);
  add_foods(reply, player.wallet);
  return reply.add(player.wallet.coupons);
}

Record claim_daily_gift(Request& request) {
  enum { taken = 1, wrong_day };
  constexpr int no_horses = 0, all_days = 8;
  World& world = request.world;
  Player& player = *request.player;
  const int day_of_week = request.own.num(), today = gift_day(world, player);
  const bool is_late = day_of_week == today - 1 && day_of_week >= 1;
  if (day_of_week != today && !is_late) return refused(wrong_day);
  const int day_number = days_since_joining(world, player) - is_late;
  if (std::ranges::count(player.days_claimed, day_number) > 0) return refused(taken);
  if (is_late && !pay(player, {.coin = PubF::late_daily_gift_coin})) return short_of_coin(player);

  player.days_claimed.push_back(day_number);
  const std::string days = gift_days_claimed(world, player);
  Goods gift = daily_gift(day_of_week);
  if (days == "1111111") gift += daily_gift(all_days);
  give(world, player, gift);
  Record reply = accepted(days);
  for (const Goods& goods : {player.wallet, gift}) {
    add_money(reply, goods);
    add_stock(reply, goods);
  }
  add(reply, no_horses, "", "");
  return reply;
}

const Mission* find_mission(int number) {
  const auto mission = std::ranges::find(missions, number, &Mission::number);
  return mission != missions.end() ? &*mission : nullptr;
}

Record tell_progress(Request& request) {
  const World& world = request.world;
  const int last = missions.back().number;
  Record reply = accepted(count_at(world.now), last);
  for (int number = 1; number <= last; ++number) {
    const Mission* const mission = find_mission(number);
    add(reply, mission ? progress(world, *request.player, *mission) : 0);
  }
  return reply.add(unseen_in(world, *request.player, Place::ranch));
}

// A horse arrives at the ranch, all else in the gift box.
Record claim_mission(Request& request) {
  enum { unfinished = 1, claimed, no_ranch };
  World& world = request.world;
  Player& player = *request.player;
  const Mission* const mission = find_mission(request.own.num());
  if (!mission) return refused(unfinished).add(0);
  const int reached = progress(world, player, *mission);
  if (reached != mission->target) return refused(reached < mission->target ? unfinished : claimed).add(reached);
  const Goods reward = reward_of(*mission);
  const bool is_horse = reward.five_star_horses + reward.six_star_horses > 0;
  if (is_horse && !is_open(player, player.region)) return refused(no_ranch);

  if (mission->type == Mission::seasonal)
    player.season_deeds.erase(*mission->deed);
  else
    player.missions_claimed.push_back(mission->number);
  const std::vector<Id> horses = is_horse ? give(world, player, reward) : std::vector<Id>{};
  if (!is_horse) send_gift(world, {.receiver = player.id, .event = mission->text, .goods = reward});
  Record reply = accepted(progress(world, player, *mission), badges_of(world, player).gifts,
                          unseen_in(world, player, Place::ranch), !is_horse);
  add_horses_given(reply, world, horses);
  return reply;
}

void welcome(World& world, Player& player) {
  constexpr int newbies_chest = 17;  // an event's text
  send_gift(world, {.receiver = player.id, .event = newbies_chest, .goods = {.credits = 500}});
}

void prepare(World& world, Player& player) {
  send_gift(world, {.receiver = player.id,
                    .sender = computer_id(player.region, 2),
                    .text = "For your champion",
                    .goods = food(3, 2)});
  player.days_claimed.push_back(days_since_joining(world, player));
  give(world, player, daily_gift(gift_day(world, player)));
}

}  // namespace

Feature gifts_feature() {
  return {
      .rows =
          {
              {"G01", game, "fvldupc", list_gifts},
              {"G02", game, "ffvldupc.t", claim_gift},
              {"U09", record, "vldu.", list_events},
              {"U13", game, "fvldupc.t", claim_mission},
              {"U21", game, "vldupc.t", claim_daily_gift},
              {"U22", game, "vldu", tell_progress},
          },
      .welcome = welcome,
      .far_along = prepare,
  };
}

}  // namespace server
