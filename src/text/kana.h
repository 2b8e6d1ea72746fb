// The codes of all kana, four hexadecimal digits each, from element 1.
#pragma once
#include <string>

#include "core/checked.h"

namespace PubF {
inline Array<std::string, 190> gJPNCode;
}
namespace TxtF {
void Init_JPNCode();
}
