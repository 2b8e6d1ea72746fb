// What counts as a reply, and what its standard statuses show.
#include <gtest/gtest.h>

#include <random>

#include "core/date.h"
#include "core/log.h"
#include "core/scrambler.h"
#include "net/fields.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "net/reply.h"
#include "net/request.h"
#include "net/shape.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/wallet.h"
#include "text/messages.h"

using namespace NetProcessF;
using namespace std::chrono_literals;

namespace {

constexpr Time noon{std::chrono::local_days{std::chrono::year{2024} / 5 / 20} + 12h};
const std::string sep = PubF::gSep, end = PubF::gInd;

std::string scrambled(const std::string& code, const std::string& key, Time valid_until, const std::string& server_time,
                      const std::string& data) {
  const auto wrapping = Record().add(key).add(PubF::DateToStr(valid_until)).add(server_time).text();
  return code + sep + PubF::EncodeStr(wrapping + data) + end;
}

struct ReplyCheck : testing::Test {
  ReplyCheck() {
    set_device_clock([] { return noon + 400ms; });
    gConnectCheckKey = "Key";
  }
};

}  // namespace

TEST_F(ReplyCheck, TakesOnlyWhatBelongsToTheRequest) {
  const std::string data = sep + "7" + sep, time = PubF::DateToStr(noon + 1min);
  std::string damaged = scrambled("R03", "Key", noon, time, data);
  damaged[10] = damaged[10] == 'a' ? 'b' : 'a';
  const struct {
    std::string received, code, data;
  } cases[] = {
      {"D02" + sep + "N " + data + end, "D02H", data},
      {"D02" + sep + "N " + data + end + "more", "D02", data},
      {scrambled("R03", "Key", noon, time, data) + "more" + end, "R03", data},
      {"D02" + sep + "N " + data, "D02", lost_reply},
      {"D02" + sep + "N 7" + end, "D02", lost_reply},
      {scrambled("R02", "Key", noon, time, data), "R03", lost_reply},
      {scrambled("R03", "key", noon, time, data), "R03", lost_reply},
      {scrambled("R03", "Key", noon - 1s, time, data), "R03", lost_reply},
      {damaged, "R03", lost_reply},
      {end, "R03", lost_reply},
  };
  for (const auto& [received, code, expected] : cases) EXPECT_EQ(reply_data(received, code), expected) << received;
}

TEST_F(ReplyCheck, LearnsTheServersClock) {
  reply_data(scrambled("R03", "Key", noon, PubF::DateToStr(noon + 1h), ""), "R03");
  EXPECT_EQ(gServerDiffSec, 3600);
  reply_data(scrambled("R03", "Key", noon, "soon", ""), "R03");
  reply_data(scrambled("R03", "Key", noon - 1s, PubF::DateToStr(noon - 6h), ""), "R03");  // it is out of date
  EXPECT_EQ(gServerDiffSec, 3600);
}

TEST_F(ReplyCheck, SurvivesDamage) {
  std::mt19937 draw{1};
  const std::string sound = scrambled("R03", "Key", noon, "", sep + "3" + sep + "a" + sep);
  for (int i = 0; i < 20000; ++i) {
    std::string text = sound.substr(0, draw() % 3 ? sound.size() : draw() % sound.size());
    for (auto changes = draw() % 4; changes > 0 && !text.empty(); --changes)
      text[draw() % text.size()] = static_cast<char>(draw() % 8 ? draw() % 99 + 28 : draw());
    Reply reply(reply_data(text + end, "R03"));
    for (reply.whole(); !reply.ended();) read_name(reply);
  }
  EXPECT_EQ(reply_data(sound, "R03"), sep + "3" + sep + "a" + sep);
}

