// What a training or a food will do to a horse, shown as arrows on its card.
#pragma once
#include <vector>

#include "engine/pictures/resources.h"

// Arrows: above 0 up, below 0 down, two at the most
struct TrainingHints {
  int speed_and_power = 0, fit = 0, weight = 0, condition = 0, retirement_age = 0;
  std::vector<int> skills{};  // that may rise
  int style = 0;              // the running style afterwards
  bool operator==(const TrainingHints&) const = default;
};

int style_of(int row);   // 1 to 4, from the front to the back; else it has none
int growth_of(int row);  // 1 growing, 2 in its prime, 3 past it

TrainingHints hints_for(int row, int training, int food);  // the food counts only without a training

void draw_training_hints(const TrainingHints& hints, int row, int skills_left);  // further skills stand left of it
void draw_style_marker(Texture marker, int style, bool pulses);
