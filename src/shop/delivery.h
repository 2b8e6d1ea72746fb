// What a purchase has brought, as the reply to P02 tells it.
#pragma once
#include <cstdint>
#include <string>

#include "net/reply.h"

namespace NewShopF {

std::string take_delivery(Reply& r, int item);  // into the wallet and the bag; gives back what the player is told
void add_buying_points(float price);            // for the ranking of horse purchases
std::int64_t buying_points(float dollars);

}  // namespace NewShopF
