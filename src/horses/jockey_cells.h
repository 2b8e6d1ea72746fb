// The cells that the two tables of jockeys have in common. They draw into the columns of ui/widgets/table.h.
#pragma once
#include <string_view>

namespace HorseListF {

int skill_at(int jockey, int running_method);  // 2 he rides it well, 1, 0 not at all

void declare_jockey_columns();            // the first two: name and photo; grade and running methods
void draw_jockey(int jockey, float top);  // in those

void draw_percent(int percent, int column, float top);
void draw_words(std::string_view words, int column, float top);
void draw_friendship(int jockey, int column, float top);

}  // namespace HorseListF
