#include "ranch/breeding/analysis.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <map>
#include <utility>

#include "core/fresh.h"
#include "core/number.h"
#include "net/kit.h"
#include "ranch/breeding/rows.h"
#include "services/video.h"
#include "state/horse_market.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/dialogs/ask.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace BreedInfoF {
namespace {

// What counts for or against a pair, in the order of the reply. Most come as two numbers, the sire's and the dam's.
struct Factor {
  const TxtF::Label& label;
  int numbers;
};
constexpr std::array<Factor, 7> factors{{{TxtF::BornChampRunNo, 2},
                                         {TxtF::Father_BuyHorseEvent, 2},
                                         {TxtF::BHO_NoofBornRegion, 1},
                                         {TxtF::BHO_NoofBornGen, 1},
                                         {TxtF::BHO_WinINT, 2},
                                         {TxtF::BHO_WinG1, 2},
                                         {TxtF::BHO_HaveSame, 2}}};

struct Analysis {
  int rate = 0;                                       // percent
  std::array<std::int64_t, factors.size()> arrows{};  // below 0 they point down
  std::array<int, 10> skill_caps{};                   // of skills 1 to 10, above the 50 that all horses have
  Fresh holds{};                                      // the next season favours other parents
};

using Pair = std::pair<std::int64_t, std::int64_t>;
std::map<Pair, Analysis> analyses;
bool gBornHorseHelp_Adv = false;  // a video pays

Pair selected_pair() {
  using namespace BreedF;
  return {id_of(selected(Role::stallion)), id_of(selected(Role::mare))};
}

const Analysis* analysis_of_pair() {
  const auto found = analyses.find(selected_pair());
  return found != analyses.end() && found->second.holds ? &found->second : nullptr;
}

std::string line_of(const Analysis* known) {
  const std::string rate = known ? CStr(std::max(known->rate, 0)) + "%" : "???";
  return TxtF::Breed_Chance + " " + TxtF::gCYellow + rate + TxtF::gCDefault;
}

void PrepareBornHorseHelp(bool for_video) {
  if (!for_video && gCoin < analysis_coin) return show_message("User_NoBreedCoin", gCoin);
  gBornHorseHelp_Adv = for_video;
  NetProcessF::start_request("C10");
}

void Draw_Arrow(float right, float top, std::int64_t arrows) {
  constexpr std::int64_t most = 6;
  for (int i = 0; i < std::min(std::abs(arrows), most); ++i)
    DrawF::DrawSimpleTexture(arrows > 0 ? TexMA_arrow_up : TexMA_arrow_down, right - float(18 * i), top);
}

void draw_factors(const Analysis& analysis, float left, float top) {
  for (std::size_t i = 0; i < factors.size(); ++i, top += 60) {
    BoxF::Draw_NewBox(Color{0, 0.2f, 0.4f, 0.8f}, left, top, 750, 60, false);
    draw_text(factors[i].label, left + 14, top + 2, 600, 54, {.fit = true});
    Draw_Arrow(left + 710, top + 17, analysis.arrows[i]);
  }
}

void draw_skill_caps(const Analysis& analysis, int left, int top) {
  for (int skill = 1; skill <= std::ssize(analysis.skill_caps); ++skill) {
    const std::int64_t above = analysis.skill_caps[skill - 1];
    if (above <= 0) continue;
    DrawF::Draw_Skill(skill, left, top, 60, 60, false);
    draw_text(CStr(above + 50), float(left), float(top + 60), 60, 60,
              {.size = 0.9f, .color = Colors::yellow, .align = Align::top});
    left += 70;
  }
}

void draw_featured_horses(float left, float top) {
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, left, top - 25, 370, 555, false);
  DrawF::DrawSimpleTexture(Textrainer, left + 140, top + 320, 200, 200);
  if (std::ranges::all_of(gBBH_Name, &std::string::empty)) return;
  draw_text(TxtF::BreedHorseUp, left + 20, top, 335, 50, {.size = 0.9f, .color = Colors::yellow, .wrap = true});
  for (int horse = 1; horse < gBBH_Name.size(); ++horse) {
    if (gBBH_Name[horse].empty()) continue;
    const float y = top - 20 + 80 * float(horse);
    DrawF::DrawSimpleTexture(Texicon_horse_stand, left + 20, y, 60, 60);
    DrawStar(gBBH_Grade[horse], 0, gBBH_Born[horse], int(left) + 90, int(y), 26, 26);
    draw_text(gBBH_Name[horse], left + 90, y + 30, 270, 36, {.fit = true});
  }
}

}  // namespace

std::string rate_line() { return line_of(analysis_of_pair()); }

void ask_trainer() {
  gShowBreedTrainerHelp = analysis_of_pair() != nullptr;
  if (gShowBreedTrainerHelp) return;
  ask(TxtF::getMsg("BreedTrainerHelp_Confirm"), BoxMode::items,
      {.first = [] { AdmobF::Admob_ShowRewardVideo([] { PrepareBornHorseHelp(true); }); },
       .second = [] { PrepareBornHorseHelp(false); }},
      {{ItemType::video}, {ItemType::diamonds, analysis_coin}});
}

// What he reads stays whole until he closes it, though the season may end.
void Draw_BreedTrainerHelp(Button& close) {
  const Analysis& analysis = analyses.at(selected_pair());
  const BoxPlace box = draw_dialog(close, 1200, 600, line_of(&analysis));
  draw_featured_horses(box.x + 830, box.y + 70);
  draw_factors(analysis, box.x + 40, box.y + 70);
  draw_skill_caps(analysis, int(box.x) + 40, int(box.y) + 500);
}

}  // namespace BreedInfoF

using namespace BreedInfoF;

void NetProcessF::BornHorseHelp(Body& b) {
  const auto [sire, mare] = selected_pair();
  b.head().account().transaction().add(sire, mare, int(gBornHorseHelp_Adv));
}

void NetProcessF::Result_BornHorseHelp(Reply& r) {
  Analysis analysis;
  read_into(r, gCoin, analysis.rate);
  for (std::size_t i = 0; i < factors.size(); ++i)
    for (int number = 0; number < factors[i].numbers; ++number)
      analysis.arrows[i] = to_int(double(analysis.arrows[i]) + r.num());
  for (int& cap : analysis.skill_caps) cap = r.num();
  analysis.holds = true;
  analyses[selected_pair()] = analysis;
  gShowBreedTrainerHelp = true;
}
