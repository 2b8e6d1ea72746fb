#include "race/lists/cup_screen.h"

#include "ui/base/hooks/shop.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"

void RaceCupScreen::Draw_Main() { PubF::Draw_TopBar(); }

void RaceCupScreen::MouseUp() {
  if (PubF::ButAddCredits.clicked(SoundF::AudSelect)) return NewShopF::Start_NewShop(ShopView::coins);
  if (PubF::ButAddCoin.clicked(SoundF::AudSelect)) return NewShopF::Start_NewShop(ShopView::diamonds);
  if (PubF::ButBack.clicked(SoundF::AudClose)) LoadingBoxF::BackScene(1);
}
