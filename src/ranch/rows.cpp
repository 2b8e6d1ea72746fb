#include "ranch/rows.h"

#include <algorithm>
#include <string_view>
#include <vector>

#include "core/random.h"
#include "core/text.h"

namespace RanchF {
namespace {

bool is_of(Sort sort, int row) {
  const auto after = [sort](Sort first) { return int(sort) - int(first); };
  switch (sort) {
    using enum Sort;
    case three_stars:
    case four_stars:
    case five_stars:
    case six_stars: return gRanchGrade[row] == 3 + after(three_stars);
    case sprinter: return gRanchMinDistance[row] <= 1400;
    case miler: return gRanchMinDistance[row] > 1400 && gRanchMaxDistance[row] < 2000;
    case stayer: return gRanchMaxDistance[row] >= 2000;
    case male: return gRanchSex[row] == "M";
    case female: return gRanchSex[row] == "F";
    case style_1:
    case style_2:
    case style_3:
    case style_4: return gRanchRunningMethod[row].find(char('1' + after(style_1))) != std::string::npos;
    case transferable: return gRanchNotTransfer[row] == 0;
    case not_transferable: return gRanchNotTransfer[row] == 1;
  }
  return false;
}

bool is_filtered_out(int row) {
  for (int sort = 0; sort < sorts; ++sort)
    if (gRanchSortIsOff[sort] && is_of(Sort(sort), row)) return true;
  return false;
}

struct SortKey {
  int rank;  // the higher comes first
  std::string_view name;
  int row;

  bool operator<(const SortKey& other) const {
    return rank != other.rank ? rank > other.rank : PubF::StrCompare(name, other.name) < 0;
  }
};

SortKey key_of(int row) {
  const int grade = gRanchGrade[row], stars = grade >= 4 && grade <= 7 ? grade : 3;
  return {stars + (gRanchIsNew[row] ? 10 : 0), gRanchName[row], row};
}

void draw_pose(int row) {
  gRanchHorseRotY[row] = 80 + 21 * PubF::Rnd();
  gRanchHorseHeadHD[row] = 0.5f - 1.5f * PubF::Rnd();
}

}  // namespace

int PushRanchList() {
  const bool is_first = gRanch.size() == 0;
  const int row = gRanch.add();
  if (is_first) draw_pose(0);  // the placeholder takes its two numbers from the stream as well
  draw_pose(row);
  return row;
}

void DeleteRanchList(int row) {
  const auto line = std::ranges::find(gRanchLines, row, &Line::row);
  const int place = line != gRanchLines.end() ? line->place : 0;
  gRanch.erase(row);
  SortRanchList();
  HighlightRanchNo(place);
}

void SortRanchList() {
  std::vector<SortKey> keys;
  for (int row = 1; row < gRanch.size(); ++row) keys.push_back(key_of(row));
  std::stable_sort(keys.begin(), keys.end());
  gRanchLines.clear();
  for (int place = 1; const SortKey& key : keys) {
    if (!gRanchHidden[key.row]) gRanchLines.push_back({place, key.row});
    ++place;
  }
}

void FillerFunc() {
  for (int row = 1; row < gRanch.size(); ++row) gRanchHidden[row] = is_filtered_out(row);
  SortRanchList();
  HighlightRanchNo(1);
}

void HighlightRanchNo(int place) {
  gRanchSelect = 0;
  gRanchScrollPos = 0;
  if (gRanchLines.empty()) return;
  const auto line = std::min(std::ranges::lower_bound(gRanchLines, place, {}, &Line::place), gRanchLines.end() - 1);
  gRanchSelect = line->row;
  gRanchScrollPos = line_height * float(line - gRanchLines.begin());
}

}  // namespace RanchF
