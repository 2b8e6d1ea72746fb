// What requests are written with: bodies, fields, tables of fields, counts and refusals.
#include <gtest/gtest.h>

#include "net/kit.h"
#include "state/wallet.h"

namespace {

// Fields are ended by commas.
Reply reply(std::string fields) {
  std::ranges::replace(fields, ',', PubF::gSep[0]);
  return Reply(PubF::gSep + fields);
}

Rows horses;
Column<std::int64_t> horse_id{horses};
Column<std::string> horse_name{horses}, horse_born{horses};
Column<int> horse_stars{horses};
const FieldTable horse_fields{horse_id, decoded(horse_name), unused, within(horse_stars, 3, 6),
                              date_from_now(horse_born)};

struct Offer {
  float odds;
  bool is_open;
  std::string name;
};
const FieldTable<Offer> offer_fields{&Offer::odds, &Offer::is_open, decoded(&Offer::name)};

}  // namespace

TEST(Kit, StampsABodyWhereItsBuilderSays) {
  Body body("P04");
  body.add(1).key_and_time().add(2);
  NetProcessF::gConnectCheckKey = "Key";
  NetProcessF::gConnectTime = "now";
  EXPECT_EQ(body.text(), reply("P04,1,Key,now,2,").payload);
}

TEST(Kit, ReadsRowsIntoColumnsAndStructs) {
  set_device_clock([] { return Time{std::chrono::local_days{std::chrono::year{2024} / 5 / 20}}; });
  const std::string name = PubF::gStrToUTF8("馬");
  Reply r = reply("2,9007199254740993," + name + ",x,6,-60,8,b,x,3,0,2.5,1," + name + ",4,");
  horse_fields.append(r, r.count(), horses);
  ASSERT_EQ(horses.size(), 3);
  EXPECT_EQ(std::tuple(horse_id[1], horse_name[1], horse_stars[1], horse_born[1], horse_id[2]),
            std::tuple(9007199254740993, "馬", 6, "2024/05/19 23:59:00", 8));

  std::vector<Offer> offers;
  offer_fields.append(r, r.rows_left(offer_fields.size()), offers);
  ASSERT_EQ(offers.size(), 2) << "a row that has begun counts";
  EXPECT_EQ(std::tuple(offers[0].odds, offers[0].is_open, offers[0].name, offers[1].is_open),
            std::tuple(2.5f, true, "馬", false));
}

TEST(Kit, TakesNoColoursAndNoEndlessNamesFromOtherPlayers) {
  const std::string shouted = PubF::gStrToUTF8(std::string(PubF::gRGB) + "6Ann👍🏽\r\a" + std::string(500, '!'));
  std::string name, notice;
  Reply r = reply(shouted + "," + shouted + ",");
  read_into(r, decoded(name), as_sent(notice));
  EXPECT_EQ(name, "Ann👍 " + std::string(32, '!'));
  EXPECT_EQ(notice.size(), 515u);
}

TEST(Kit, TakesNoNumberOnTrust) {
  EXPECT_EQ(reply("-1,").count(), 0);
  EXPECT_EQ(reply("2,a,b,").count(2), 2);
  EXPECT_THROW(reply("2,a,b,").count(1), DamagedReply);
  EXPECT_THROW(reply("3,a,b,").count(), DamagedReply);
  for (const char* fields : {"0,", "7,", ""}) {
    int region = 4;
    Reply r = reply(fields);
    EXPECT_THROW(read_into(r, within(region, 1, 6)), DamagedReply);
    EXPECT_EQ(region, 4);
  }
}

TEST(Kit, ExplainsARefusalByItsFirstRow) {
  using TxtF::getMsg;
  int stored = 0;
  const Refusal rows[] = {
      {2, "Gift_Get", [&](Reply& r) { stored = r.num(); }}, {from_to(1, 3), "Gift_Expired"}, {5, short_of_gold}};
  const std::pair<const char*, std::string> cases[] = {{"2,17,", getMsg("Gift_Get")},
                                                       {"3,18,", getMsg("Gift_Expired")},
                                                       {"4,19,", getMsg("Sys_Refused")},
                                                       {"5,20,", getMsg("User_NoGold", 20)}};
  for (const auto& [fields, message] : cases) {
    MsgBoxF::gMessage = "";
    Reply r = reply(fields);
    EXPECT_EQ(explain(r, rows), r.num(0) != 4);
    EXPECT_EQ(MsgBoxF::gMessage, message) << fields;
  }
  EXPECT_EQ(std::tuple(stored, PubF::gGold), std::tuple(17, 20));
}
