// Asks the stand-in server's answers directly, without a network: for tests that run through months of many worlds.
#pragma once
#include <algorithm>
#include <array>

#include "server/replies.h"

// Takes the request's own fields. Field 0 of the reply is its status.
Fields ask(server::World& world, server::Id player, std::string_view code, const auto&... own) {
  Record fields;
  server::add(fields, own...);
  constexpr std::array<int, server::port_count> ports{};
  server::Request request{.world = world, .ports = ports, .player = world.find(player), .own = Fields(fields.text())};
  request.region = request.player->region;
  const auto row = std::ranges::find(server::replies(), code, &server::ReplyRow::code);
  return Fields(row->answer(request).text());
}
