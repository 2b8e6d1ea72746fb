// The player's id as it is shown: nine digits in groups of three.
#pragma once
#include <string>

#include "core/text.h"
#include "state/identity.h"

inline std::string written_id() {
  const std::string id = PubF::CStr(PubF::gUserID);
  return PubF::Left(id, 3) + " " + PubF::Mid(id, 4, 3) + " " + PubF::Right(id, 3);
}
