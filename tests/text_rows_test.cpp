// One pass over all texts of the game. What a language leaves out or colours differently by design is listed here.
#include <gtest/gtest.h>

#include <algorithm>
#include <regex>
#include <set>

#include "state/identity.h"
#include "text/form.h"
#include "text/language.h"
#include "text/wording.h"

namespace {

struct Row {
  std::string_view name;
  Wording wording;
  bool is_message = false;
};
constexpr Row rows[] = {
#define LABEL(name, ...) {#name, {__VA_ARGS__}},
#define ELEMENT(name, place, ...) {#name "[" #place "]", {__VA_ARGS__}},
#define CELL(name, row, column, ...) {#name "[" #row "][" #column "]", {__VA_ARGS__}},
#define MESSAGE(key, ...) {key, {__VA_ARGS__}, true},
#include "text/labels.inc"
#include "text/messages.inc"
};

constexpr int languages[] = {1, 2, 3, 4};

constexpr std::string_view other_fields[] = {"GoldChamp_RaceCancel", "Register_Message22"};
// Units, and parts of sentences that some languages do without
constexpr std::string_view may_be_empty[] = {
    "Horse_SexM_",       "Horse_SexF_", "Chat_AllowSpeak1", "Friend_Title3",      "Map_Racecourse",
    "RaceList_HorseWT1", "Record_pt",   "Pub_HorseQty",     "UserIntChampRecord", "Shop_PaymentHorse"};
constexpr std::string_view open_colour[] = {"Group_Rule_Pos1[1]"};
constexpr std::string_view other_line_end[] = {"UserBet_Title", "UserAccBet_Title"};

bool in(std::span<const std::string_view> list, std::string_view name) { return std::ranges::count(list, name) > 0; }

// The numbers behind "{", "{?", "{=", "{!" and ":#".
std::set<int> fields_of(std::string_view form) {
  std::set<int> fields;
  for (std::size_t i = 0; i + 1 < form.size(); ++i) {
    if (form[i] != '{' && !form.substr(i).starts_with(":#")) continue;
    if (std::string_view("?=!#").find(form[i + 1]) != std::string_view::npos) ++i;
    if (const int field = std::atoi(std::string(form.substr(i + 1, 2)).c_str())) fields.insert(field);
  }
  return fields;
}

bool leaves_colour_open(std::string_view text) {
  const auto last = text.rfind('\036');
  return last != text.npos && text[last + 1] != '0';
}

}  // namespace

TEST(Texts, SayTheSameInEveryLanguage) {
  TxtF::Init_Language();
  std::set<std::string_view> names;
  for (const Row& row : rows) {
    SCOPED_TRACE(row.name);
    EXPECT_TRUE(row.is_message || names.insert(row.name).second) << "a second row";
    const auto fields = fields_of(row.wording.english.data() ? row.wording.english : row.wording.chinese);
    std::optional<bool> ends_line;
    for (const int language : languages) {
      const auto form = row.wording.in(language);
      if (!form.data()) {
        EXPECT_TRUE(row.name.starts_with("Race_Comment") || row.name == "Register Message25") << language;
        continue;
      }
      std::string text;
      for (const char* const value : {"", "2", "1"})
        text = fill_form(form, std::vector<std::string>(15, value)).value_or("");  // throws on an unknown mark
      const auto begins_so = [&](std::string_view start) { return row.name.starts_with(start); };
      EXPECT_TRUE(!form.empty() || std::ranges::any_of(may_be_empty, begins_so)) << language << " is empty";
      EXPECT_TRUE(fields_of(form) == fields || in(other_fields, row.name)) << language << " has other fields";
      EXPECT_TRUE(!leaves_colour_open(text) || in(open_colour, row.name)) << language << " leaves a colour open";
      if (!ends_line) ends_line = text.ends_with('\r');
      EXPECT_TRUE(text.ends_with('\r') == ends_line || !row.is_message || in(other_line_end, row.name)) << language;
    }
  }
}

// Slips that were found in one text and then in others
TEST(Texts, CallThingsByTheirName) {
  const struct {
    int language;
    std::regex slip;
    const char* better;
  } slips[] = {{1, std::regex("國家"), "地區: Hong Kong is one of them"},
               {2, std::regex("[Rr]egist"), "enrol"},
               {3, std::regex("国家"), "地区"},
               {4, std::regex("，"), "、 or 。"},
               {4, std::regex("レーティング"), "評価"},
               {4, std::regex("お店|金メダル|転送|競走馬厩舎"), "ショップ, メダル, 譲渡, 厩舎"},
               {4, std::regex("ダイヤ(が|を|保有数)? ?(\\{[^}]*\\})*[0-9]*(枚|つ)|(枚|つ)(の)?ダイヤ"), "個"}};
  for (const Row& row : rows)
    for (const auto& [language, slip, better] : slips) {
      const std::string_view form = row.wording.in(language);
      EXPECT_FALSE(std::regex_search(form.begin(), form.end(), slip)) << row.name << ": rather " << better;
    }
}
