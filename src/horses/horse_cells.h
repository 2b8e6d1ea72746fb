// The cells of the horse list that only show something. Each draws a row of gHOR from its column's left edge.
#pragma once

namespace HorseListF {

// What a column with several views shows
namespace AgeView {
enum : int { age = 1, growth, weight };
}
namespace TrainingView {
enum : int { sessions = 1, times };
}

void draw_rating(int row, int top);
void draw_name(int row, int left, int top, float room, bool with_distances);
void draw_age(int view, int row, int left, int top);
void draw_care(int row, int left, int top);  // ticks for trained and fed
void draw_skill_points(int row, int left, int top);
void draw_skill_icons(int left, int top);  // the heading of draw_skills
void draw_skills(int row, int left, int top);
void draw_training(int view, int row, int left, int top);
void draw_clothing(int row, int left, int top);
void draw_record(int view, int row, int left, int top);
void draw_cups(int row, int left, int top);
void draw_series(int row, int left, int top);
void draw_king_results(int row, int left, int top);

}  // namespace HorseListF
