#include "net/body.h"

#include "core/random.h"
#include "state/build.h"
#include "state/connection.h"
#include "state/identity.h"

Body::Body(std::string_view code) { add(code); }

Body& Body::filler() { return add(PubF::RndShortStrNo()); }
Body& Body::version() { return add(PubF::gVersion); }
Body& Body::language() { return add(PubF::gLang); }
Body& Body::device() { return add(PubF::gDeviceType); }
Body& Body::user() { return add(PubF::gUserID); }
Body& Body::password() { return secret(PubF::gPWD); }
Body& Body::login() { return secret(PubF::gLoginCode); }
Body& Body::transaction() { return add(NetProcessF::gTranNo); }

Body& Body::key_and_time() {
  has_key_ = true;
  return add(NetProcessF::gConnectCheckKey).add(NetProcessF::gConnectTime);
}

const std::string& Body::text() {
  if (!has_key_) key_and_time();
  return sent_.text();
}

Body& Body::put(std::string_view value, bool may_be_logged) {
  sent_.add(value);
  logged_.add(may_be_logged ? value : "");
  return *this;
}
