#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iterator>

#include "core/log.h"
#include "core/random.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/sound.h"
#include "state/wallet.h"
#include "storage/bets.h"
#include "storage/mail.h"
#include "storage/purchase.h"
#include "storage/race_records.h"
#include "storage/save_data.h"

using namespace SaveDataF;

class Saved : public testing::Test {
 protected:
  void SetUp() override {
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    start();
    PubF::gUserID = 12;
  }
  void TearDown() override { std::filesystem::remove_all(folder); }

  void start() {
    Device::start({1280, 720}, folder);
    Preferences::open(folder);
  }

  // In an earlier run of the program, which then was killed.
  template <class Action>
  void earlier(Action action) {
    const auto run = fork();
    if (run == 0) {
      action();
      raise(SIGKILL);
    }
    waitpid(run, nullptr, 0);
    start();
  }

  const std::string folder = testing::TempDir() + "saved_" + std::to_string(getpid());
};

namespace {

void set_player() {
  PubF::gLang = Language::simplified;
  PubF::gDisplayLevel = 1;
  SoundF::gBGMusic = 0;
  PubF::gUserID = 9007199254740993;
  PubF::gPWD = "secret;word";
  PubF::gGirlNo = 4;
  PubF::gUserRegion = 6;
  PubF::gMsgUpdateTime = "2024/01/02 03:04:05";
  PubF::gUserNewsHint = "hint";
  PubF::gStopTrainingHints = 1;
  PubF::gWeightDisplay = 2;
  PubF::gUserTrainerRegion = 5;
  PubF::gUserTrainerNo = 8;
}

void add_mail(std::int64_t id, const std::string& title, const std::string& text) {
  const int row = MailF::gMAS.add();
  MailF::gMASID[row] = id;
  MailF::gMASTitle[row] = title;
  MailF::gMASText[row] = text;
  MailF::gMASFromUserID[row] = 34;
  MailF::gMASFromUserName[row] = "李小龍";
  MailF::gMASStatus[row] = 1;
  SaveMailSystemDetail(row);
}

void load_mail() {
  getMailSystemList();
  for (int row = 1; row < MailF::gMAS.size(); ++row) getMailSystemDetail(row);
}

}  // namespace

TEST_F(Saved, SettingsSurviveAKilledProgram) {
  earlier([] {
    set_player();
    SaveSetting();
    DataSave();
  });
  const auto settings = load_settings();
  const std::string fields[] = {
      "3",    "",  "1", "0", "1", "", "9007199254740993", "", "secret;word", "4", "6", "", "2024/01/02 03:04:05",
      "hint", "1", "2", "5", "8"};
  ASSERT_EQ(settings.size(), 18);
  for (const int i : {0, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17})
    EXPECT_EQ(settings.text(i), fields[i]) << i;
  EXPECT_TRUE(PubF::gNewSave);
  for (const auto& line : logged()) EXPECT_EQ(line.find("secret"), std::string::npos);
}

TEST_F(Saved, ThePlatformsStoreServesOnlyAnInstallThatHasNothingElse) {
  EXPECT_EQ(load_settings().size(), 0);
  EXPECT_TRUE(PubF::gNewSave);
  PubF::gNewSave = false;
  SaveSetting();
  EXPECT_EQ(load_settings().size(), 18);
  EXPECT_FALSE(PubF::gNewSave);
  SaveKey("a", "b");
  EXPECT_TRUE(Preferences::has("a"));
  PubF::gNewSave = true;
  EXPECT_FALSE(HasKey("a"));
  SaveSetting();
  load_settings();
  EXPECT_TRUE(PubF::gNewSave);
}

TEST_F(Saved, DeletedDataStaysDeleted) {
  earlier([] {
    for (const bool file : {false, true}) {
      PubF::gNewSave = file;
      SaveSetting();
      DataSave();
    }
    DeleteAll();
  });
  EXPECT_EQ(load_settings().size(), 0);
}

