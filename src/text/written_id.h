// A player's id as it is shown: nine digits in groups of three.
#pragma once
#include <string>
#include <string_view>

#include "core/text.h"
#include "state/identity.h"

inline std::string written_id(std::string_view id) {
  return PubF::Left(id, 3) + " " + PubF::Mid(id, 4, 3) + " " + PubF::Right(id, 3);
}
inline std::string written_id() { return written_id(PubF::CStr(PubF::gUserID)); }
