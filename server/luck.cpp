/*
 * Turns a seed, a purpose and two numbers into a sequence that is the same whenever those four are
 * the same. The two functions at the end draw from the random device instead and cannot be
 * repeated.
 */
#include "server/luck.h"

#include <random>

namespace server {

Luck::Luck(std::uint64_t seed, std::string_view purpose, std::int64_t a, std::int64_t b) : state_(seed) {
  for (const char letter : purpose) state_ = state_ * 131 + static_cast<unsigned char>(letter);
  // Stepping between the two numbers keeps them apart: a = 1, b = 2 starts elsewhere than a = 2, b
  // = 1.
  state_ = next() ^ static_cast<std::uint64_t>(a);
  state_ = next() ^ static_cast<std::uint64_t>(b);
}

// SplitMix64
std::uint64_t Luck::next() {
  std::uint64_t bits = state_ += 0x9e3779b97f4a7c15;
  bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9;
  bits = (bits ^ bits >> 27) * 0x94d049bb133111eb;
  return bits ^ bits >> 31;
}

// A limit below 1 gives 0 and leaves the sequence where it was.
int Luck::below(int limit) { return limit < 1 ? 0 : static_cast<int>(next() % static_cast<std::uint64_t>(limit)); }

std::string Luck::digits(int count) {
  std::string text;
  while (count-- > 0) text += static_cast<char>('0' + below(10));
  return text;
}

// Needs at least 1, since the range ends at below - 1.
int draw(int below) {
  thread_local std::random_device device;
  return std::uniform_int_distribution<int>(0, below - 1)(device);
}

std::string draw_letters(int count) {
  // Without I, O, l, 0 and 1, which are easily misread.
  constexpr std::string_view letters = "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789";
  std::string text;
  while (count-- > 0) text += letters[draw(static_cast<int>(letters.size()))];
  return text;
}

}  // namespace server
