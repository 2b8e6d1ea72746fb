#include "horses/retire_dialog.h"

#include <algorithm>

#include "horses/list_state.h"
#include "net/kit.h"
#include "panels/farm_offer.h"
#include "rules/horse_store.h"
#include "state/prices.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "ui/dialogs/ask.h"
#include "ui/toolkit.h"

using namespace PubF;
using MainScrF::selected_horse;
using NetProcessF::start_request;

namespace HorseListF {
namespace {

bool is_legend(int row) {
  return gHORG1[row] >= 5 || gHORINT[row] >= 1 || gHORTopHorse[row] != 0 || gHORWorldTopHorse[row] != 0;
}
bool can_breed(int row) { return gHORBorn[row] > 0 && gHORSkill12[row] >= 50; }

// The breeding cards that its retirement brings
std::int64_t getRetireBreedPoint(int row) {
  return 3 * std::int64_t{std::max(gHORINT[row], 0)} + std::max(gHORG1[row], 0);
}

void draw_way(float left, float top, Texture picture, std::string_view title,
              std::initializer_list<std::string_view> conditions) {
  DrawF::DrawSimpleTexture(picture, left + 30, top, 150, 120);
  BoxF::Draw_TitleBar(left + 240, top, 300, 36, title, 0.8f, Colors::caption, Colors::white);
  for (top += 45; const std::string_view condition : conditions) {
    draw_text(condition, left + 240, top, 500, 40, {.fit = true});
    top += 40;
  }
}

void draw_way_out(Button& button, bool is_eligible, std::string_view caption, int look, float left, float top) {
  draw_text_button(button, is_eligible ? caption : TxtF::Retire_Legend_No, {left, top, 200},
                   {.ground = is_eligible ? look : Ground::dead, .dead = !is_eligible});
}

void offer_legends(const std::string& name) {
  ask(TxtF::getMsg("Horse_ConfirmRetireLegend_OK", name), BoxMode::items,
      {.second = [] { gCoin < legend_coin ? MsgBoxF::NoCoin() : start_request("H10"); }},
      {{ItemType::cancel}, {ItemType::diamonds, legend_coin}});
}

void HorseToBornProcess(const std::string& name) {
  if (gBornHorse >= gMaxBornHorse) return tell_farm_is_full();
  ask(TxtF::getMsg("Breed_ConfirmHorseToBorn", name), BoxMode::confirm, {.confirmed = [] { start_request("H07"); }});
}

void offer_retirement(const std::string& name) {
  ask(TxtF::getMsg("Horse_ConfirmRetire", name), BoxMode::confirm, {.confirmed = [] { start_request("H03"); }});
}

void unless_entered(void (*offer)(const std::string& name)) {
  const int row = selected_horse();
  if (gHORRegisterRaceCount[row] != 0 || gHORRegisterRaceNo[row] != 0)
    return show_message("Horse_RetireRegistered", gHORName[row]);
  if (gHORRegisterIntRaceCount[row] == RaceF::gRAICount)
    return show_message("Horse_RetireINTRegistered", gHORName[row]);
  offer(gHORName[row]);
}

}  // namespace

void RetireDialog::draw() {
  const int row = selected_horse();
  const BoxPlace box = draw_dialog(ButSelectRetireClose, 1000, 520, TxtF::HorseList_RetireBreed);
  BoxF::Draw_NewBox(Colors::field, box.x + 210, box.y + 45, 540, 475, false);

  draw_way(box.x, box.y + 80, Textransportation_legend, TxtF::Retire_Legend1,
           {TxtF::Retire_Legend2, TxtF::Retire_Legend3});
  draw_way_out(ButSelectRetireLegend, is_legend(row), TxtF::Retire_Legend_Invite, Ground::red, box.x + 770,
               box.y + 110);

  draw_way(box.x, box.y + 220, Textransportation_breeding, TxtF::Retire_Breed1,
           {TxtF::Retire_Breed3, TxtF::Retire_Breed2});
  draw_way_out(ButSelectRetireBreed, can_breed(row), TxtF::Retire_Breed_Breed, Ground::orange, box.x + 770,
               box.y + 250);

  draw_way(box.x, box.y + 360, Textransportation_retire, TxtF::Retire_Quit, {TxtF::HorseRetireBornCard});
  draw_way_out(ButSelectRetireQuit, true, TxtF::HorseList_Retire, Ground::green, box.x + 770, box.y + 390);
  DrawF::DrawSimpleTexture(Texicon_breeding_right, box.x + 250, box.y + 450, 65, 40);
  draw_text(" x " + CStr(getRetireBreedPoint(row)), box.x + 325, box.y + 448, 400, 40, {.color = Colors::yellow});
}

void RetireDialog::tap() {
  if (ButSelectRetireClose.clicked(SoundF::AudSelect)) open_dialog = Dialog::none;
  if (ButSelectRetireLegend.clicked(SoundF::AudSelect)) unless_entered(offer_legends);
  if (ButSelectRetireBreed.clicked(SoundF::AudSelect)) unless_entered(HorseToBornProcess);
  if (ButSelectRetireQuit.clicked(SoundF::AudSelect)) unless_entered(offer_retirement);
}

}  // namespace HorseListF
