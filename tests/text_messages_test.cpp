#include "text/messages.h"

#include <gtest/gtest.h>

#include "state/identity.h"
#include "text/kana.h"
#include "text/labels.h"
#include "text/language.h"

namespace {

void speak(int language) {
  PubF::gLang = language;
  TxtF::Init_Language();
}

// Colours as they are written in a form, so that a text can be read here.
std::string readable(std::string_view text) {
  std::string result;
  for (std::size_t i = 0; i < text.size(); ++i)
    if (text[i] == '\036')
      result += text[++i] == '0' ? "{d}" : text[i] == '8' ? "{y}" : text[i] == '6' ? "{r}" : "{g}";
    else
      result += text[i];
  return result;
}

}  // namespace

TEST(Messages, ReadInTheLanguageThatIsSet) {
  const std::string paid = "STM~GroupPaid~50~0~200~";
  const std::pair<int, const char*> texts[] = {
      {1, "組織派給你\r\r 金牌 - {y}50{d}\r 銀幣 - {y}200{d}\r"},
      {3, "组织派给你\r\r 金牌 - {y}50{d}\r 银币 - {y}200{d}\r"},
      {4, "シンジケートからの分配：\r\r メダル - {y}50{d}\r コイン - {y}200{d}\r"},
      {2, "The Syndicate has sent you \r\r Medals - {y}50{d}\r Coins - {y}200{d}\r"},
  };
  for (const auto& [language, text] : texts) {
    speak(language);
    EXPECT_EQ(readable(TxtF::ChangeSystemMessage(paid, 888888888)), text);
  }
  EXPECT_EQ(TxtF::ChangeSystemMessage(paid, 12345), paid) << "a player cannot speak for the game";
}

TEST(Messages, ShowASystemTextAsSentWhenNoMessageHasItsKey) {
  speak(2);
  EXPECT_EQ(TxtF::ChangeSystemMessage("STM~GroupPaid~1~0~2", 0), TxtF::getMsg("GroupPaid", 1)) << "no end, no field";
  EXPECT_EQ(TxtF::ChangeSystemMessage("STM~GroupPaid", 0), "STM~GroupPaid");
  EXPECT_EQ(TxtF::ChangeSystemMessage("STM~groupPaid~", 0), "STM~groupPaid~");
  EXPECT_EQ(TxtF::ChangeSystemMessage("STM~Champ_Result~26~1~", 0), "STM~Champ_Result~26~1~") << "has no text";
  const std::string name = "香港";
  EXPECT_EQ(TxtF::ChangeSystemMessage(PubF::gStrToUTF8(name), 0), name);
  EXPECT_EQ(TxtF::ChangeSystemMessage("STM~Champ_Result~4~" + PubF::gStrToUTF8(name) + "~", 0),
            TxtF::getMsg("Champ_Result", 4, name));
}

TEST(Messages, KnowOnlyTheirKeys) {
  for (const std::string key : {"", "Register_Message0", "Register_Message31", "sys_QuitGame"})
    EXPECT_EQ(TxtF::getMsg(key), std::nullopt) << key;
}

TEST(Messages, NameALabelInTheLanguageOfTheMoment) {
  speak(2);
  EXPECT_EQ(readable(TxtF::getMsg("Champ_Result", 19, 1)),
            "Congratulations, you placed {r}1{d} in the {y}IR Horse Championship{d}\r\rThe reward is sent to the "
            "[Prize Box]\r");
  speak(1);
  EXPECT_EQ(readable(TxtF::getMsg("Champ_Result", 19, 1)),
            "恭喜您，{y}世界馬王爭霸戰{d} 獲得第{r}1{d}名。\r\r獎品已經存入禮物包內\r");
}

