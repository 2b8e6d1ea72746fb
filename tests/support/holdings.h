// What a player has: credits, diamonds, medals, region, and the horses in the stable, on the ranch and on the farm.
#pragma once
#include <array>

#include "rules/horse_store.h"
#include "server/horse.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "tests/support/server_in_test.h"

using Holdings = std::array<std::int64_t, 7>;

inline Holdings told_by_phone() {
  return {PubF::gCredits,
          PubF::gCoin,
          PubF::gGold,
          PubF::gUserRegion,
          MainScrF::horse_count(),
          PubF::gURG_RanchHorse + PubF::gURG_NewHorse,
          PubF::gBornHorse};
}

inline Holdings kept_by(ServerInTest& server) {
  return server.world([](server::World& world) -> Holdings {
    const server::Player& he = *world.find(PubF::gUserID);
    const auto horses = [&](server::Place place) { return count_in(world, he, place, he.region); };
    return {he.wallet.credits,
            he.wallet.coin,
            he.wallet.gold,
            he.region,
            horses(server::Place::stable),
            horses(server::Place::ranch),
            horses(server::Place::farm) + horses(server::Place::foal)};
  });
}
