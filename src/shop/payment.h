// A purchase for real money, from the tap to the server's verdict: the server is told (P01), the store charges, and the
// server is shown the receipt (P02). Until it has judged that, the purchase stays on the device and is offered again.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace NewShopF {

void buy_product(int product);  // 1 to 15
void buy_package(int id, std::string_view store_id, float price);

bool offer_unfinished_purchase();  // false when there is none
bool store_is_at_work();

bool is_sold_doubled(int product);
std::string price_text(float dollars);
std::int64_t buying_points(float dollars);  // for the ranking of horse purchases

}  // namespace NewShopF
