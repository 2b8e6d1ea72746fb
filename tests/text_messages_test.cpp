#include <gtest/gtest.h>

#include "state/identity.h"
#include "text/labels.h"
#include "text/language.h"
#include "text/messages.h"

namespace {

void speak(int language) {
  PubF::gLang = language;
  TxtF::Init_Language();
}

}  // namespace

TEST(Messages, SystemTextsAreReadInTheLanguageThatIsSet) {
  speak(2);
  const std::string paid = "STM~GroupPaid~50~0~200~";
  EXPECT_EQ(TxtF::ChangeSystemMessage(paid, 0),
            "The Syndicate has sent you \r\r Medals - \0368"
            "50\0360\r Coins - \0368"
            "200\0360\r");
  EXPECT_EQ(TxtF::ChangeSystemMessage(paid, 12345), paid);
}
