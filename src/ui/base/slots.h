// The timing of moving things that have no name: a thing is found again by its place. When all slots are taken, the one
// that was given away first goes to the next place.
#pragma once
#include <array>
#include <cstddef>

template <class Place, std::size_t Count>
class Slots {
 public:
  float& operator[](const Place& place) {  // ms; a new place goes on from what its slot had
    for (std::size_t i = 0; i < used_; ++i)
      if (places_[i] == place) return times_[i];
    if (used_ < Count) ++used_;
    const std::size_t slot = next_;
    next_ = (next_ + 1) % Count;
    places_[slot] = place;
    return times_[slot];
  }

 private:
  std::array<Place, Count> places_{};
  std::array<float, Count> times_{};
  std::size_t used_ = 0, next_ = 0;
};
