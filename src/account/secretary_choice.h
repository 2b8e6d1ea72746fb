// In the office the player chooses another secretary, and unlocks the next one (U26).
#pragma once
#include "account/secretaries.h"

class SecretaryChoice : SecretaryCards {
 public:
  void draw();
  bool tap();  // true when it closes

 private:
  Button ButUpgradeGirlPoint;
};