TEST_F(Saved, AChangedByteLosesOneRecord) {
  earlier([] {
    SaveSetting();
    for (int id = 1; id <= 3; ++id) add_mail(id, "title", "text of mail " + PubF::CStr(id));
    SaveMailSystemList();
    DataSave();
  });
  std::string line;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    std::fstream file(entry.path());
    line.assign(std::istreambuf_iterator<char>(file), {});
    const auto at = line.find("MD2 : M ");
    if (at == std::string::npos) continue;
    file.seekp(static_cast<std::streamoff>(at) + 14);
    file.put(line[at + 14] == 'x' ? 'y' : 'x');
  }
  load_mail();
  ASSERT_EQ(MailF::gMAS.size(), 4);
  EXPECT_EQ(MailF::gMASText[1], "text of mail 1");
  EXPECT_EQ(MailF::gMASText[2], "");
  EXPECT_EQ(MailF::gMASText[3], "text of mail 3");
  EXPECT_EQ(load_settings().size(), 18);
}

TEST_F(Saved, MailKeepsItsLinesAndItsCharacters) {
  const std::int64_t id = 9007199254740993;
  for (const bool file : {true, false}) {
    PubF::gNewSave = file;
    MailF::gMAS.clear();
    add_mail(5, "plain", "two\rlines\r");
    add_mail(id, "中文 😀", "a\r中");
    PubF::gLastMailUserNo = id;
    SaveMailSystemList();
    MailF::gMAS.clear();
    PubF::gLastMailUserNo = 0;
    load_mail();
    ASSERT_EQ(MailF::gMAS.size(), 3);
    EXPECT_EQ(MailF::gMASText[1], "two\rlines\r");
    EXPECT_EQ(MailF::gMASID[2], id);
    EXPECT_EQ(MailF::gMASTitle[2], "中文 😀");
    EXPECT_EQ(MailF::gMASText[2], "a\r中");
    EXPECT_EQ(MailF::gMASFromUserName[2], "李小龍");
    EXPECT_EQ(MailF::gMASFromUserID[2], 34);
    EXPECT_EQ(MailF::gMASStatus[2], 1);
    EXPECT_EQ(PubF::gLastMailUserNo, id);
    EXPECT_EQ(getKey("MD5").find('\r') == std::string::npos, file);
  }
  DeleteMailSystemDetail(1);
  getMailSystemDetail(1);
  EXPECT_EQ(MailF::gMASText[1], "");
  MailF::gMAS.clear();
  SaveMailSystemList();
  EXPECT_EQ(Fields(getKey("MList")).text(1), "0");
  for (const auto& logline : logged()) EXPECT_EQ(logline.find("lines"), std::string::npos);
}

TEST_F(Saved, TheFirstServerOfARaceStays) {
  SaveRaceServerNo(2, 700, 9, 31);
  SaveRaceServerNo(2, 700, 9, 32);
  SaveRaceServerNo(2, 700, 10, 33);
  EXPECT_EQ(getRaceServerNo(2, 700, 9), 31);
  EXPECT_EQ(getRaceServerNo(2, 700, 10), 33);
  EXPECT_EQ(getRaceServerNo(2, 700, 1) + getRaceServerNo(3, 700, 9) + getRaceServerNo(2, 701, 9), 0);
  PubF::gUserID = 112;
  EXPECT_EQ(getRaceServerNo(2, 700, 9), 0);
  EXPECT_EQ(getRaceServerStr(2, 700), "~12~9~31/~12~10~33/");
}

TEST_F(Saved, OldRaceRecordsGo) {
  RaceF::gRAICount = 150;
  for (int count = 49; count <= 150; ++count) {
    SaveRaceServerNo(6, count, 1, 1);
    SaveRaceResult(1, count, 1, "x");
  }
  DeleteOldRaceServerNo();
  DeleteOldRaceResult();
  for (int count = 49; count <= 150; ++count) {
    const bool stays = count < 50 || count > 146;
    EXPECT_EQ(HasKey("6/" + PubF::CStr(count) + "/S"), stays) << count;
    EXPECT_EQ(HasKey("1/" + PubF::CStr(count) + "/R"), stays) << count;
  }
}

