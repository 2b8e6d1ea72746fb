// The shop's view of the packages: a column of panels, each with its chest, its goods and its price.
#pragma once
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

struct Package;

class PackagePanels {
 public:
  PackagePanels();
  void draw(Button& close);
  void tap();

 private:
  void draw_panel(const Package& package, Button& buy, float top) const;

  ScrollList list_{{}, 210};
  Buttons ButPAS_Buy;  // by the place in NewShopF::packages
};
