#include "net/reserve.h"

#include <utility>

namespace Reserve {
namespace {

std::int64_t* purse = nullptr;
std::int64_t wanted = 0, taken = 0;
bool is_lifted = false;

void give_back() {
  if (purse) *purse += std::exchange(taken, 0);
}

void take() {
  if (!purse || is_lifted || *purse < wanted) return;
  taken = wanted;
  *purse -= taken;
}

}  // namespace

void set(std::int64_t& balance, std::int64_t amount) {
  give_back();
  purse = &balance;
  wanted = amount;
  take();
}

void spend() { wanted = taken = 0; }
std::int64_t uncovered() { return wanted - taken; }

Lifted::Lifted() {
  give_back();
  is_lifted = true;
}

Lifted::~Lifted() {
  is_lifted = false;
  take();
}

}  // namespace Reserve
