// The order in which a list is shown, as a list of places. Works on all that have [] and size(): arrays, lists,
// columns.
#pragma once
#include <algorithm>
#include <numeric>
#include <string_view>
#include <type_traits>
#include <vector>

#include "core/text.h"

// Element k of the result is the index of what stands at place k; equal keys keep their order. Element 0 is a
// placeholder in both lists. Type 1 is ascending, any other one descending.
class SortArray {
 public:
  template <class Keys>
  std::vector<int> operator()(Keys&& lSortArr, int lSortType) const {
    std::vector<int> places(static_cast<std::size_t>(lSortArr.size()));
    std::iota(places.begin(), places.end(), 0);
    if (places.empty()) return places;
    std::stable_sort(places.begin() + 1, places.end(), [&](int a, int b) {
      return lSortType == 1 ? less(lSortArr[a], lSortArr[b]) : less(lSortArr[b], lSortArr[a]);
    });
    return places;
  }

 private:
  template <class Key>
  static bool less(const Key& a, const Key& b) {
    if constexpr (std::is_arithmetic_v<Key>)
      return a < b;
    else
      return PubF::StrCompare(a, b) < 0;
  }
};

namespace PubF {

inline constexpr SortArray SortArray_String, SortArray_Int, SortArray_Long, SortArray_Float;

template <class List>
int InArray(List&& lArr, int lValue) {  // the first place of a value, -1 for none; element 0 counts too
  for (int i = 0; i < static_cast<int>(lArr.size()); ++i)
    if (lArr[i] == lValue) return i;
  return -1;
}

}  // namespace PubF
