#include "net/notices.h"

#include "core/number.h"
#include "net/fields.h"
#include "state/events.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/wallet.h"

using namespace PubF;

void read_badge_counts(Fields& r) {
  read_into(r, gGroupAction, gGroupMsg, gFriendRequest, gNewBornHorse);
  read_new_gifts(r);
  read_mail_counts(r);
  read_into(r, gUSR_FinishMission, gUSR_PackageSell);
}

void read_mail_counts(Fields& r) {
  read_into(r, gNewMail, gNewUserMail, gNewGroupMail);
  MailF::gMailQty = gNewMail;
  MailF::gMailUserQty = gNewUserMail;
  MailF::gMailGroupQty = gNewGroupMail;
  gBadges_Fresh.until({Fresh::in(std::chrono::minutes{10})});
}

void read_new_gifts(Fields& r) {
  read_into(r, gNewGift);
  if (gNewGift > 0) gUserGiftConnected = false;
}

void read_deeds(Fields& r) { gUserEventValueGet = to_int(gUserEventValueGet + r.number()); }
