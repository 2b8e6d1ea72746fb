// A purchase for real money. Its whole way stands in shop/purchase.cpp.
#pragma once
#include <string>
#include <string_view>

namespace NewShopF {

void buy_product(int product);  // 1 to 15
void buy_package(int id, std::string_view store_id, float price);

bool is_sold_doubled(int product);
std::string price_text(float dollars);

}  // namespace NewShopF
