#include "account/resets.h"

#include "core/lifetime.h"
#include "ui/widgets/coats.h"

void LoginScrF::ResetData_ChangeRegion() { of_region.end(); }

void LoginScrF::ResetAllData() {
  of_login.end();
  PubF::Reset_Texture();
}
