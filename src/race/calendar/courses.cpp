#include "race/calendar/courses.h"

namespace calendar {

// clang-format off
const CourseRow courses[32] = {
{ShaTin,         land::sha_tin,        0, {"沙田", "沙田", "シャティン", "Sha Tin"}},
{ShaTinDirt,     land::sha_tin_dirt,   0, {"沙田", "沙田", "シャティン", "Sha Tin"}},
{HappyValley,    land::happy_valley,   1, {"快活谷", "快活谷", "ハッピーバレー", "Happy Valley"}},
{Rosehill,       land::rosehill,       0, {"玫瑰崗", "玫瑰岗", "ローズヒル", "Rosehill"}},
{Randwick,       land::rosehill,       1, {"蘭域", "兰域", "ランドウィック", "Randwick"}},
{Flemington,     land::flemington,     0, {"費明頓", "费明顿", "フレミントン", "Flemington"}},
{Caulfield,      land::flemington,     1, {"考菲爾德", "考菲尔德", "コーフィールド", "Caulfield"}},
{Tokyo,          land::tokyo,          0, {"東京", "东京", "東京", "Tokyo"}},
{TokyoDirt,      land::tokyo_dirt,     0, {"東京", "东京", "東京", "Tokyo"}},
{Kawasaki,       land::tokyo_dirt,     0, {"川崎", "川崎", "川崎", "Kawasaki"}},
{Chukyo,         land::tokyo,          1, {"中京", "中京", "中京", "Chukyo"}},
{ChukyoDirt,     land::nakayama_dirt,  1, {"中京", "中京", "中京", "Chukyo"}},
{Nakayama,       land::nakayama,       2, {"中山", "中山", "中山", "Nakayama"}},
{NakayamaDirt,   land::nakayama_dirt,  2, {"中山", "中山", "中山", "Nakayama"}},
{Hanshin,        land::nakayama,       1, {"阪神", "阪神", "阪神", "Hanshin"}},
{Kyoto,          land::nakayama,       1, {"京都", "京都", "京都", "Kyoto"}},
{Ascot,          land::ascot,          1, {"雅士谷", "雅士谷", "アスコット", "Ascot"}},
{York,           land::ascot,          0, {"約克", "约克", "ヨーク", "York"}},
{YorkStraight,   land::newmarket,      0, {"約克", "约克", "ヨーク", "York"}},
{Epsom,          land::ascot,          2, {"葉森", "叶森", "エプソム", "Epsom"}},
{Sandown,        land::ascot,          1, {"桑當", "桑当", "サンダウン", "Sandown"}},
{Newmarket,      land::newmarket,      1, {"新市場", "新市场", "ニューマーケット", "Newmarket"}},
{NewmarketInner, land::newmarket_july, 1, {"新市場", "新市场", "ニューマーケット", "Newmarket"}},
{Goodwood,       land::newmarket,      2, {"古活", "古活", "グッドウッド", "Goodwood"}},
{Newbury,        land::newmarket,      0, {"紐伯里", "纽伯里", "ニューベリー", "Newbury"}},
{SantaAnita,     land::churchill,      0, {"聖塔安妮塔", "圣塔安妮塔", "サンタアニタ", "Santa Anita"}},
{SantaAnitaDirt, land::churchill_dirt, 0, {"聖塔安妮塔", "圣塔安妮塔", "サンタアニタ", "Santa Anita"}},
{Churchill,      land::churchill,      0, {"邱吉爾園", "邱吉尔园", "チャーチル", "Churchill"}},
{ChurchillDirt,  land::churchill_dirt, 0, {"邱吉爾園", "邱吉尔园", "チャーチル", "Churchill"}},
{Longchamp,      land::longchamp,      1, {"隆尚", "隆尚", "ロンシャン", "Longchamp"}},
{Meydan,         land::meydan,         0, {"美丹", "美丹", "メイダン", "Meydan"}},
{MeydanDirt,     land::meydan_dirt,    0, {"美丹", "美丹", "メイダン", "Meydan"}}};

// ground, turn, {metres, bends} ...
const std::array<Land, land_count> lands = std::to_array<Land>({
{1, 1, {{1000, 0}, {1200, 1}, {1400, 1}, {1600, 1}, {1800, 1}, {2000, 2}, {2400, 2}}},
{1, 1, {{1000, 1}, {1200, 2}, {1650, 3}, {1800, 3}, {2200, 4}}},
{2, 1, {{1200, 1}, {1650, 2}, {1800, 2}}},
{1, 2, {{1200, 1}, {1400, 1}, {1600, 1}, {1800, 2}, {2000, 2}, {2400, 2}, {2500, 2}}},
{2, 2, {{1400, 1}, {1600, 1}, {2100, 2}}},
{1, 1, {{1100, 1}, {1200, 1}, {1300, 2}, {1400, 2}, {1500, 2}, {1900, 3}, {2000, 3}, {2400, 4}}},
{1, 2, {{1000, 1}, {1600, 2}, {1700, 2}, {1800, 2}, {2400, 3}}},
{2, 2, {{1200, 1}, {1400, 2}, {1600, 2}, {1800, 2}, {2000, 2}}},
{1, 1, {{1400, 2}, {1600, 2}, {1800, 2}, {2000, 2}, {2100, 2}, {2400, 2}}},
{1, 2, {{1000, 0}, {1200, 0}, {1400, 1}, {1600, 1}, {1800, 1}, {2000, 1}, {2410, 2}}},
{2, 2, {{1200, 1}, {1600, 2}, {1800, 2}, {1900, 2}, {2000, 2}}},
{1, 2, {{1000, 0}, {1200, 0}, {1400, 1}, {1600, 1}, {1800, 1}, {2000, 1}, {2500, 2}, {2600, 2}, {3200, 2}}},
{1, 1, {{1000, 0}, {1200, 0}, {1400, 0}, {1600, 1}, {2000, 2}, {2400, 2}, {2410, 2}}},
{1, 1, {{1000, 0}, {1200, 0}, {1400, 0}, {1600, 0}, {1800, 0}, {2000, 0}}},
{1, 1, {{1200, 0}, {1400, 0}}},
{1, 1, {{1200, 2}, {1400, 2}, {1600, 3}, {1800, 2}, {2000, 2}, {2200, 4}, {2400, 3}, {2500, 4}, {3000, 4}, {3200, 4}}},
{2, 1, {{1200, 1}, {1800, 2}}}});
// clang-format on

}  // namespace calendar
