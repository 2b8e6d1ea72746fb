#include "horses/horse_table.h"

#include "core/sorting.h"
#include "horses/horse_cells.h"
#include "horses/list_state.h"
#include "net/pump.h"
#include "panels/care_pictures.h"
#include "panels/condition_bars.h"
#include "panels/horse_questions.h"
#include "rules/advice.h"
#include "rules/championships.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/equipment.h"
#include "state/wallet.h"
#include "text/messages.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/ask.h"

#include "state/championships.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/rule_pictures.h"
#include "ui/widgets/table.h"

using namespace MainScrF;
using namespace PubF;
using NetProcessF::start_request;

namespace HorseListF {
namespace {

constexpr int table_left = list_left + 10, heading_top = list_top + 5;

namespace ConditionView {
enum : int { allowance = 1, form, comment, parents };
}

// These outlast the popup.
int gSelectTiredAndFit = 1, gSelectAgeAndPeriod = 1, gSelectTrainListAndTime = 1;
ScrollList horses{{}, 60};

std::string condition_title() {
  if (gSelectTiredAndFit == ConditionView::comment) return TxtF::Horse_Comment;
  if (gSelectTiredAndFit == ConditionView::parents) return TxtF::Breed_FM;
  return TxtF::Horse_Speed + "/" + TxtF::Horse_Power + "/" + TxtF::Horse_Fit;
}

std::string_view title_of(int view, std::initializer_list<std::string_view> titles) { return titles.begin()[view - 1]; }

// Those with several views get their titles from their switches.
void declare_columns() {
  const auto declare = [](std::initializer_list<std::pair<std::string_view, int>> columns) {
    for (const auto& [title, width] : columns) SetHeaderArr(title, width);
  };
  ClearHeaderArr();
  declare({{TxtF::Horse_Point, 60}, {TxtF::Horse_Name, 300}});
  switch (gHorseListScreen) {
    case Tab::information:
      return declare({{TxtF::Horse_Stable, 70},
                      {TxtF::Horse_Grade + "/" + TxtF::Horse_Distance, 200},
                      {"", 280},
                      {"", 180},
                      {TxtF::Horse_TrainAlready + "/" + TxtF::Horse_EatAlready, 160}});
    case Tab::skills: return declare({{TxtF::Horse_ShortSkillTotal, 85}, {"", 805}});
    case Tab::training: return declare({{"", 280}, {"", 267}, {TxtF::Horse_ReTrain, 343}});
    case Tab::equipment: return declare({{TxtF::HorseList_Item, 890}});
    case Tab::records: return declare({{"", 380}, {TxtF::Horse_RecordCup, 195}, {TxtF::User_UserSeries, 315}});
    case Tab::horse_king: return declare({{"", 280}, {TxtF::ChampTitle[Contest::horse_kings], 610}});
    default: return declare({{"", 280}});
  }
}

bool is_entered(int row) {
  if (gHorseListScreen == Tab::medal_races) return gHORRegisterFCR_No[row] != 0;
  return gHORRegisterRaceCount[row] != 0 && gHORRegisterRaceNo[row] != 0;
}

// Green for a training, blue for a food that is bought, red for one from the bag
void Draw_TrainEatButton(Button& button, int lLeft, int lTop, int lTrainNo, int lEatNo) {
  const Texture food = feed_picture(lEatNo);
  {
    const DrawF::Tint tint(Palette::under_white(!food         ? Color{0, 0.2f, 0, 1}
                                                : lEatNo <= 4 ? Color{0, 0, 0.2f, 1}
                                                              : Color{0.2f, 0, 0, 1}));
    draw_button(button, TexClass_Bar, {lLeft, lTop + 2, 112, 54});
  }
  draw_on_button(button, food ? food : training_picture(lTrainNo), {lLeft + 20, lTop + 5, 72, 45});
}

// Beside its button: coins, or how much he has of what he gives
void draw_care_price(int left, int top, int training, int food) {
  if (is_stocked(food)) {
    draw_text("x" + CStr(gUserFood[stock_of(food)]), left, top, 38, 56,
              {.size = 0.9f, .color = Colors::yellow, .align = Align::centre, .fit = true});
    return;
  }
  const int price =
      food != 0 ? getTrainEatCredits(CarePage::foods, food) : getTrainEatCredits(CarePage::trainings, training);
  DrawF::DrawSimpleTexture(Texicon_coin, left + 6, top + 4, 26, 25);
  draw_text(CStr(price), left, top + 28, 38, 26, {.size = 0.9f, .align = Align::centre});
}

// In place of the button's caption, of which a blank keeps the room: the item's level, and what the next one takes
void draw_level_and_price(const Button& button, std::string_view levels, ItemPrice price, int left, int top) {
  constexpr TextLook ink{.size = 0.9f, .color = Colors::black, .align = Align::centre};
  draw_text(levels, left + 80, top + 2, 62, 26, ink);
  draw_on_button(button, price.in_diamonds ? Texicon_diamond : Texicon_coin, {left + 86, top + 25, 23, 21});
  draw_text(CStr(price.amount), left + 110, top + 23, 28, 26, ink);
}

// A button in a row acts on the horse of that row. Gives back the row, or 0.
int select_by(const Buttons& buttons) {
  const auto row = buttons.clicked(SoundF::AudSelect);
  if (row) select_horse(*row);
  return row.value_or(0);
}

int place_of_selected() {
  for (int place = 1; place <= horse_count(); ++place)
    if (gHORSortID[place] == selected_horse()) return place;
  return 0;
}

void follow_advice(int training, int food) {
  gSelectTrainNo = training;
  gSelectEatNo = food;
  PrepareTraining();
}

}  // namespace

void SortHorseList() { gHORSortID.assign(SortArray_Int(gHORPoint, 2)); }

HorseTable::HorseTable() : horse_king_is_on_(RecordF::gRaceEventStatus(Contest::horse_kings) == 1) {
  if (const int place = place_of_selected()) horses.position = horses.top_of(place);
}

// When the selected horse has left, the next one may stand anywhere. The buttons are about that one now: he sees it.
void HorseTable::update() {
  const int place = place_of_selected();
  if (place == 0) return;
  if (gHORID.row_of(selected_) == 0) horses.bring_into_view(place);
  selected_ = gHORID[selected_horse()];
}

void HorseTable::draw() {
  draw_heading();
  horses.area = {table_left, list_top + 60, shows_races() ? 643.f : 1260.f, 530};
  horses.draw(horse_count(), [&](int place, float top) {
    horses.holds(top, gHORID[gHORSortID[place]]);
    draw_row(gHORSortID[place], int(top));
  });
}

void HorseTable::draw_heading() {
  declare_columns();
  Draw_New_Bar_Heading(table_left, heading_top);
  const auto place = [](ViewSwitch& button, int column, std::string_view title) {
    button.draw(title, column, table_left, switch_top);
  };
  switch (gHorseListScreen) {
    case Tab::information:
      place(ButTiredAndFit, 4, condition_title());
      return place(ButAgeAndPeriod, 5,
                   title_of(gSelectAgeAndPeriod, {TxtF::Horse_Age, TxtF::Horse_Period, TxtF::Horse_Weight}));
    case Tab::skills: return draw_skill_icons(table_left + gHeaderLeft[3], heading_top + 1);
    case Tab::training:
      place(ButTiredAndFit, 2, condition_title());
      return place(ButTrainListAndTime, 3,
                   title_of(gSelectTrainListAndTime, {TxtF::Race_TrainEat, TxtF::Race_TrainTime}));
    case Tab::equipment: return;
    case Tab::records:
      return place(ButSeriesAndGoldChamp, 2,
                   title_of(gSelectSeriesAndGoldChamp,
                            {TxtF::Race_ResultList, TxtF::HorseList_GoldChamp, TxtF::HorseList_ChampNow}));
    default: return place(ButTiredAndFit, 2, condition_title());
  }
}

void HorseTable::draw_row(int row, int top) {
  const int width = Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top), name = gHeaderLeft[1];
  if (row == selected_horse()) DrawF::Draw_HighLight(0, top, width, 56);
  draw_rating(row, top);
  const float room = is_entered(row) ? 152 : gHORChangeName[row] == 0 ? 180 : 228;  // up to the stamp, or the pencil
  draw_name(row, name, top, room, shows_entries());
  if (is_entered(row)) DrawF::DrawSimpleTexture(Textag_stamp_enrolled, name + 160, top, 75, 54);
  if (gHORChangeName[row] == 0) draw_button(ButHorseChangeName[row], TexUG_btn_edit, {name + 190, top + 8});
  draw_tab_cells(row, top);
  const int reach = gHorseListScreen == Tab::records ? gHeaderLeft[4] : width;
  ButHorseList[row] = DrawF::touchable({0, float(top + 4), float(reach), 60});
}

