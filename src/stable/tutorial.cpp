// The steps of the guide that run on the home screen, and the ways that the missions show.
#include "rules/equipment.h"
#include "rules/training.h"
#include "stable/events.h"
#include "stable/horse_info.h"
#include "stable/main_view.h"
#include "stable/panel_buttons.h"
#include "stable/part.h"
#include "state/events.h"
#include "state/home.h"
#include "ui/frame/frame.h"
#include "ui/guide.h"
#include "ui/toolkit.h"

using namespace Lesson;
using namespace MainScrF;
using namespace PubF;
using namespace TxtF;
using Hint::left, Hint::above, Hint::below;

namespace {

constexpr Rect pencil{218, 560, 42, 42};  // the name beside it takes taps too

// Neither a panel nor the record may hide the strip at the foot, where the horse is renamed.
void show_strip() {
  gSelectHorseInfo = HomePanel::none;
  gShowHorseRecord = 0;
}
void show_trainings() { gSelectTrainOrEat = 1; }
void show_foods() { gSelectTrainOrEat = 2; }
void close_dialog() { gMainScreen = HomeDialog::none; }
void draw_next() { DrawF::Draw_BlueBox(920, 568, 280, 100, But_Next); }

// The missions and links are not those of before his first entry.
void fetch_news() {
  gDPY_GetData = false;
  gEventLoadData = 0;
  PrepareEvent();
}

void point_at_side_buttons() {
  Guide::point_at(MainScrF::ButHorseList, left, But_HorseList)();
  Guide::point_at(ButHorseTraining, left, But_HorseTraining)();
  Guide::point_at(ButHorseItem, left, But_HorseItem)();
  Guide::point_at(ButHorseSkill, left, But_HorseSkill)();
  Guide::point_at(ButRegister, left, But_HorseRegister)();
  Guide::point_at(ButHorseRecord, left, But_HorseRecord)();
}

void point_at_carrot() { Guide::point_at(ButNewEat[Food::carrot], below, gSelectEatNo == 0 ? But_Eat1 : But_Eat2)(); }

bool menu_or_market() { return ButFuncList.touched() || ButBuyHorse.touched(); }

// clang-format off
Guide home_steps() {
  using G = Guide;
  const Button& gallop = ButNewTrain[Training::gallop];
  // He is taken there as he arrives. Only if that has failed does he go himself.
  const G::Show point_at_ranch = G::once_idle(G::point_at(ButRanch, below, But_Ranch));
  return {
      G::lead_to(buy_ten, ButBuyHorse, below, But_BuyHorse),
      {has_bought,     point_at_ranch, G::only(ButRanch)},
      {go_on_to_ranch, point_at_ranch, G::only(ButRanch)},
      {stable_second,  point_at_ranch, G::only(ButRanch)},
      {stable_third,   point_at_ranch, G::only(ButRanch)},

      {side_buttons,    point_at_side_buttons,                                         G::any_tap, about_horse},
      {about_horse,     G::say("NewUser_StableIntro2"),                                G::no_tap,  horse_name},
      {horse_name,      G::point_at(Rect{203, 565, 62, 56}, above, But_ChangeHorseName), G::any_tap, horse_style},
      {horse_style,     G::point_at(Rect{264, 565, 64, 56}, above, But_HorseRMSexAge), G::any_tap, horse_stars},
      {horse_stars,     G::point_at(Rect{7, 633, 163, 55}, above, But_StarDistance),   G::any_tap, horse_weight},
      {horse_weight,    G::point_at(Rect{162, 633, 100, 55}, above, Horse_Weight),     G::any_tap, horse_allowance},
      {horse_allowance, G::point_at(Rect{267, 633, 60, 55}, above, But_Allowtrain),    G::any_tap, about_top_row},
      {about_top_row,   G::say("NewUser_StableIntro2A"),                               G::no_tap,  top_menu},
      {top_menu,        G::point_at(ButFuncList, below, But_Func),                     G::any_tap, top_news},
      {top_news,        G::point_at(ButInfo, below, But_Notice),                       G::any_tap, top_missions},
      {top_missions,    G::point_at(ButMission, below, FuncList_Mission),              G::any_tap, top_ranch},
      {top_ranch,       G::point_at(ButRanch, below, But_Ranch),                       G::any_tap, top_races},
      {top_races,       G::point_at(ButRace, below, But_Racecourse),                   G::any_tap, top_rankings},
      {top_rankings,    G::point_at(ButCup, below, But_Cup),                           G::any_tap, top_packages},
      {top_packages,    G::point_at(ButPackage, below, But_Box),                       G::any_tap, top_market},
      {top_market,      G::point_at(ButBuyHorse, below, But_BuyHorse),                 G::any_tap, about_training},

      {about_training, G::say("NewUser_StableIntro3"), G::no_tap, open_training},
      G::lead_to(open_training, ButHorseTraining, left, But_HorseTraining),
      {choose_gallop,  G::both(show_trainings, G::point_at(gallop, below, But_Train1)), G::only(gallop)},
      {gallop_chosen,  G::say("NewUser_StableIntro5"), G::no_tap, start_gallop},
      {start_gallop,   G::both(show_trainings, G::point_at(gallop, below, But_Train2)), G::only(gallop)},
      {about_feeding,  G::both(show_foods, G::say("NewUser_StableIntro6")), G::no_tap, feed_carrot},
      {feed_carrot,    G::both(show_foods, point_at_carrot), G::only(ButNewEat[Food::carrot])},
      {about_naming,   G::both(show_strip, G::say("NewUser_StableIntro11")), G::no_tap, give_name},
      {give_name,      G::point_at(pencil, above, But_ChangeHorseName), G::only(ButChangeHorseName)},
      {has_named,      G::say("NewUser_StableIntro12"), G::no_tap, open_entries},
      G::lead_to(open_entries, ButRegister, left, But_HorseRegister),

      {has_entered,    draw_next, G::any_tap, farewell},
      {farewell,       G::both(fetch_news, G::say("NewUser_Finish")), G::no_tap, wait_for_news},
      G::lead_to(open_news, ButInfo, below, But_Notice),
      G::lead_to(close_news, ButEventLinkClose, left, But_Close),
      {about_missions, G::both(close_dialog, G::say("NewUser_FinishMission")), G::no_tap, open_missions},
      G::lead_to(open_missions, ButMission, below, FuncList_Mission),

      G::lead_to(open_skills, ButHorseSkill, left, But_HorseSkill),
      {skills_opened,      G::nothing, G::no_tap, choose_skill},
      G::lead_to(choose_skill, ButHorseSkillNo[1], below),
      {skill_chosen,       G::nothing, G::no_tap, open_equipment},
      {skill_seen,         G::nothing, G::no_tap, open_equipment},
      G::lead_to(open_equipment, ButHorseItem, left, But_HorseItem),
      {equipment_opened,   G::nothing, G::no_tap, raise_saddle},
      {raise_saddle,       G::nothing, G::only(ButNewItemUpgrade[Item::saddle])},
      {raise_reins,        G::nothing, G::only(ButNewItemUpgrade[Item::reins])},
      {raise_bit,          G::nothing, G::only(ButNewItemUpgrade[Item::bit])},
      {raise_horseshoes,   G::nothing, G::only(ButNewItemUpgrade[Item::horseshoes])},
      {before_card,        G::nothing, G::no_tap, card_seen},
      {card_seen,          G::nothing, G::no_tap, none},
      {replay_seen,        G::nothing, G::no_tap, none},
      {open_entries_again, G::nothing, G::no_tap, open_entries},

      G::lead_to(way_to_bet, ButRace, below, But_Racecourse),
      G::lead_to(way_to_equipment, ButHorseItem, left, But_HorseItem),
      G::lead_to(way_to_skills, ButHorseSkill, left, But_HorseSkill),
      G::lead_to(way_to_password, ButFuncList, below, But_Func),
      {way_to_rename, G::both(show_strip, G::point_at(pencil, above, But_ChangeHorseName)), G::only(ButChangeHorseName)},
      G::lead_to(way_to_ranch, ButRanch, below, But_Ranch),
      {way_to_market, G::both(G::point_at(ButFuncList, below, But_Func), G::point_at(ButBuyHorse, below, But_BuyHorse)),
       menu_or_market},
      G::lead_to(way_to_training, ButHorseTraining, left, But_HorseTraining),
      G::lead_to(way_to_entries, ButRegister, left, But_HorseRegister),
  };
}
// clang-format on

class Tutorial final : public HomePart {
  void Draw_Main() override { guide_.draw(); }
  bool CheckNewUserButton() override { return guide_.allows_tap(); }
  void MouseUp() override { guide_.take_tap(); }

  Guide guide_ = home_steps();
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_tutorial() { return std::make_unique<Tutorial>(); }
