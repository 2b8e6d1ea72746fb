#include "net/body.h"

#include "core/random.h"
#include "state/build.h"
#include "state/connection.h"
#include "state/identity.h"

Body::Body(std::string_view code) { not_private(code); }

Body& Body::filler() { return not_private(PubF::RndShortStrNo()); }
Body& Body::version() { return not_private(PubF::gVersion); }
Body& Body::language() { return add(PubF::gLang); }
Body& Body::device() { return add(PubF::gDeviceType); }
Body& Body::user() { return add(PubF::gUserID); }
Body& Body::password() { return add(PubF::gPWD); }
Body& Body::login() { return add(PubF::gLoginCode); }
Body& Body::transaction() { return add(NetProcessF::gTranNo); }

// A list that broke off begins anew: rows may have come and gone since.
Body& Body::page(int& cursor) {
  if (!NetProcessF::asks_next_page) cursor = 0;
  return add(cursor, PubF::gUserTCPRecLen);
}

Body& Body::key_and_time() {
  has_key_ = true;
  return *this;
}

Body& Body::put(std::string_view value, bool may_be_logged) {
  Stretch& stretch = has_key_ ? after_key_ : before_key_;
  stretch.sent.add(value);
  stretch.logged.add(may_be_logged ? value : "");
  return *this;
}

std::string Body::stamped(const Record& before, const Record& after) {
  return Record(before).add(NetProcessF::gConnectCheckKey).add(NetProcessF::gConnectTime).text() + after.text();
}
