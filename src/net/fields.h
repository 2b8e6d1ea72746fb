// Reads the fields of a reply into the places where they are kept, each as what it is kept in.
//
//   read_into(r, gCredits, decoded(gUserName), unused, within(gUserRegion, 1, 6));
//
// A record that comes in rows is written down once, as a table of its fields: the columns of a family of rows, or the
// members of a struct.
//
//   const FieldTable gift_fields{gUGT_ID, date_from_now(gUGT_Date), gUGT_Credits, decoded(gUGT_GiftMsg)};
//   gift_fields.append(r, r.count(), gUGT);      // so many new rows
//   gift_fields.read(r, row);                    // or one that is there
//
//   const FieldTable<Offer> offer_fields{&Offer::id, decoded(&Offer::name)};
//   offer_fields.append(r, r.rows_left(offer_fields.size()), offers);
#pragma once
#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

#include "core/date.h"
#include "core/record.h"
#include "core/rows.h"

// Ends the reading of a reply that no sound server sends. The player sees the transfer-error box.
struct DamagedReply : std::runtime_error {
  explicit DamagedReply(const std::string& what) : std::runtime_error("a damaged reply: " + what) {}
};

// A field that is not taken as it stands: where it is kept, and how it is read.
template <class Place, class How>
struct Converted {
  Place place;
  How how;
};
template <class Place, class How>
Converted<Place, How> converted(Place&& place, How how) {
  return {std::forward<Place>(place), how};
}

// Whatever a player may have written: one line without colours, no longer than a name can be
std::string read_name(Fields& r);
template <class Place>
auto decoded(Place&& place) {
  return converted(std::forward<Place>(place), read_name);
}

// Only what the server itself has written, with its colours and lines
template <class Place>
auto as_sent(Place&& place) {
  return converted(std::forward<Place>(place), [](Fields& r) { return PubF::gUTF8ToStr(r.text()); });
}

// For a record that is listed in a file of its own, by the names of the readers there
struct ListedField {
  Fields& r;
  int num() const { return r.num(); }
  std::int64_t whole() const { return r.whole(); }
  std::string text() const { return r.text(); }
  std::string decoded() const { return read_name(r); }
};

// A date that is sent as the seconds from now
template <class Place>
auto date_from_now(Place&& place) {
  return converted(std::forward<Place>(place), [](Fields& r) { return PubF::DateToStr(PubF::NowAddSec(r.whole())); });
}

// A number that will choose from a table. Outside its range the reply is damaged, and the place keeps what it had.
int read_within(Fields& r, int least, int most);
template <class Place>
auto within(Place&& place, int least, int most) {
  return converted(std::forward<Place>(place), [=](Fields& r) { return read_within(r, least, most); });
}

// A field that nobody needs
inline constexpr struct Unused {
} unused;

namespace field_reading {

template <class Kept>
void read_plain(Fields& r, Kept& kept) {
  if constexpr (std::same_as<Kept, std::string>)
    kept = r.text();
  else if constexpr (std::floating_point<Kept>)
    kept = static_cast<Kept>(r.number());
  else if constexpr (std::same_as<Kept, std::int64_t>)
    kept = r.whole();
  else
    kept = static_cast<Kept>(r.num());
}

// `find` leads from what names a field to the variable that keeps it.
template <class Field, class Find>
void read(Fields& r, Field&& field, Find find) {
  if constexpr (std::same_as<std::remove_cvref_t<Field>, Unused>)
    r.skip();
  else if constexpr (requires { field.how; })
    find(field.place) = field.how(r);
  else
    read_plain(r, find(field));
}

}  // namespace field_reading

template <class... Field>
void read_into(Fields& r, Field&&... fields) {
  (field_reading::read(
       r, fields, [](auto& variable) -> auto& { return variable; }),
   ...);
}

// Row is the struct whose members are named, or the number of a row where columns are.
template <class Row = int>
class FieldTable {
 public:
  struct Entry {
    template <class Field>
    requires(!std::same_as<std::remove_cvref_t<Field>, Entry>) Entry(Field&& field)
        : read([held = std::tuple<Field>(std::forward<Field>(field))](Fields& r, Row& row) {
            field_reading::read(
                r, std::get<0>(held), [&](auto& place) -> auto& { return cell(place, row); });
          }) {}
    std::function<void(Fields&, Row&)> read;
  };

  template <class... Field>
  requires(sizeof...(Field) > 1) FieldTable(Field&&... fields) : entries_{Entry(std::forward<Field>(fields))...} {}
  explicit FieldTable(std::vector<Entry> entries) : entries_(std::move(entries)) {}  // for one that is put together

  int size() const { return static_cast<int>(entries_.size()); }

  void read(Fields& r, std::conditional_t<std::is_class_v<Row>, Row&, Row> row) const {
    for (const Entry& entry : entries_) entry.read(r, row);
  }

  // To a family of rows, or to a list of structs
  template <class Family>
  void append(Fields& r, int count, Family& family) const {
    for (; count > 0; --count) {
      Row row{};
      if constexpr (std::same_as<Family, Rows>) row = family.add();
      read(r, row);
      if constexpr (!std::same_as<Family, Rows>) family.push_back(std::move(row));
    }
  }

 private:
  template <class Place>
  static auto& cell(Place& place, Row& row) {
    if constexpr (std::is_member_pointer_v<std::remove_cv_t<Place>>)
      return row.*place;
    else
      return place[row];
  }

  std::vector<Entry> entries_;
};
