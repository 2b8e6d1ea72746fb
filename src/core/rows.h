// Lists that stay in step: a family of rows has one column per field, and only the family can add or remove a row.
#pragma once
#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

#include "core/lifetime.h"

class ColumnBase;

class Rows {
 public:
  constexpr explicit Rows(int placeholders = 1) : placeholders_(placeholders) {}
  constexpr explicit Rows(Lifetime& lifetime) : Rows() { lifetime_ = &lifetime; }
  Rows(const Rows&) = delete;
  int size() const { return size_; }  // counts the placeholder row 0
  int add();                          // returns the new row; the first call also makes row 0
  void erase(int row);
  void clear();

 private:
  friend class ColumnBase;
  ColumnBase* first_ = nullptr;
  int placeholders_;  // 0 in the few families whose row 0 is a real one
  int size_ = 0;
  Lifetime* lifetime_ = nullptr;  // until it has been told of these
};

// A column joins its family when it is first used: until then all its cells are empty anyway. So columns need no code
// at program start, and a header may hold hundreds of them.
class ColumnBase {
 public:
  ColumnBase(const ColumnBase&) = delete;

 protected:
  constexpr explicit ColumnBase(Rows& rows) : rows_(rows) {}
  ~ColumnBase() = default;
  int join() {
    next_ = rows_.first_;
    rows_.first_ = this;
    return rows_.size_;
  }
  int rows() const { return rows_.size_; }

 private:
  friend class Rows;
  virtual void resize(int size) = 0;
  virtual void erase(int row) = 0;
  Rows& rows_;
  ColumnBase* next_ = nullptr;
};

template <class T>
class Column final : ColumnBase {
 public:
  constexpr explicit Column(Rows& rows) : ColumnBase(rows) {}
  T& operator[](int row) {                                                          // a bad row throws
    if (!cells_) cells_ = new std::vector<Cell>(static_cast<std::size_t>(join()));  // lives as long as the program
    return cells_->at(static_cast<std::size_t>(row)).value;
  }
  int size() const { return rows(); }  // counts the placeholder row 0
  int row_of(const auto& value) {      // the first that has it, or 0
    for (int row = 1; row < size(); ++row)
      if ((*this)[row] == value) return row;
    return 0;
  }
  void assign(const std::vector<T>& values) {
    for (int row = 0; row < std::min(size(), static_cast<int>(values.size())); ++row)
      (*this)[row] = values[static_cast<std::size_t>(row)];
  }

 private:
  struct Cell {
    T value{};
  };  // so that a column of bool gives real references
  void resize(int size) override { cells_->resize(static_cast<std::size_t>(size)); }
  void erase(int row) override { cells_->erase(cells_->begin() + row); }
  std::vector<Cell>* cells_ = nullptr;
};

inline int Rows::add() {
  if (Lifetime* const lifetime = std::exchange(lifetime_, nullptr))
    lifetime->add([](void* rows) { static_cast<Rows*>(rows)->clear(); }, this);
  size_ += size_ == 0 ? placeholders_ + 1 : 1;
  for (auto* c = first_; c; c = c->next_) c->resize(size_);
  return size_ - 1;
}
inline void Rows::erase(int row) {
  if (row < placeholders_ || row >= size_) throw std::out_of_range("row");
  for (auto* c = first_; c; c = c->next_) c->erase(row);
  --size_;
}
inline void Rows::clear() {
  size_ = 0;
  for (auto* c = first_; c; c = c->next_) c->resize(0);
}
