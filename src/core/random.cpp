#include "core/random.h"

#include <cmath>
#include <random>
#include <string_view>

#include "core/number.h"
#include "core/text.h"

namespace {

constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz1234567890";

float real_uniform() {
  static std::mt19937 source{std::random_device{}()};
  return static_cast<float>(source() >> 8) * 0x1p-24f;  // 24 bits: all that stay below 1
}

float (*next_uniform)() = real_uniform;

float draw(std::string& stream) {
  if (stream.size() < 100) return uniform();
  const auto thousandths = static_cast<float>(PubF::Val(std::string_view(stream).substr(0, 3)));
  stream += stream[0];
  stream.erase(0, 1);
  return thousandths == 0 ? 0.001f : thousandths / 1000;
}

std::string draw_letters(int count, int choice) {
  std::string text;
  for (int i = 0; i < count; ++i) text += letters[static_cast<std::size_t>(PubF::Rnd_below(choice))];
  return text;
}

}  // namespace

float uniform() { return next_uniform(); }
void set_uniform(float (*source)()) { next_uniform = source ? source : real_uniform; }

namespace PubF {

float Rnd() { return draw(gRndSeed); }
float RndClick() { return draw(gRndClickSeed); }
int Rnd_below(int count) { return to_int(std::floor(Rnd() * static_cast<float>(count))); }

std::string RndStrNo() { return draw_letters(Rnd_below(17) + 3, 52); }
std::string RndShortStrNo() { return draw_letters(Rnd_below(3) + 2, 52); }
std::string RndKey(int lLen) { return draw_letters(lLen, 62); }

std::string RndSeed(int lLen) {
  std::string digits;
  for (int i = 0; i < lLen; ++i) digits += CStr(Rnd_below(10));
  return digits;
}

}  // namespace PubF
