// The steps of the guide that run on the home screen, and the ways that the missions show.
#include "core/date.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/training.h"
#include "stable/greetings.h"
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
using Hint::left, Hint::right, Hint::above, Hint::below;

namespace {

// Left, top, width and height in design units. The rectangles that the horse steps pass along with
// it lie inside it: the one for the stars ends at 614 + 62 = 676, above the strip's foot at 548 +
// 132 = 680. If the strip moves, they must move with it.
constexpr Rect strip{0, 548, 600, 132};   // the horse in short, at the foot
// Lies within the rectangle of step horse_name, 218 to 260 across in 212 to 264. It only says
// where to point; which tap passes is decided by ButChangeHorseName in the same rows.
constexpr Rect pencil{218, 560, 42, 42};  // the name beside it takes taps too

// Neither a panel nor the record may hide the strip at the foot, where the horse is renamed.
void show_strip() {
  // Plain assignments, so a step may run this any number of times with the same result.
  gSelectHorseInfo = HomePanel::none;
  gShowHorseRecord = 0;
}
// Chooses the page only and doesn't open the panel, which is why open_training comes earlier in
// the table. Both gallop steps set the page again, so the button pointed at is on the page that is
// chosen.
void show_trainings() { gSelectTrainOrEat = CarePage::trainings; }
// Turns the page for him after the gallop: about_feeding and feed_carrot both call it, and no step
// asks him to find the foods himself.
void show_foods() { gSelectTrainOrEat = CarePage::foods; }

// The name is fixed already if he has given it and the reply was lost.
void skip_naming() {
  // Moves the guide on by writing the step itself. Only give_name uses this; in way_to_rename,
  // where a name may be given later, it would throw him back to has_named and from there to
  // open_entries.
  if (gHORChangeName[selected_horse()] != 0) gNewUser = has_named;
}

// He has just seen the news and now hears of the missions: neither greets him again when the guide is over.
void close_news_for_now() {
  gMainScreen = HomeDialog::none;
  // Kept as a text one hour ahead: at 14:10 it becomes 15:10.
  gEventLink_RefreshTime = DateToStr(NowAddHour(1));
  missions_are_told();
}

// The missions and links are not those of before his first entry. Should they fail to come, he goes on all the same.
void fetch_news() { gEvents_Fresh = false; }

// Six hints in one step, so a single tap passes them all and leads to about_horse.
void tell_of_side_buttons() {
  Guide::tell_of(MainScrF::ButHorseList, left, But_HorseList).draw();
  Guide::tell_of(ButHorseTraining, left, But_HorseTraining).draw();
  Guide::tell_of(ButHorseItem, left, But_HorseItem).draw();
  Guide::tell_of(ButHorseSkill, left, But_HorseSkill).draw();
  Guide::tell_of(ButRegister, left, But_HorseRegister).draw();
  Guide::tell_of(ButHorseRecord, left, But_HorseRecord).draw();
}

// A function rather than a ready-made hint, because the words depend on gSelectEatNo at the moment
// of drawing. Written straight into the table, the choice would be made once, when home_steps
// runs, and would stay at that.
void point_at_carrot() {
  Guide::point_at(ButNewEat[Food::carrot], below, gSelectEatNo == 0 ? But_Eat1 : But_Eat2).draw();
}

// What he had open would lie under the words, and the tap on its own button would close it.
Guide::Step way_to(int step, const Button& button, const Label& words) {
  // The panels are put away first and the hint follows. Only the button's own tap is let through,
  // and no following step is named, so the row itself doesn't say where the guide goes next.
  return {step, Guide::both(Guide::act(show_strip), Guide::point_at(button, left, words)), Guide::only(button)};
}

// Guide::only takes one button, but way_to_market points at two: he may tap the market directly or
// open the menu first. As a function it is asked anew for each tap.
bool menu_or_market() { return ButFuncList.touched() || ButBuyHorse.touched(); }

// clang-format off
Guide home_steps() {
  using G = Guide;
  // A reference to the array's own element, not a copy, shared by the hints and the tap rules of
  // choose_gallop and start_gallop.
  const Button& gallop = ButNewTrain[Training::gallop];
  // He is taken there as he arrives. Only if that has failed does he go himself.
  const G::Show point_at_ranch = G::once_idle(G::point_at(ButRanch, below, But_Ranch));
  // Each written-out row holds a step, what it shows, which taps pass and, where the tap rule is
  // any_tap or no_tap, the step that follows. Rows that wait for a certain button name none. For
  // example, side_buttons goes to about_horse on any tap, and that row names horse_name next. Rows
  // with G::nothing only pass him on: before_card leads to card_seen, and that to none. With none
  // the guide is over, and keep_up_to_date begins to ask for the region and the badges, which
  // has_learnt held back until then.
  return {
      G::lead_to(buy_ten, ButBuyHorse, below, But_BuyHorse),
      {has_bought,     point_at_ranch, G::only(ButRanch)},
      {go_on_to_ranch, point_at_ranch, G::only(ButRanch)},
      {stable_second,  point_at_ranch, G::only(ButRanch)},
      {stable_third,   point_at_ranch, G::only(ButRanch)},

      {side_buttons,    tell_of_side_buttons,                                                  G::any_tap, about_horse},
      {about_horse,     G::say("NewUser_StableIntro2"),                                        G::no_tap,  horse_name},
      {horse_name,      G::tell_of(Rect{212, 556, 52, 50}, above, But_ChangeHorseName, strip), G::any_tap, horse_style},
      {horse_style,     G::tell_of(Rect{264, 553, 64, 56}, above, But_HorseRMSexAge, strip),   G::any_tap, horse_stars},
      {horse_stars,     G::tell_of(Rect{8, 614, 141, 62}, above, But_StarDistance, strip),     G::any_tap, horse_weight},
      {horse_weight,    G::tell_of(Rect{156, 620, 102, 50}, above, Horse_Weight, strip),       G::any_tap, horse_allowance},
      {horse_allowance, G::tell_of(Rect{276, 620, 52, 50}, above, But_Allowtrain, strip),      G::any_tap, about_top_row},
      {about_top_row,   G::say("NewUser_StableIntro2A"),                                       G::no_tap,  top_menu},
      {top_menu,        G::tell_of(ButFuncList, below, But_Func),                              G::any_tap, top_news},
      {top_news,        G::tell_of(ButInfo, below, But_Notice),                                G::any_tap, top_missions},
      {top_missions,    G::tell_of(ButMission, below, FuncList_Mission),                       G::any_tap, top_ranch},
      {top_ranch,       G::tell_of(ButRanch, below, But_Ranch),                                G::any_tap, top_races},
      {top_races,       G::tell_of(ButRace, below, But_Racecourse),                            G::any_tap, top_rankings},
      {top_rankings,    G::tell_of(ButCup, below, But_Cup),                                    G::any_tap, top_packages},
      {top_packages,    G::tell_of(ButPackage, below, But_Box),                                G::any_tap, top_market},
      {top_market,      G::tell_of(ButBuyHorse, below, But_BuyHorse),                          G::any_tap, about_training},

      {about_training, G::say("NewUser_StableIntro3"), G::no_tap, open_training},
      G::lead_to(open_training, ButHorseTraining, left, But_HorseTraining),
      {choose_gallop,  G::both(G::act(show_trainings), G::point_at(gallop, below, But_Train1)), G::only(gallop)},
      {gallop_chosen,  G::say("NewUser_StableIntro5"), G::no_tap, start_gallop},
      {start_gallop,   G::both(G::act(show_trainings), G::point_at(gallop, below, But_Train2)), G::only(gallop)},
      {about_feeding,  G::both(G::act(show_foods), G::say("NewUser_StableIntro6")), G::no_tap, feed_carrot},
      {feed_carrot,    G::both(G::act(show_foods), point_at_carrot), G::only(ButNewEat[Food::carrot])},
      {about_naming,   G::both(G::act(show_strip), G::say("NewUser_StableIntro11")), G::no_tap, give_name},
      {give_name,      G::both(G::act(skip_naming), G::point_at(pencil, above, But_ChangeHorseName)), G::only(ButChangeHorseName)},
      {has_named,      G::say("NewUser_StableIntro12"), G::no_tap, open_entries},
      G::lead_to(open_entries, ButRegister, left, But_HorseRegister),

      {has_entered,    G::tell_of(ButRaceStart, above, Race_StartTimeLong, strip), G::any_tap, farewell},
      {farewell,       G::both(G::act(fetch_news), G::say("NewUser_Finish")), G::no_tap, open_news},
      G::lead_to(open_news, ButInfo, below, But_Notice),
      G::lead_to(close_news, ButEventLinkClose, left, But_Close),
      {about_missions, G::both(G::act(close_news_for_now), G::say("NewUser_FinishMission")), G::no_tap, open_missions},
      G::lead_to(open_missions, ButMission, below, FuncList_Mission),
      // If the missions have failed to come
      {first_mission,  G::once_idle(G::point_at(ButMission, below, FuncList_Mission)), G::only(ButMission)},

      G::lead_to(open_skills, ButHorseSkill, left, But_HorseSkill),
      {skills_opened,      G::nothing, G::no_tap, choose_skill},
      G::lead_to(choose_skill, ButHorseSkillNo[1], left),
      {skill_chosen,       G::nothing, G::no_tap, open_equipment},
      {skill_seen,         G::nothing, G::no_tap, open_equipment},
      G::lead_to(open_equipment, ButHorseItem, left, But_HorseItem),
      {equipment_opened,   G::nothing, G::no_tap, raise_saddle},
      G::lead_to(raise_saddle, ButNewItemUpgrade[Item::saddle], below),
      G::lead_to(raise_reins, ButNewItemUpgrade[Item::reins], below),
      G::lead_to(raise_bit, ButNewItemUpgrade[Item::bit], below),
      G::lead_to(raise_horseshoes, ButNewItemUpgrade[Item::horseshoes], below),
      {before_card,        G::nothing, G::no_tap, card_seen},
      {card_seen,          G::nothing, G::no_tap, none},
      {before_replay,      G::nothing, G::no_tap, none},
      {replay_seen,        G::nothing, G::no_tap, none},
      {see_results,        G::nothing, G::no_tap, none},
      {open_entries_again, G::nothing, G::no_tap, open_entries},

      G::lead_to(way_to_bet, ButRace, below, But_Racecourse),
      way_to(way_to_equipment, ButHorseItem, But_HorseItem),
      way_to(way_to_skills, ButHorseSkill, But_HorseSkill),
      G::lead_to(way_to_password, ButFuncList, below, But_Func),
      {way_to_rename, G::both(G::act(show_strip), G::point_at(pencil, above, But_ChangeHorseName)), G::only(ButChangeHorseName)},
      G::lead_to(way_to_ranch, ButRanch, below, But_Ranch),
      {way_to_market, G::both(G::point_at(ButFuncList, below, But_Func), G::point_at(ButBuyHorse, below, But_BuyHorse)),
       menu_or_market},
      way_to(way_to_training, ButHorseTraining, But_HorseTraining),
      way_to(way_to_entries, ButRegister, But_HorseRegister),
  };
}
// clang-format on

class Tutorial final : public HomePart {
  void Update() override { guide_.update(); }
  void Draw_Main() override { guide_.draw(); }
  // Answers by the tap rule of the current step, so a button that a row doesn't name stays shut
  // while that step lasts.
  bool CheckNewUserButton() override { return guide_.allows_tap(); }
  void MouseUp() override { guide_.take_tap(); }

  // The table is built once, with the part. The step he has reached is not kept here but in
  // gNewUser, so making the part anew doesn't set him back.
  Guide guide_ = home_steps();
};

}  // namespace

// The caller owns the part and can reach it only as a HomePart: the class is local to this file
// and its overrides are private.
std::unique_ptr<HomePart> MainScrF::make_tutorial() { return std::make_unique<Tutorial>(); }
