// Other players' words reach the screen without colours and control characters, by whatever request they come.
#include <gtest/gtest.h>

#include <regex>

#include "core/text.h"
#include "engine/gui/recording.h"
#include "ranking/table.h"
#include "tests/support/watched_requests.h"

namespace {

constexpr char bell[] = "\a";  // it is drawn as any character is, and recorded

// Every name that the server sends begins with a colour and a bell. Who reads it as he should sees no difference.
class ForeignWords : public Watched {
 protected:
  ~ForeignWords() override { EXPECT_EQ(seen_, std::set<std::string>{}) << "are drawn as they came"; }

 private:
  void take(const Request& request, Reply& reply) override {
    std::string data = reply.status + PubF::gSep;
    const server::Player his = account();
    for (int i = 0; i < reply.size(); ++i) {
      const std::string field = reply.text(i);
      const bool is_secret = field == his.password || field == his.login_code;  // drawn letters may look like a name
      data += (is_secret ? field : spoiled(field)) + PubF::gSep;
    }
    Reply loud(data);
    phone->after_frame = [this] { look(); };
    request.read(loud);
  }
  void take_again(const Request& request, Reply& reply) override { take(request, reply); }

  void look() {
    for (const Drawn& one : Recording::drawn())
      if (one.name.find(bell) != one.name.npos) seen_.insert(one.name);
  }

  static std::string shouted(const std::string& name) {
    return PubF::gStrToUTF8(PubF::gRGB + ("6" + (bell + PubF::gUTF8ToStr(name))));
  }

  // Names that are not ASCII are encoded, and may stand within a longer field.
  static std::string spoiled(const std::string& field) {
    static const std::regex plain("[A-Z][a-z]{2,}([ '.]+[A-Za-z]+)*"), encoded("\\d+ [0-9A-F]+\x1d");
    if (std::regex_match(field, plain)) return shouted(field);
    std::string loud;
    auto at = field.begin();
    for (std::sregex_iterator name(field.begin(), field.end(), encoded); name != std::sregex_iterator(); ++name) {
      loud.append(at, (*name)[0].first) += shouted(name->str());
      at = (*name)[0].second;
    }
    return loud.append(at, field.end());
  }

  std::set<std::string> seen_;
};

class ForeignWordsIn : public ForeignWords, public testing::WithParamInterface<std::size_t> {};

}  // namespace

TEST_P(ForeignWordsIn, AreCleanedByEveryReader) { go_on(outings()[GetParam()]); }

TEST_F(ForeignWords, AreCleanedInRankings) {
  log_in_at("Gift", server::far_along);
  for (const ranking::KindRow& kind : ranking::all_kinds())
    if (kind.code) show_ranking(*this, kind.code->text());
}

INSTANTIATE_TEST_SUITE_P(Every, ForeignWordsIn, testing::Range<std::size_t>(0, outings().size()), outing_name);