void HorseTable::draw_tab_cells(int row, int top) {
  auto& left = gHeaderLeft;
  switch (gHorseListScreen) {
    case Tab::information:
      draw_text(CStr(gHORStableNo[row]), left[2], top, 70, 56, {.size = 0.9f, .align = Align::centre});
      DrawHorseStarDistance(left[3], top, 200, 56, Colors::clear, gHORGrade[row], gHORGradePer[row], gHORBorn[row],
                            gHORMinDistance[row], gHORMaxDistance[row]);
      draw_condition(row, 4, top);
      draw_age(gSelectAgeAndPeriod, row, left[5], top);
      return draw_care(row, left[6], top);
    case Tab::skills: draw_skill_points(row, left[2], top); return draw_skills(row, left[3], top);
    case Tab::training:
      draw_condition(row, 2, top);
      draw_training(gSelectTrainListAndTime, row, left[3], top);
      return draw_advice(row, left[4], top);
    case Tab::equipment: draw_items(row, left[2], top); return draw_clothing(row, left[2] + 699, top);
    case Tab::records:
      draw_record(gSelectSeriesAndGoldChamp, row, left[2], top);
      draw_cups(row, left[3], top);
      return draw_series(row, left[4], top);
    case Tab::horse_king: draw_condition(row, 2, top); return draw_king_entry(row, left[3], top);
    default: return draw_condition(row, 2, top);
  }
}