// The parts that come and go with the fields of a message, and the words that they choose.
TEST(Messages, ShowTheirPartsAsTheFieldsSay) {
  const struct {
    int language;
    const char* key;
    std::vector<std::string> fields;
    std::optional<std::string> text;
  } cases[] = {
      {2, "GroupPaid", {"-5", "0", "many"}, "The Syndicate has sent you \r\r Medals - {y}-5{d}\r"},
      {3, "GroupPaid", {}, "组织派给你\r\r"},
      {1,
       "Champ_Title6",
       {"3", "0", "30", ""},
       "{y}組織{y} GI {d}大獎賽{d} 組織獲得第{r}3{d}名。\r獎品已經存入組織內\r\r 鑽石 - {y}30{d}\r"},
      {2,
       "Champ_Title7",
       {"1", "9", "0", "500"},
       "{y}Syndicate: Season Competition{d} - Your syndicate placed {r}1{d}.\rThe following prizes are issued:\r\r "
       "Medals - {y}9{d}\r Coins - {y}500{d}\r"},
      {1, "Champ_Result", {"8.7", "2"}, "恭喜您，{y}馬王季度賽{d} 獲得第{r}2{d}名。\r\r獎品已經存入禮物包內\r"},
      {2,
       "Champ_Result",
       {"25", "2"},
       "Congratulations, you placed {r}2{d} in the {y}{d}\r\rThe reward is sent to the [Prize Box]\r"},
      {2, "Champ_Result", {"0.99", "2"}, std::nullopt},
      {1, "Record_TopTrainer_Title1", {"100", "-3"}, "恭喜您，成為本季最佳馬主\r最佳馬主獎勵\r-銀幣100枚\r"},
      {2,
       "Record_TopTrainer_Title2",
       {"0", "10"},
       "Congratulations on getting 2nd place in Top Player of the Season\rPrize for 2nd place : \r- 10 diamonds\r"},
      {3, "Record_TopTrainer_Title3", {"0", ""}, "恭喜您，成为本季最佳马主第三名\r第三名奖励\r"},
      {4,
       "Record_TopHorse_Title1",
       {"7", "1"},
       "おめでとうございます！あなたの馬が今シーズンの馬王になりました。\r\r1st 賞品:\r- コイン {y}7{d}枚\r- ダイヤ "
       "{y}1{d}個\r"},
      {1, "Record_TopHorse_Title2", {"", "1"}, "恭喜您，馬匹於本季馬王排行榜中榮獲第二名\r第二名獎勵\r-鑽石1粒\r"},
      {4,
       "Record_TopHorse_Title3",
       {"7", "0"},
       "おめでとうございます！あなたの馬が今シーズンの馬王ランキングで第3位になりました。\r\r3rd 賞品:\r- コイン "
       "{y}7枚{d}\r"},
      {2, "HorseRetire_Return", {"3"}, "Retirement\r\r - get Breeding card x {y}3{d}\r"},
      {4, "HorseRetire_Return", {"-1"}, "馬が引退しました。\r\r"},
      {1, "BuyHorseRecord_Result", {"5", " "}, "購馬回贈鑽石【5】粒\r馬匹【 】\r"},
      {2, "BuyHorseRecord_Result", {"5"}, "Gacha event reimbursed [5] diamonds!\r"},
      {2, "Ranch_NewHorseAdd", {"1", "Ann"}, "{y}1{d} horse was transferred to your ranch\r\rAnn\r"},
      {2, "Ranch_NewHorseAdd", {"2", "Ann"}, "{y}2{d} horses were transferred to your ranch\r\rAnn\r"},
      {2,
       "SchMessage_Event_Title_Horse",
       {"", "4", "Ann", "5", "Bob", "6"},
       "Win the event and get these horses :\r-{y}Ann{d} [5 stars] \r-{y}Bob{d} [6 stars]\r"},
      {1,
       "BuyHorseEvent_Detail",
       {},
       "經典馬王登場時間\r由{y}{d}至{y}{d}\r有機會出現以下經典馬王\r詳情可上Facebook專頁\r"},
      {2,
       "BuyHorseEvent_Detail",
       {"5", "May", "June", "Ann", "2", "", "1", "Bob", "1", "Cat", "1", "Dan", "3"},
       "6-star horses Gacha chance UP by {y}5%{d}\rAvailable in Gacha :\rFrom {y}May{d} to {y}June{d}\r"
       "Chance to get these horses \r-{y}Ann{d} [Stallion] \r-{y}Bob{d} [Mare]\r-{y}Cat{d}  [Mare] \r"
       "-{y}Dan{d} [Racehorse] \rPlease visit our Facebook page [Zandor Racing ENG] for more information.\r"},
  };
  for (const auto& [language, key, fields, text] : cases) {
    speak(language);
    const auto shown = TxtF::message_at(TxtF::message_place(key), fields);
    EXPECT_EQ(shown ? std::optional(readable(*shown)) : shown, text) << key;
  }
}

TEST(Labels, ChangeWithTheLanguage) {
  speak(1);
  const TxtF::Label held = TxtF::Skill_Desc1[1];
  const std::string text = held;
  EXPECT_EQ(readable(held), "提升：{g}試閘、放頭特訓、薄荷糖{d}");
  EXPECT_EQ(TxtF::Race_Comment[142], "熱身居多");
  speak(4);
  EXPECT_EQ(TxtF::Bet_Win, "単勝");
  EXPECT_EQ(TxtF::Group_Grade[1], "長老");
  EXPECT_EQ(TxtF::Race_Comment[142], "熱身居多") << "only Chinese screens show it";
  speak(0);
  EXPECT_EQ(TxtF::Bet_Win, "Win");
  EXPECT_EQ(readable(TxtF::Horse_FullSpace2), "{d}Use {y}30 medals {d}to add{g} 5 {d}stalls");
  EXPECT_EQ(held, text) << "what a screen still holds stays readable";
}

TEST(Kana, FillTheirTable) {
  TxtF::Init_JPNCode();
  const std::pair<int, const char*> codes[] = {{1, "304A"},  {6, "304F"},  {7, "305A"},  {36, "309F"},
                                               {37, "3041"}, {45, "3049"}, {46, "3050"}, {92, "3096"},
                                               {93, "3099"}, {94, "30A0"}, {189, "30FF"}};
  for (const auto& [place, code] : codes) EXPECT_EQ(PubF::gJPNCode[place], code);
}