TEST_F(Saved, ResultsAreCountedUp) {
  RaceF::gRAICount = 500;
  const auto add = [](int race, int race_class, int international, int place) {
    RaceF::gRaceClass[3][race] = race_class;
    RaceF::gRaceInt[3][race] = international;
    SaveRaceResult(3, 499, race, Record().add(place).add(9007199254740993).encoded("馬").add(12).text());
  };
  add(1, 8, 1, 1);
  add(2, 8, 0, 1);
  save_region_race(3, 499, 2);
  add(3, 7, 0, 1);
  add(4, 6, 0, 1);
  add(5, 6, 0, 2);
  add(6, 6, 0, 3);
  add(7, 6, 0, 4);
  add(64, 6, 0, 14);
  for (int category = 1; category <= 4; ++category) {
    const int row = RaceF::gCAP.add();
    RaceF::gCAP_Run1[row] = 10 * category;
    RaceF::gCAP_Run2[row] = 1;
  }
  PubF::gCurUserFirst[1] = 77;
  getCurRaceResult(3, 497);  // too long ago
  getCurRaceResult(3, 501);
  EXPECT_EQ(PubF::gCurUserFirst[1], 77);
  getCurRaceResult(3, 499);
  EXPECT_EQ(PubF::gCurUserFirst[1], 4);
  EXPECT_EQ(PubF::gCurUserG1[1], 2);
  EXPECT_EQ(PubF::gCurUserINT[1], 1);
  EXPECT_EQ(PubF::gCurUserG2[1], 1);
  EXPECT_EQ(PubF::gCurUserG3[1], 1);
  EXPECT_EQ(PubF::gCurUserSecond[1] + PubF::gCurUserThird[1] + PubF::gCurUserFourth[1] + PubF::gCurUserLost[1], 4);
  EXPECT_EQ(PubF::gCurUserPoint[1], 40 + 20 + 10 + 1);
  EXPECT_EQ(PubF::gCurRunNo[1][64], 14);
  EXPECT_EQ(PubF::gCurHORID[1][64], 9007199254740993);
  EXPECT_EQ(PubF::gCurHORName[1][64], "馬");
  EXPECT_EQ(PubF::gCurNoofRegisterUser[1][64], 12);
  EXPECT_EQ(PubF::gCurRunNo[1][8] + PubF::gCurHORID[1][8], 0);
}

TEST_F(Saved, BetsBelongToOneRaceAndOnePlayer) {
  const BetStrings pools{{"W", "P", "Q", "PQ", "SQ", "T", "ST"}}, none;
  SaveBetting(2, 500, 9, 31, pools);
  EXPECT_TRUE(getBetting(2, 500, 9, 31) == pools);
  EXPECT_TRUE(getBetting(3, 500, 9, 31) == none && getBetting(2, 500, 9, 32) == none);
  EXPECT_TRUE(getBetting(2, 501, 9, 31) == none);
  UpdateBettingPaid(2, 500, 9, 31);
  EXPECT_TRUE(getBetting(2, 500, 9, 31) == pools);
  RaceF::gRAICount = 501;
  EXPECT_TRUE(note_bet(2, 500, 10, 31, pools, true));
  getCurBet(2, 500);
  EXPECT_TRUE(PubF::gCurHaveBet[1][9]);
  EXPECT_FALSE(PubF::gCurHaveBet[1][10]) << "he has only been about to bet";
  PubF::gUserID = 13;
  EXPECT_TRUE(getBetting(2, 500, 9, 31) == none);
  getCurBet(2, 500);
  EXPECT_FALSE(PubF::gCurHaveBet[1][9]);

  getBettingNoPayRecord(2);
  EXPECT_EQ(gSaveBet.size(), 0);
  EXPECT_TRUE(note_bet(2, 500, 10, 31, pools, true));  // on the race of the other one, whose bet stays
  getBettingNoPayRecord(2);
  EXPECT_EQ(gSaveBet.size(), 1);
  forget_bet(2, 500, 10, 31);
  PubF::gUserID = 12;
  getBettingNoPayRecord(2);
  EXPECT_EQ(gSaveBet.size(), 1);

  SaveBetting(2, 500, 11, 31, pools);
  EXPECT_TRUE(note_bet(2, 500, 11, 32, {{"F01"}}, true));  // in another room, where the server will refuse it
  ++PubF::gCredits;
  settle_bet_in_doubt();
  forget_bet(2, 500, 11, 32);
  EXPECT_TRUE(getBetting(2, 500, 11, 31) == pools);

  const int unpaid = gSaveBet.size();
  for (const int room : {31, 32}) note_bet(2, 500, 12, room, pools, true);  // the first one has refused him
  EXPECT_EQ(gSaveBet.size(), unpaid + 1);
}

