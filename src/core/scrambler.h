// The scrambler of request and reply bodies and of stored records. It hides, it does not protect.
#pragma once
#include <string>
#include <string_view>

namespace PubF {

std::string EncodeStr(std::string_view lStr);
std::string DecodeStr(std::string_view lStr);  // "" for a missing or damaged value
std::string_view getEncodeRndNo(int lRndNo);   // a row of the key table, 1 to 50

}  // namespace PubF
