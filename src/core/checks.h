// What a player may type. Each check looks at every character; an empty text passes all but CheckPassword.
#pragma once
#include <string>
#include <string_view>

std::string without_blanks(std::string_view typed);

// Japanese keyboards may type digits and Latin letters as wide as their own signs.
std::string half_width(std::string_view typed);

// Without the blanks around it: phones add one behind each word.
std::string_view without_outer_blanks(std::string_view typed);

namespace PubF {

bool CheckisEnglish(std::string_view lStr);    // printable ASCII but " and \ ...
bool CheckisNumber(std::string_view lStr);     // digits and "."
bool CheckInvalidChar(std::string_view lStr);  // neither " nor / nor \ ...
bool CheckEmail(std::string_view lEmail);
bool CheckMemberID(std::string_view lMemberID);  // digits
bool CheckPassword(std::string_view lPWD);       // 8 to 10 letters and digits
bool CheckKeyCode(std::string_view lKeyCode);    // letters and digits
inline void CheckisJapanese(std::string_view) {}

}  // namespace PubF