TEST_F(Saved, ABetInDoubtIsSettledOnceThoughTheGameIsKilled) {
  earlier([] { note_bet(2, 500, 9, 31, {{"F01"}}, true); });
  earlier(settle_bet_in_doubt);  // the purse is as it was
  ++PubF::gCredits;              // he has won a race
  settle_bet_in_doubt();
  EXPECT_FALSE(has_stakes(2, 500, 9));
}

TEST_F(Saved, UnpaidBetsAreFoundAndOldOnesGo) {
  RaceF::gRAICount = 500;
  const auto bet = [](int count, int race) { SaveBetting(2, count, race, 31, {}); };
  bet(400, 1);
  bet(500, 64);
  bet(9, 1);  // long ago
  PubF::gUserID = 13;
  bet(450, 2);
  PubF::gUserID = 12;
  for (const int count : {469, 470}) {
    bet(count, 3);
    UpdateBettingPaid(2, count, 3, 31);
  }
  UpdateBettingPaid(2, 480, 4, 31);  // never stored
  SaveDataF::save_plain("490/5/2/B", "damaged");
  gNeedSaveData = false;
  getBettingNoPayRecord(2);
  ASSERT_EQ(gSaveBet.size(), 3);
  EXPECT_EQ(std::pair(gSaveBetRaceCount[0], gSaveBetRaceCount[1]), std::pair(std::int64_t{9}, std::int64_t{400}));
  EXPECT_EQ(gSaveBetRacNo[2], 64);
  EXPECT_EQ(gSaveBetServerNo[2], 31);
  EXPECT_TRUE(gNeedSaveData);
  const std::pair<const char*, bool> keys[] = {{"469/3/2/B", false}, {"470/3/2/B", true}, {"480/4/2/B", false},
                                               {"490/5/2/B", false}, {"450/2/2/B", true}, {"9/1/2/B", true}};
  for (const auto& [key, stays] : keys) EXPECT_EQ(HasKey(key), stays) << key;

  UpdateBettingPaid(2, 400, 1, 31);
  ASSERT_EQ(gSaveBet.size(), 2);
  EXPECT_EQ(gSaveBetRaceCount[1], 500);
  PubF::gDeleteOldRecord = true;  // only a run's first scan deletes paid bets
  getBettingNoPayRecord(2);
  EXPECT_TRUE(HasKey("400/1/2/B"));
}

TEST_F(Saved, UnfinishedPurchasesBelongToAPlayerAndOutlastAReset) {
  const Purchase ann{Purchase::paid, 7, 2, "coins", "token", "order", "receipt", 9007199254740993},
      bob{Purchase::charging, 7, 0, "coins", "", "", "", 13}, more{Purchase::charging, 1, 0, "gold", "", "", "", 13};
  earlier([&] {
    SaveInApp(bob);
    SaveInApp(ann);
    SaveInApp(more);
    SaveInApp(bob);
    ClearInApp(more);
    SaveSetting();
    DeleteAll();
  });
  EXPECT_EQ(load_settings().size(), 0);
  EXPECT_EQ(getInApp(), (std::vector{ann, bob}));
  ClearInApp(bob);
  ClearInApp(ann);
  EXPECT_FALSE(HasKey("IPPA"));
}

TEST_F(Saved, APurchaseOfAnEarlierVersionNamesNobody) {
  Record record = Record().add("ab").add("cde").add(51).add(7).add(2).add("coins").add("token");
  SaveKey("IPPA", record.add("order").add("").add("receipt").add("xyz").text());
  EXPECT_EQ(getInApp(), (std::vector{Purchase{Purchase::paid, 7, 2, "coins", "token", "order", "receipt", 0}}));
}
