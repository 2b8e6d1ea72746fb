// Names for the numbers that the drawing operations take.
#pragma once
#include "state/box_kinds.h"

// Of a text within its place
namespace Align {
enum : int { top_left, top, top_right, left, centre, right, bottom_left, bottom, bottom_right };
}

// Of BoxF::Draw_NewBox; green to pale also of titles and bars.
namespace BoxLook {
enum : int { tinted, green, brown, paper, blue, red, pale, popup };
}

// The ground of a text button. `tinted` and `filter` take the colour given; a `dead` one does nothing.
namespace Ground {
enum : int { tinted = 1, dead, green, red, blue, leather, paper, purple, orange, gold, teal, filter };
}

// The sides of a tab that have a line
namespace Edge {
enum : int { none, left, top, right, bottom, all };
}

// Where the hint of a lit button stands
namespace Hint {
enum : int { none, left, right, above, below };
}

// Of DrawF::Draw_Line and Draw_Line2
namespace Divider {
enum : int { upright = 1, level };
}

// Of DrawF::DrawItem
namespace Goods {
enum : int { diamonds = 1, coins, energy, jockey_tickets, medals };
}

// Of the rows of a table
namespace RowColor {
enum : int { dark = 1, light, orange, red, blue, green };
}
