#include "stable/skill_request.h"

#include <cstdint>
#include <utility>

#include "net/kit.h"
#include "net/notices.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/home.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "text/labels.h"

using namespace PubF;
using namespace MainScrF;

namespace {
int gSendAdv = for_diamonds;
}

void MainScrF::PrepareSkillUpgrade(int lAdv) {
  if (lAdv == for_diamonds && gCoin < gSkillUpgradeCoin) return MsgBoxF::NoCoin();
  gSendAdv = lAdv;
  NetProcessF::start_request("H09");
}

void NetProcessF::HorseAddSkill(Body& b) {
  b.filler().head().account().transaction().add(gHORID[selected_horse()], gSendAdv, gSelectHorseSkill);
}

void NetProcessF::Result_HorseAddSkill(Reply& r) {
  const int row = selected_horse(), skill = gSelectHorseSkill;
  const std::int64_t old_most = gHORMaxSkillPoint[row];
  int level = 0;
  read_into(r, gCoin, level, gHORMaxSkillPoint[row], gHORAddSkill[row]);
  read_deeds(r);
  const bool is_skill = skill >= 1 && skill <= HorseSkill::fertility;
  const std::int64_t old_level = is_skill ? std::exchange(skill_levels(skill)[row], level) : 0;
  gSumSkillPoint(row);
  show_message("HorseAddSkill_Finish", TxtF::Horse_Skill[is_skill ? skill : 0], old_level, level - old_level, old_most,
               gHORMaxSkillPoint[row] - old_most);
}

void NetProcessF::Refused_HorseAddSkill(Reply& r) {
  explain(r, {{1, "HorseAddSkill_Already", [&] { gHORAddSkill[selected_horse()] = r.text(); }}});
}
