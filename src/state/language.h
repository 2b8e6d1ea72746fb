// The languages of the game, by the numbers that the device keeps and the server knows. 0 is none chosen yet.
#pragma once

namespace Language {

enum : int { chinese = 1, english, simplified, japanese };  // `chinese` has the traditional characters

constexpr bool is_chinese(int language) { return language == chinese || language == simplified; }

}  // namespace Language