TEST_F(ReplyCheck, ShowsABoxForEachStandardStatus) {
  using TxtF::getMsg;
  PubF::gDeviceType = 2;
  gServerDiffSec = 8 * 3600;  // the phone is in London
  const struct {
    std::string status, payload;
    bool login;
    std::string text;
    int mode, button1 = 0, button2 = 0;
  } cases[] = {
      {"V", "3.04" + sep + "https://store" + sep, false, getMsg("Sys_UpgradeNewVerion", "3.04"), 3, 11, 13},
      {"T", "0" + sep + "90" + sep, false, getMsg("Sys_ServerMaintenance", "21:30:00"), 3, 11},
      {"T", "0" + sep + "0" + sep, false, getMsg("Sys_ServerMaintenance", ""), 3, 11},
      {"B", "", false, getMsg("User_AccountBlock"), 3, 11},
      {"D", "", false, getMsg("User_AccountLoginOtherDevice"), 4},
      {"P", "", false, getMsg("Sys_SystemError"), 4},
      {"P", "", true, getMsg("Sys_SystemError_Login"), 5},
      {"NG1", "", false, getMsg("GroupName_Invalid_1"), 1},
      {"R6", "", false, getMsg("Ranch_HorseCombine"), 4},
      {"H3", "", true, getMsg("Horse_HorseRetired"), 4},
      {"C", "", false, getMsg("Sys_DataTransferError"), 2},
      {"X", "", false, getMsg("Sys_Refused"), 1},
  };
  for (const auto& [status, payload, login, text, mode, button1, button2] : cases) {
    tell_standard_error(status, payload, login);
    EXPECT_EQ(MsgBoxF::gMessage, text) << status;
    EXPECT_EQ(MsgBoxF::gMsgBoxMode, mode) << status;
    EXPECT_EQ(MsgBoxF::gButtonType1, button1) << status;
    EXPECT_EQ(MsgBoxF::gButtonType2, button2) << status;
  }
  EXPECT_EQ(MsgBoxF::gMsgbox_DownloadLink, "https://store");

  gServerBackupStartTime = PubF::DateToStr(noon);
  gServerBackupEndTime = PubF::DateToStr(noon + 1h);
  tell_standard_error("C", "");
  EXPECT_EQ(MsgBoxF::gMessage, getMsg("Sys_DataTransferError_Maintenance", "20:00:00", "21:00:00"));

  tell_standard_error("NG", "9007199254740993" + sep);
  EXPECT_EQ(PubF::gGold, 9007199254740993);
}

TEST(Reply, IsWholeWithTheFieldsOfItsShape) {
  const struct {
    const char *shape, *whole;
  } cases[] = {
      {"", ""},
      {"2", "7,7,"},
      {"1 # 1 *2 1", "7,2,7,7,7,7,7,7,"},
      {"# *2 # *1", "0,1,7,"},
      {"# *(1 # *2)", "2,7,1,7,7,7,0,"},
      {"1 [Y:3|1] 1", "7,Y,7,7,7,7,"},
      {"1 [Y:3|1] 1", "7,N,7,7,"},
      {"[0:|2 *2]", "1,7,7,7,7,"},
      {"[0:|2 *2]", "0,"},
  };
  for (const auto& [shape, whole] : cases) {
    std::vector<std::string> fields = PubF::getData2(whole, ",");
    EXPECT_TRUE(has_fields(Fields(fields), shape)) << shape;
    while (!fields.empty()) {
      fields.pop_back();
      EXPECT_FALSE(has_fields(Fields(fields), shape)) << shape << " with " << fields.size();
    }
  }
  const auto is_whole = [](std::string_view reply, std::string_view shape) {
    return has_fields(Fields(PubF::getData2(reply, ",")), shape);
  };
  EXPECT_TRUE(is_whole("7,", "1 ~ 3"));
  const std::vector<std::string> login(29, "0");  // without record servers: it ends with the player's region
  EXPECT_TRUE(has_fields(Fields(login), find_request("U01")->shape));
  EXPECT_FALSE(has_fields(Fields({login.begin() + 1, login.end()}), find_request("U01")->shape));
  EXPECT_FALSE(is_whole("", "1 ~") || is_whole("999999999,7,", "# *145"));
}
