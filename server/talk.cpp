/*
 * Makes the chat remarks of the computer's trainers from fixed lists, without storing what has
 * been said. remark_of divides the time into turns, lets language_of choose a list, works out the
 * place in it from the turn, and fills in a horse and a trainer. The choices come from Luck seeded
 * with the world, the channel and the turn or round, so the sequence of draws from own is part of
 * the result.
 */
#include "server/talk.h"

#include <span>

#include "core/text.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/luck.h"

namespace server {
namespace {

// "#" stands for a horse of the speaker's, "@" for a trainer of his region. The number of remarks is a prime, so that
// every step through them comes past all.
constexpr const char* english[] = {
    "Good luck, everybody!",
    "Who do you like in the next race?",
    "My colt hates a wet track. Any advice?",
    "Honey works wonders before a big race.",
    "Beaten by a nose again...",
    "Is anybody entering the international races tonight? I could use an easy field for once.",
    "That last finish was something else!",
    "A front runner from stall 1. I can't lose.",
    "My mare's first foal has four stars!",
    "Never bet against the favourite on the dirt.",
    "Train the gates first, then the burst.",
    "Just back from the sales with empty pockets.",
    "# has been off the feed all morning. So have I.",
    "Remember the name: #.",
    "# goes for a third win today. Fingers crossed.",
    "Gave # a day in the paddock. Look at that coat now!",
    "@, was that your horse that came past me at the post?",
    "Has anybody seen @ today? I owe him a beer. The horse kind.",
    "Congratulations, @! Well ridden.",
    "I would give my hat for @'s new filly.",
    "Does water really help before a gallop?",
    "Two lengths clear and then he looks at the crowd. Horses!",
    "One more GI and I retire. I said that last year.",
    "Trio paid my feed bill for the week.",
    "I always bet a little on the longest odds. Once it even came in.",
    "Sold two, bought three. My stalls are full again.",
    "Which jockey would you take for a sprinter?",
    "He only wants to run when it rains.",
    "Do you name them yourselves, or keep the old names?",
    "New silks! Nobody will miss me on the far side now.",
    "The slope finds them out every time.",
    "Anybody else up this late?",
    "First time in this room. Hello!",
    "My group needs one more good stayer.",
    "Ten runners, and mine drew the outside stall. Of course.",
    "# is four today. Carrots for the whole stable!",
    "Lost the photo. The photo was lovely, though.",
    "A quiet day. I'll walk # round the track myself.",
    "What a field for the next GI!",
    "Tired horse, tired trainer. See you tomorrow.",
    "@ told me to wait with the spurt. @ was right.",
};
// A list is used by index alone, so its entries need not match the other lists place by place. Its
// length must stay prime when remarks are added or removed: this one has 41. Among 40, a step of
// 10 would come past just 4 of them.
constexpr const char* chinese[] = {
    "大家好！",
    "下一場你們看好哪匹馬？",
    "又差一個馬鼻，真可惜。",
    "今天手氣不錯！",
    "@，恭喜恭喜！",
    "我的馬最怕雨地。",
    "#今天狀態大勇。",
    "排第一檔，這次有機會了。",
    "有人去國際賽嗎？",
    "剛買了一匹新馬。",
    "三重彩又差一匹。",
    "今晚早點休息，明天再戰。",
    "#昨天操得很好，等着看吧。",
    "請問短途馬選哪位騎師好？",
    "拍賣會又把我的銀幣掏光了。",
    "小馬出生了，四星！",
    "@，剛才直路上超過我的是你的馬吧？",
    "大賽前餵蜜糖真的有用。",
    "記住這個名字：#。",
    "泥地賽千萬不要小看大熱門。",
    "先練出閘，再練爆發力。",
    "贏了兩個馬位，牠居然還回頭看觀眾！",
    "再贏一場GI我就退休。去年也這樣說過。",
    "#休息了一天，毛色亮多了。",
    "冷門偶爾也會跑出來的，我試過一次！",
    "你們會替馬改名嗎？",
    "新彩衣好看嗎？遠遠就認得出來。",
    "這條上坡最考功夫。",
    "這麼晚還有人在嗎？",
    "第一次來這個機台，請多指教。",
    "我們馬會還缺一匹長途馬。",
    "抽到最外檔，唉。",
    "今天是#的生日，全馬房加菜！",
    "影相定勝負，我又輸了。",
    "@上次教我等一等才衝刺，果然有用。",
    "今天沒有比賽，帶#去散步。",
    "下一場GI陣容真強！",
    "操練前要先喝水嗎？",
    "賣了兩匹，又買了三匹，馬房還是滿的。",
    "我的馬只有下雨天才肯跑。",
    "好久沒見@了，有人見過他嗎？",
};
// Also 41 long, so a turn has the same place in its round in whichever language it is spoken.
constexpr const char* japanese[] = {
    "こんにちは！",
    "次のレース、どの馬が来ると思いますか？",
    "ハナ差で負けました…",
    "今日は調子がいいです！",
    "@さん、おめでとうございます！",
    "うちの馬は雨が苦手です。",
    "#をよろしくお願いします。",
    "内枠を引きました。楽しみです。",
    "国際レースに出る方はいますか？",
    "新しい馬が来ました。",
    "三連単、あと一頭でした。",
    "#、今朝の調教は最高でした。",
    "そろそろ寝ます。また明日！",
    "短距離ならどの騎手がおすすめですか？",
    "ガチャでコインを使い切りました…",
    "子馬が生まれました。四つ星です！",
    "@さん、直線で抜いていったのはあなたの馬ですか？",
    "大一番の前にはハチミツが効きますよ。",
    "#という名前、覚えておいてください。",
    "ダートの一番人気は侮れません。",
    "まずはスタートの練習から。",
    "二馬身リードして、よそ見をしていました。",
    "GIをもう一つ勝ったら引退します。去年も言いましたが。",
    "#を一日休ませたら、毛づやが戻りました。",
    "たまには大穴も来るものですね。",
    "馬の名前は自分で付けていますか？",
    "新しい勝負服です。遠くからでも分かります。",
    "最後の坂がきついですね。",
    "こんな時間に起きている方、いますか？",
    "この部屋は初めてです。よろしく！",
    "うちのグループ、長距離の馬があと一頭ほしいです。",
    "大外枠でした。いつものことです。",
    "今日は#の誕生日。みんなにニンジンを配ります。",
    "写真判定でまた負けました。",
    "@さんの言うとおり、仕掛けを待ったら勝てました。",
    "今日はレースがないので、#と散歩です。",
    "次のGIは豪華なメンバーですね。",
    "調教の前に水を飲ませたほうがいいですか？",
    "二頭手放して三頭迎えました。厩舎はまた満員です。",
    "うちの子は雨の日だけ本気を出します。",
    "最近@さんを見かけませんね。",
};

std::span<const char* const> language_of(const Player& speaker, Luck& luck) {
  constexpr int hong_kong = 1, japan = 3;
  // Drawn before the region is looked at, so that the later draws from the same Luck do not shift
  // with the region. Outside the two regions below it changes nothing, as the answer is English
  // either way.
  const bool speaks_english = luck.percent(50);
  if (speaker.region == hong_kong && !speaks_english) return chinese;
  if (speaker.region == japan && !speaks_english) return japanese;
  return english;
}

}  // namespace

std::string remark_of(const World& world, Id speaker, Id channel, Seconds time) {
  // Whole division: the times 400 to 439 all belong to turn 10.
  const std::int64_t turn = time / between_remarks;
  const Player trainer = trainer_of(world, speaker);
  Luck own(world.seed, "remark", channel, turn);
  const auto remarks = language_of(trainer, own);
  const auto size = static_cast<int>(remarks.size());
  // Each round comes past all in an order of its own and ends with the first, so that none follows itself.
  const int step = Luck(world.seed, "round", channel, turn / size).between(1, size - 1);
  // Step 5 gives the places 5, 10 and so on to 40, then 45 % 41 = 4; the last turn of the round
  // gives 5 * 41 % 41 = 0. The next round starts at its own step, which is not 0.
  const std::string remark = remarks[step * static_cast<int>(turn % size + 1) % size];

  // Horse and trainer are drawn even when the remark names neither. The braces take the three
  // draws in the order written.
  const Sought any_horse{.grade = own.below(3), .female = own.percent(50), .age = own.between(youngest, oldest)};
  const Id horse = computer_horse_id(speaker, any_horse, count_at(time));
  // Goes on from the speaker's own place by 1 to trainers_a_region - 1 and wraps round, so it
  // cannot land on him. Were there 10 a region, a speaker at place 7 could reach 8, 9 and 0 to 6.
  const Id other = computer_id(
      trainer.region, (own.below(trainers_a_region - 1) + 1 + speaker % trainers_a_region) % trainers_a_region);
  return replaced(replaced(remark, "#", horse_of(world, horse).name), "@", name_of(world, other));
}

}  // namespace server
