// The views of the shop. Three sell a currency, which the bag shows too.
#pragma once
#include "state/reward.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/kinds.h"
#include "ui/dialogs/input_box.h"

struct Currency {
  int view;
  Good good;
  const char* word;  // in the names of its pictures
  const TxtF::Label& unit;

  // The button that gets it for medals; of the medals, that which gives them away
  const TxtF::Label& exchange;
  int exchange_look;
  Input::Mode exchange_box;
};

inline const Currency currencies[] = {
    {ShopView::coins, Good::coins, "coin", TxtF::Shop_ItemDesc2, TxtF::Shop_ChangeCredits, Ground::teal,
     Input::medals_to_coins},
    {ShopView::diamonds, Good::diamonds, "diamond", TxtF::Shop_ItemDesc3, TxtF::Shop_ChangeCoin, Ground::green,
     Input::medals_to_diamonds},
    {ShopView::medals, Good::medals, "gold_tag", TxtF::Shop_ItemDesc4, TxtF::Shop_GoldTransfer, Ground::red,
     Input::medals_to_player},
};
