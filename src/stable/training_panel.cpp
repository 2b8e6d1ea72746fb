// The trainings and the foods, on two pages. A first tap chooses a card, so that the horse's card shows what it would
// do; a second one sends the horse off.
#include <span>

#include "panels/care_pictures.h"
#include "race/calendar/race_clock.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "stable/cards.h"
#include "stable/panel_buttons.h"
#include "stable/part.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/wallet.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/stable.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace MainScrF;
using namespace Training;
using namespace Food;

using namespace CarePage;

namespace {

constexpr int training_order[] = {lead, stayer, spell, swim, hill, walker, gallop, trials};
constexpr int food_order[] = {honey, ginseng, vitamins, corn_flakes, water,  mint,
                              beer,  stout,   muesli,   oats,        carrot, big_carrot};

struct Offer {
  std::string title;
  Texture picture;
  Color tint;
  int amount;
  bool is_stock = false;  // the amount is what the player has, not a price
};

Offer training_offer(int training, bool barred) {
  return {TxtF::TrainingNew_Train[training],
          training_picture(training, barred),
          {0, 0.2f, 0, 1},
          getTrainEatCredits(trainings, training)};
}

Offer food_offer(int food, bool barred) {
  if (food == honey)
    return {CStr(gSpecialPoint) + "/" + CStr(honey_points),
            barred || gSpecialPoint < honey_points ? load_picture("table_special_dark") : Textable_special,
            {0.8f, 0.5f, 0, 1},
            getTrainEatCredits(foods, food)};
  if (is_stocked(food))
    return {TxtF::TrainingNew_Eat[food], feed_picture(food, barred), {0.2f, 0, 0, 1}, gUserFood[stock_of(food)], true};
  return {TxtF::TrainingNew_Eat[food], feed_picture(food, barred), {0, 0, 0.2f, 1}, getTrainEatCredits(foods, food)};
}

// One of the two pages, as it is for the selected horse
struct Menu {
  bool is_done;  // until the next race
  bool is_barred;
  int advice1, advice2;
};
Menu menu_of(int tab, int row) {
  const bool done = tab == trainings ? CheckHorseTrain(row) : CheckHorseEat(row);
  return {done, done || gHorseInStable[row] != at_home, (tab == trainings ? gTips_TrainNo1 : gTips_EatNo1)[row],
          (tab == trainings ? gTips_TrainNo2 : gTips_EatNo2)[row]};
}

void Draw_TrainingButton(Button& button, const Offer& offer, CardPlace at, bool barred, bool lit) {
  constexpr Color greyed{0.72f, 0.72f, 0.72f, 1};
  draw_card(button, at, offer.title, barred ? Colors::grey : offer.tint, lit && !barred, barred);
  draw_on_button(button, offer.picture, {at.left - 15, at.top - 1, 80, 72});
  const std::string amount = "x " + CStr(offer.amount);
  if (offer.is_stock) {
    draw_text(amount, at.left + 75, at.top + 38, 170, 25, {.color = barred ? greyed : Color{1, 1, 0, 1}});
  } else {
    draw_on_button(button, Texicon_coin, {at.left + 75, at.top + 38, 25, 25});
    draw_text(amount, at.left + 108, at.top + 38, 170, 25, {.color = barred ? greyed : Colors::white});
  }
}

void draw_page(int tab, int row) {
  const bool trains = tab == trainings;
  const Menu menu = menu_of(tab, row);
  for (int nth = 0; const int number : trains ? std::span<const int>(training_order) : food_order) {
    const CardPlace at = trains ? card_place(nth++, 100, 100) : card_place(nth++, 20, 85);
    Draw_TrainingButton((trains ? ButNewTrain : ButNewEat)[number],
                        (trains ? training_offer : food_offer)(number, menu.is_barred), at, menu.is_barred,
                        number == (trains ? gSelectTrainNo : gSelectEatNo));
    if (number == menu.advice1 || number == menu.advice2) draw_red_dot(at.left + 217, at.top + 33);
  }
  const float x = card_panel.x, y = card_panel.y;
  if (trains ? gNewUser == Lesson::choose_gallop || gNewUser == Lesson::start_gallop : gNewUser == Lesson::feed_carrot)
    DrawF::DrawTextureShrink(Texbtn_light, x, y + (trains ? 395 : 440), 290, 80, 3);
  if (menu.is_done && RaceF::CheckisRacing(row) == 0)
    draw_text(trains ? TxtF::HorseTrainAlreay : TxtF::HorseEatAlreay, x + 10, y + (trains ? 505 : 525), 570,
              trains ? 36 : 40, {.align = Align::centre, .fit = true});
}

class TrainingPanel final : public HomePart {
  void Draw_Main() override {
    const int row = selected_horse();
    BoxF::Draw_NewBox(BoxLook::green, card_panel.x, card_panel.y, card_panel.width, card_panel.height, false);
    draw_tab(trainings, row, TxtF::HorseList_Train, 658, {0.1f, 0.4f, 0.1f, 1});
    draw_tab(foods, row, TxtF::HorseList_Eat, 918, {0.4f, 0.1f, 0.1f, 1});
    draw_page(gSelectTrainOrEat == foods ? foods : trainings, row);
  }

  void draw_tab(int tab, int row, std::string_view caption, float left, Color color) {
    const Menu menu = menu_of(tab, row);
    draw_text_button(ButTab[tab], caption, {left, 615, 240},
                     {.color = menu.is_barred ? Color{0.3f, 0.3f, 0.3f, 1} : color,
                      .ink = menu.is_barred ? Color{0.8f, 0.8f, 0.8f, 1} : Colors::white,
                      .lit = gSelectTrainOrEat == tab});
    if (!menu.is_barred && (menu.advice1 != 0 || menu.advice2 != 0)) draw_red_dot(left + 202, 622);
  }

  void MouseUp() override {
    if (!panel_is_usable()) return;
    if (const auto tab = ButTab.clicked(SoundF::AudSelect)) gSelectTrainOrEat = *tab;
    if (const auto training = ButNewTrain.clicked(SoundF::AudSelect)) choose(*training, 0);
    if (const auto food = ButNewEat.clicked(SoundF::AudSelect)) choose(0, *food);
  }

  static void choose(int training, int food) {
    const bool was_chosen = training == gSelectTrainNo && food == gSelectEatNo;
    gSelectTrainNo = training;
    gSelectEatNo = food;
    if (was_chosen || gStopTrainingHints != 0) return PrepareTraining();
    if (training != 0 && gNewUser == Lesson::choose_gallop) {
      gNewUser = Lesson::gallop_chosen;
      FlurryF::Flurry_logEvent("New007-Start Train");
    }
    if (food != 0 && gNewUser == Lesson::feed_carrot) FlurryF::Flurry_logEvent("New008-Start Eat");
  }

  Buttons ButTab;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_training_panel() { return std::make_unique<TrainingPanel>(); }