void HorseTable::draw_condition(int row, int column, int top) {
  const int left = gHeaderLeft[column];
  if (gSelectTiredAndFit == ConditionView::comment) {
    draw_text(gHORComment[row], left + 5, top, 225, 56, {.size = 0.95f, .wrap = true, .fit = true});
    draw_button(ButHorseComment[row], TexUG_btn_edit, {left + 230, top + 9});
  } else if (gSelectTiredAndFit == ConditionView::parents) {
    DrawFatherMother(left, top, 280, 56, gHORFather[row], gHORMother[row], 2);
    const int width = gHorseListScreen == Tab::information ? 50 : 40;
    if (gHORFather_HOR_ID[row] != 0 && gHORMother_HOR_ID[row] != 0)
      draw_button(ButHorseBreed[row], Texbtn_blood, {left + 277 - width, top + 9, width, 40});
  } else {
    Draw_SpeedPowerFit(row, left, top, ConditionLayout::figures);
    if (gSelectTiredAndFit == ConditionView::allowance)
      DrawAllowTrain(gHORAllowTrain[row], gHORDrink[row], left + 224, top + 3, 50, 50);
    else
      DrawF::DrawSimpleTexture(getConditionTex(getCondition(gHORSpeedPer[row], gHORPower[row], gHORFit[row])),
                               left + 229, top + 8, 40, 40);
  }
}

