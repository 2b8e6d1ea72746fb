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
      {4, "リーダーがあなたにコイン\r\r メダル - {y}50{d}\r コイン - {y}200{d}\r"},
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
  for (const std::string key :
       {"", "Register_Message0", "Register_Message31", "sys_QuitGame", "Facebook_FacebookRecoverFailure"})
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
