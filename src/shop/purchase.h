// A purchase for real money. Its whole way stands in shop/purchase.cpp.
#pragma once
#include <string>
#include <string_view>

namespace NewShopF {

void buy_product(int product);  // 1 to 15
void buy_package(int id, std::string_view store_id, float price, std::string_view title);

// What the player gets for a product's price
int times_sold(int product);  // 2 while it is sold doubled
std::string goods_of(int product);
std::string price_text(float dollars);

}  // namespace NewShopF