void HorseTable::draw_advice(int row, int left, int top) {
  getTips(row);
  if (gTips_TrainNo1[row] == 0 && gTips_EatNo1[row] == 0) return;
  Draw_TrainEatButton(ButHorseTrainEat1[row], left + 40, top, gTips_TrainNo1[row], gTips_EatNo1[row]);
  draw_care_price(left + 153, top, gTips_TrainNo1[row], gTips_EatNo1[row]);
  if (gTips_TrainNo2[row] == 0 && gTips_EatNo2[row] == 0) return;
  Draw_TrainEatButton(ButHorseTrainEat2[row], left + 192, top, gTips_TrainNo2[row], gTips_EatNo2[row]);
  draw_care_price(left + 305, top, gTips_TrainNo2[row], gTips_EatNo2[row]);
}

void HorseTable::draw_items(int row, int left, int top) {
  for (int item = Item::saddle; has_level(item); ++item) {
    const int level = item_levels(item)[row], limit = item_limits(item)[row], at = left + 20 + 170 * (item - 1);
    const std::string levels = CStr(level) + "/" + CStr(limit);
    const bool is_raised = !can_be_raised(item, row);
    Button& button = ButHorseItemUpgrade[item][row];
    draw_text_button(button, is_raised ? levels : " ", {at, top + 1, 150},
                     {.color = is_raised ? Colors::grey : Color{0.9f, 1, 1, 1},
                      .ink = is_raised ? Color{1, 1, 1, 0.7f} : Colors::black,
                      .icon = item_picture(item),
                      .dead = is_raised});
    if (!is_raised) draw_level_and_price(button, levels, price_of_level(level + 1), at, top + 1);
  }
}

void HorseTable::draw_king_entry(int row, int left, int top) {
  if (gShowRegisterGroup) return;
  if (!horse_king_is_on_) {
    draw_text(TxtF::Race_ComeSoon, left + 10, top, 500, 56);
  } else if (!gHORKingHorseList[row].empty()) {
    draw_king_results(row, left, top);
  } else {
    const bool is_free = gHorseKingRegisterCoin == 0;
    draw_text_button(
        ButHorseKingRegister[row], is_free ? std::string(TxtF::RaceINT_Register) : CStr(gHorseKingRegisterCoin),
        {left + 205, top + 1, 200}, {.color = green_ground, .icon = is_free ? Texture{} : Texicon_diamond});
  }
}

void HorseTable::turn_views() {
  ButTiredAndFit.turn(gSelectTiredAndFit, ConditionView::parents, SoundF::AudClose);
  ButAgeAndPeriod.turn(gSelectAgeAndPeriod, AgeView::weight, SoundF::AudClose);
  ButTrainListAndTime.turn(gSelectTrainListAndTime, TrainingView::times, SoundF::AudClose);
  ButSeriesAndGoldChamp.turn(gSelectSeriesAndGoldChamp, RecordView::championship, SoundF::AudClick,
                             ViewSwitch::to_the_left);
}

void HorseTable::tap() {
  turn_views();
  if (const int row = select_by(ButHorseChangeName)) ask_for_horse_name(row);
  if (const int row = select_by(ButHorseComment)) ask_for_horse_comment(row);
  if (const int row = select_by(ButHorseBreed)) BreedInfoF::show_race_horse(gHORID[row], gHORHHCNo[row]);
  if (const int row = select_by(ButHorseTrainEat1)) follow_advice(gTips_TrainNo1[row], gTips_EatNo1[row]);
  if (const int row = select_by(ButHorseTrainEat2)) follow_advice(gTips_TrainNo2[row], gTips_EatNo2[row]);
  for (int item = Item::saddle; has_level(item); ++item) {
    if (!select_by(ButHorseItemUpgrade[item])) continue;
    gChangeItem = item;
    PrepareItemUpgrade();
  }
  if (select_by(ButHorseKingRegister))
    ask(TxtF::getMsg("HorseKingRegister", gHorseKingRegisterCoin), BoxMode::confirm,
        {.confirmed = [] { start_request("R07"); }});
  if (const auto row = ButHorseList.clicked(SoundF::AudSelect); row && *row != selected_horse()) select_horse(*row);
}

}  // namespace HorseListF
