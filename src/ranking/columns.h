// The columns of which the views of the rankings are made. Each takes its width.
#pragma once
#include <cstdint>

#include "ranking/view.h"
#include "state/frame.h"
#include "ui/base/colors.h"

namespace ranking::column {

using Figure = std::int64_t Row::*;
using Name = std::string Row::*;

inline constexpr Heading international{.badge = PubF::international_badge}, g1{.badge = PubF::g1_badge},
    g2{.badge = PubF::g2_badge}, g3{.badge = PubF::g3_badge};

// The first column
ViewColumn rank();                                       // as the server tells it
ViewColumn position(const Heading& heading, int width);  // the number of the row, as a rank
ViewColumn newest();                                     // marks the first row
ViewColumn selection();                                  // the rows that have a place in the race

// Names. The flag of a row's region stands at the end of the cell, if it has one.
enum Flag { flagged, plain };
ViewColumn name(const Heading& heading, int width, Name name, Flag flag = plain);
ViewColumn trainer(int width);
ViewColumn horse_or_owner(int width, Flag flag = flagged);  // these two have the switch in their heading
ViewColumn group_or_leader(Flag flag);

// Numbers
ViewColumn figure(const Heading& heading, int width, Figure figure, Color color = Colors::white, float size = 1);
ViewColumn main_figure(const Heading& heading, int width, Figure figure, float size);  // yellow, with a shadow
ViewColumn points(const Heading& heading, int width);  // with those of the running season below, if there are any
ViewColumn places(int width);
ViewColumn medal_places(int width);  // without fourths

ViewColumn level();
ViewColumn date(int width);

// For the columns that one view alone has
void write(const Cell& cell, std::string_view text, const TextLook& look = {.align = Align::centre});
void write_name(const Cell& cell, std::string_view text, Color color = PubF::gDefaultWhite);

}  // namespace ranking::column
