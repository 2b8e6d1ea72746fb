#include "race/sim/six_bends.h"

#include <cmath>

#include "core/number.h"
#include "state/race_course.h"

namespace six_bends {
namespace {

// The lap in running order, from the winning post to the post. Lengths in cm; bend: 1 to 6, 0 for a straight.
enum Section { to_first_bend, bend_a, bend_b, bend_c, short_straight, bend_d, bend_e, back_straight, bend_f, home };
constexpr float lengths[10] = {1088.205f, 8950.887f, 12512.93f, 12076.56f, 6283.312f,
                               3983.33f,  8910.081f, 34517.27f, 26439.65f, 30306.4f};
constexpr int bends[10] = {0, 1, 2, 3, 0, 4, 5, 0, 6, 0};

// Where sections begin, in cm from the start: before the finish (14 is the home straight, 1 lies a lap and more before
// it) and behind it (1 is the first bend)
Array<float, 15> before_finish;
Array<float, 9> behind_finish;
Section section_before(int i) { return Section((i + 5) % 10); }

// From the post backward, once around: the way to the next point, in cm, and the height of this one, in metres
struct Slope {
  float length, height;
};
constexpr Slope slopes[53] = {
    {30306.4, -0.05364258},   {8547.268, -0.05364258},  {1982.072, -0.01364258},  {6196.97, 0.1520551},
    {5075.148, 0.8921861},    {4638.192, 1.748828},     {547.2354262, 2.445357},  {1275.4545262, 2.449564},
    {1101.4465262, 2.387052}, {970.4372262, 2.271038},  {871.1887262, 2.165069},  {803.6692262, 2.065254},
    {767.9210262, 1.967704},  {763.8907262, 1.86853},   {791.6304262, 1.763843},  {851.0991262, 1.649752},
    {809.5367262, 1.522368},  {812.7447262, 1.429956},  {911.7510262, 1.240911},  {911.7432262, 1.1081206},
    {911.7471262, 0.8452006}, {911.7501262, 0.6257608}, {911.7476262, 0.4234172}, {911.7462262, 0.281781},
    {911.7471262, 0.0644667}, {911.7515262, 0},         {911.7458262, 0},         {911.7496262, 0.028629},
    {911.7434262, 0.1580232}, {911.7573262, 0.3311819}, {911.7423262, 0.5344929}, {911.7474262, 0.7543409},
    {911.7513262, 0.9771149}, {911.7462262, 1.189201},  {908.6320262, 1.376987},  {848.0468262, 1.527889},
    {789.8698262, 1.654652},  {763.4357262, 1.768282},  {768.7481262, 1.872668},  {805.8166262, 1.971699},
    {874.6193262, 2.069265},  {975.1765262, 2.169255},  {1107.4765262, 2.275559}, {1721.2285262, 2.442066},
    {29428.041, 2.563932},    {971.802, 2.634927},      {4195.452, 2.700598},     {4051.982, 2.15261},
    {4784.908, 1.648838},     {5519.821, 0.8676144},    {599.739, -0.05364258},   {3165.355, -0.05364258},
    {1088.205, -0.05364258}};

float finish() { return RunV::gRacDistance * 100; }

}  // namespace

const Part parts[14] = {{},
                        {lengths[to_first_bend], 0},
                        {lengths[home], 0},
                        {lengths[bend_f], 1},
                        {lengths[back_straight], 0},
                        {0, 0},
                        {lengths[bend_e], 2},
                        {lengths[bend_d], 3},
                        {lengths[short_straight], 0},
                        {0, 0},
                        {lengths[bend_c], 4},
                        {lengths[bend_b], 5},
                        {lengths[bend_a], 6},
                        {4705.395f, 0}};

void prepare() {
  before_finish[14] = finish() - lengths[home];
  for (int i = 13; i >= 1; --i) before_finish[i] = before_finish[i + 1] - lengths[section_before(i)];
  behind_finish[1] = finish() + lengths[to_first_bend];
  for (int i = 2; i <= 8; ++i) behind_finish[i] = behind_finish[i - 1] + lengths[i - 1];
}

float last_bend() { return before_finish[13]; }
float home_straight() { return before_finish[14]; }

}  // namespace six_bends

int RunF::CheckisRound_HV(float lHor) {
  using namespace six_bends;
  if (lHor > finish()) {
    int i = 8;
    while (i > 0 && lHor <= behind_finish[i]) --i;
    return i == 8 ? 0 : bends[i];
  }
  int i = 14;
  while (i >= 3 && lHor < before_finish[i]) --i;
  if (i < 3) return 0;
  // Some races start on a straight of their own that leads past a bend.
  const int bend = bends[section_before(i)], distance = to_int(RunV::gRacDistance);
  const bool passed_by =
      (distance == 1000 && (bend == 4 || bend == 5)) || (distance == 1200 && bend == 3) || (distance == 1800 && i == 3);
  return passed_by ? 0 : bend;
}

float RunF::CalHVActualUpDown(float lHor) {
  using namespace six_bends;
  float lap = 0;
  for (const Slope& slope : slopes) lap += slope.length;
  float way = std::fmod(finish() - lHor, lap);
  if (way < 0) way += lap;
  int i = 0;
  while (i < 52 && way > slopes[i].length) way -= slopes[i++].length;
  const float next = slopes[(i + 1) % 53].height;
  return slopes[i].height + way / slopes[i].length * (next - slopes[i].height);
}
