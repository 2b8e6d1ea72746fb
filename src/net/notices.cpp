#include "net/notices.h"

#include "core/number.h"
#include "net/fields.h"
#include "state/events.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/wallet.h"

using namespace PubF;

void read_badge_counts(Fields& r) {
  read_into(r, gGroupAction, gGroupMsg, gFriendRequest, gNewBornHorse, gNewGift);
  read_into(r, gNewMail, gNewUserMail, gNewGroupMail, gUSR_FinishMission, gUSR_PackageSell);
  if (gNewGift > 0) gUserGiftConnected = false;
  MailF::gMailQty = gNewMail;
  MailF::gMailUserQty = gNewUserMail;
  MailF::gMailGroupQty = gNewGroupMail;
  gBadges_Fresh.until({Fresh::in(std::chrono::minutes{10})});
}

void add_finished_missions(int count) { PubF::gUserEventValueGet = to_int(double(PubF::gUserEventValueGet) + count); }
