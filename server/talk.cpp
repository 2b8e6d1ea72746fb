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
constexpr const char* chinese[] = {
    "大家好！",         "下一場你們看好哪匹馬？",   "又差一個馬鼻，真可惜。",    "今天手氣不錯！",   "@，恭喜恭喜！",
    "我的馬最怕雨地。", "#今天狀態大勇。",          "排第一檔，這次有機會了。",  "有人去國際賽嗎？", "剛買了一匹新馬。",
    "三重彩又差一匹。", "今晚早點休息，明天再戰。", "#昨天操得很好，等着看吧。",
};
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
};

std::span<const char* const> language_of(const Player& speaker, Luck& luck) {
  constexpr int hong_kong = 1, japan = 3;
  const bool speaks_english = luck.percent(50);
  if (speaker.region == hong_kong && !speaks_english) return chinese;
  if (speaker.region == japan && !speaks_english) return japanese;
  return english;
}

}  // namespace

std::string remark_of(const World& world, Id speaker, Id channel, Seconds time) {
  const std::int64_t turn = time / between_remarks;
  const Player trainer = trainer_of(world, speaker);
  Luck own(world.seed, "remark", channel, turn);
  const auto remarks = language_of(trainer, own);
  const auto size = static_cast<int>(remarks.size());
  Luck round(world.seed, "round", channel, turn / size);
  const int first = round.below(size), step = round.between(1, size - 1);
  const std::string remark = remarks[(first + step * static_cast<int>(turn % size)) % size];

  const Sought any_horse{.grade = own.below(3), .female = own.percent(50), .age = own.between(youngest, oldest)};
  const Id horse = computer_horse_id(speaker, any_horse, count_at(time));
  const Id other = computer_id(
      trainer.region, (own.below(trainers_a_region - 1) + 1 + speaker % trainers_a_region) % trainers_a_region);
  return replaced(replaced(remark, "#", horse_of(world, horse).name), "@", name_of(world, other));
}

}  // namespace server
