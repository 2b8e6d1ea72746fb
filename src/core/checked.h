// Arrays, grids and lists whose [] throws on a bad index, so that a damaged reply ends in one message box, not in a
// crash.
#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

template <class T, int N>
class Array {
 public:
  constexpr T& operator[](std::int64_t i) { return cells_[check(i)]; }
  constexpr const T& operator[](std::int64_t i) const { return cells_[check(i)]; }
  static constexpr int size() { return N; }
  constexpr void fill(const T& value) { cells_.fill(value); }
  constexpr auto begin() { return cells_.begin(); }
  constexpr auto end() { return cells_.end(); }
  constexpr auto begin() const { return cells_.begin(); }
  constexpr auto end() const { return cells_.end(); }

 private:
  static constexpr std::size_t check(std::int64_t i) {
    if (i < 0 || i >= N) throw std::out_of_range("array");
    return static_cast<std::size_t>(i);
  }
  std::array<T, N> cells_{};
};

template <class T, int Rows, int Columns>
using Grid = Array<Array<T, Columns>, Rows>;

template <class T>
class List {
 public:
  List() = default;
  List(std::initializer_list<T> values) : cells_(values) {}
  T& operator[](std::int64_t i) { return cells_.at(static_cast<std::size_t>(i)); }
  const T& operator[](std::int64_t i) const { return cells_.at(static_cast<std::size_t>(i)); }
  int size() const { return static_cast<int>(cells_.size()); }
  bool empty() const { return cells_.empty(); }
  void push_back(T value) { cells_.push_back(std::move(value)); }
  void pop_back() {
    if (!cells_.empty()) cells_.pop_back();
  }
  void resize(int size) { cells_.resize(static_cast<std::size_t>(size)); }
  void reserve(int size) { cells_.reserve(static_cast<std::size_t>(size)); }
  void erase(std::int64_t i) {
    (*this)[i];
    cells_.erase(cells_.begin() + static_cast<std::ptrdiff_t>(i));
  }
  void clear() { cells_.clear(); }
  auto begin() { return cells_.begin(); }
  auto end() { return cells_.end(); }
  auto begin() const { return cells_.begin(); }
  auto end() const { return cells_.end(); }
  bool operator==(const List&) const = default;

 private:
  std::vector<T> cells_;
};
