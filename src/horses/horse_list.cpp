// The horse list: its frame and tabs, the choice among the kinds of race, and the lesson of a first entry.
#include "horses/calendar_races.h"
#include "horses/entry_help.h"
#include "horses/horse_table.h"
#include "horses/jockey_choice.h"
#include "horses/list_state.h"
#include "horses/medal_races.h"
#include "horses/race_plate.h"
#include "horses/retire_dialog.h"
#include "horses/room_choice.h"
#include "net/refusals.h"
#include "net/renewal.h"
#include "rules/horse_store.h"
#include "state/championships.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "ui/base/hooks/horses.h"
#include "ui/guide.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace HorseListF;
using namespace PubF;

namespace {

struct TabButton {
  int tab;
  const TxtF::Label& caption;
  float left, width;
  int look;
};
const TabButton tabs[] = {{Tab::information, TxtF::HorseList_Info, 20, 140, Ground::green},
                          {Tab::skills, TxtF::HorseList_Skill, 170, 150, Ground::blue},
                          {Tab::training, TxtF::Race_TrainEat, 330, 160, Ground::blue},
                          {Tab::equipment, TxtF::HorseList_Item, 500, 150, Ground::blue},
                          {Tab::records, TxtF::HorseList_Record, 660, 150, Ground::gold}};

struct KindOfRace {
  int tab;
  const TxtF::Label& name;
  const Texture& picture;
  int look;  // of the button that leads back to it
};
const KindOfRace kinds[] = {
    {Tab::local_races, TxtF::RegisterGroupChamp, Texsign_up_box_season, Ground::gold},
    {Tab::international_races, TxtF::PointList_INTRace, Texsign_up_box_international, Ground::red},
    {Tab::horse_king, TxtF::ChampTitle[Contest::horse_kings], Texsign_up_box_world, Ground::red},
    {Tab::medal_races, TxtF::HorseList_GoldChamp, Texsign_up_box_gold_tag, Ground::red}};

void show_tab(int tab) {
  gHorseListScreen = tab;
  gShowRegisterGroup = false;
}

void choose_kind(int tab) {
  show_tab(tab);
  gRegisterGroupNo = tab;
  if (tab == Tab::local_races || tab == Tab::international_races) reset_race_columns();
  if (gNewUser != Lesson::choose_kind) return;
  gNewUser = Lesson::look_at_races;
  show_message("NewUser_StableIntro21_1");
}

// From a tab of details it leads straight back to the kind of race that was chosen last.
void show_entries() {
  if (gRegisterGroupNo == 0 || shows_entries()) gShowRegisterGroup = true;
  gHorseListScreen = gRegisterGroupNo != 0 ? gRegisterGroupNo : Tab::local_races;
}

class HorseList final : public Popup {
  void Init() override { open_dialog = Dialog::none; }

  void Update() override {
    guide_.update();
    ranking_.update();
    table_.update();
    if (on_top() && open_dialog == Dialog::none && MainScrF::selected_horse() != 0 &&
        !renew(RaceF::gRaceList_Fresh, "R09"))
      renew(gHorseInfoConnected, "H01");
    if (gHorseListScreen == Tab::medal_races && !gShowRegisterGroup && open_dialog == Dialog::none)
      PrepareGoldChampList();
  }

  void Draw_Main() override {
    if (MainScrF::selected_horse() == 0 && open_dialog != Dialog::international_help &&
        open_dialog != Dialog::medal_help)
      open_dialog = Dialog::none;
    draw_frame();
    table_.draw();
    gShowRegisterGroup ? Draw_RegsiterGroup() : draw_races();
    ranking_.draw();
    draw_open_dialog();
    guide_.draw();
  }

  void draw_frame() {
    DrawF::Draw_Dark_BG();
    BoxF::Draw_NewBox(Color{0.28f, 0.3f, 0.28f, 1}, list_left, list_top, 1270, 670, false);
    draw_button(ButHorseListClose, PubF::Texbox_close_2[4], {1228, 2}, {.reach = {1200, 0, 80, 50}});
    DrawF::Draw_Line(Divider::level, list_left + 10, 640, 1250, {0.6f, 0.6f, 0.6f, 0.8f});

    for (const auto& [tab, caption, left, width, look] : tabs)
      draw_text_button(ButTab[tab], caption, {left, 650, width}, {.ground = look, .lit = tab == gHorseListScreen});
    if (MainScrF::selected_horse() != 0)
      draw_text_button(ButHorseRetire, TxtF::HorseList_RetireBreed, {820, 650, 160}, {.ground = Ground::orange});

    const KindOfRace* chosen = nullptr;
    for (const KindOfRace& kind : kinds)
      if (kind.tab == gRegisterGroupNo && kind.tab != gHorseListScreen && !gShowRegisterGroup) chosen = &kind;
    draw_text_button(ButRegisterGroup, chosen ? chosen->name : TxtF::NewUser_RegisterRace, {990, 650, 270},
                     {.ground = chosen ? chosen->look : Ground::gold});
  }

  void Draw_RegsiterGroup() {
    const BoxPlace box = BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 1}, 660, 50, 610, 590, false);
    for (float top = box.y + 38; const KindOfRace& kind : kinds) {
      const bool is_taught = gNewUser == Lesson::choose_kind && kind.tab == Tab::local_races;
      draw_button(ButKind[kind.tab], kind.picture, {box.x + 5, top}, {.pulses = is_taught});
      draw_text(kind.name, box.x + 27, top + 2, 560, 56, {.size = 1.1f, .color = Colors::black});
      draw_text(kind.name, box.x + 25, top, 560, 56, {.size = 1.1f});
      top += 130;
    }
  }

  void draw_races() {
    if (gHorseListScreen == Tab::local_races || gHorseListScreen == Tab::international_races) calendar_.draw();
    if (gHorseListScreen == Tab::horse_king) draw_help_button(ButHorseKingHelp, gHorseKingHelpShrink);
    if (gHorseListScreen != Tab::medal_races) return;
    medal_races_.draw();
  }

  void draw_open_dialog() {
    switch (open_dialog) {
      case Dialog::none: return;
      case Dialog::room_choice: return rooms_.draw();
      case Dialog::jockey_choice: return jockeys_.draw();
      case Dialog::international_help: return Draw_INTHelp(ButHelpClose);
      case Dialog::medal_help: return Draw_GoldChampHelp(ButHelpClose);
      case Dialog::retirement: return retirement_.draw();
    }
  }

  // Where no race takes his horse, or no jockey rides it for what he has, the guide goes on without an entry.
  void point_at_way_out() {
    if (!calendar_.offers_entry()) Guide::point_at(ButHorseListClose, Hint::below, TxtF::But_Close).draw();
  }

  Guide lessons() {
    const auto show_kinds = [] { gShowRegisterGroup = true; };
    return {
        {Lesson::open_entries, Guide::both(Guide::act(show_kinds), Guide::say("NewUser_StableIntro21")), Guide::no_tap,
         Lesson::choose_kind},
        Guide::lead_to(Lesson::choose_kind, ButKind[Tab::local_races], Hint::above),
        {Lesson::look_at_races, Guide::nothing, Guide::any_tap, Lesson::has_looked},
        {Lesson::has_looked, Guide::say("NewUser_StableIntro22"), Guide::no_tap, Lesson::choose_race},
        {Lesson::choose_race, [this] { point_at_way_out(); },
         [this] { return calendar_.offers_entry() ? calendar_.is_entering() : ButHorseListClose.touched(); }},
        {Lesson::race_chosen, Guide::say("NewUser_StableIntro23"), Guide::no_tap, Lesson::choose_jockey},
        {Lesson::choose_jockey, Guide::nothing, [this] { return jockeys_.is_hiring(); }},
    };
  }

  bool CheckNewUserButton() override { return guide_.allows_tap(); }

  void MouseUp() override {
    guide_.take_tap();
    if (ranking_.take_tap()) return;
    switch (open_dialog) {
      case Dialog::none: return tap_list();
      case Dialog::room_choice: return rooms_.tap();
      case Dialog::jockey_choice: return jockeys_.tap();
      case Dialog::retirement: return retirement_.tap();
      case Dialog::international_help:
      case Dialog::medal_help:
        if (!ButHelpClose.clicked(SoundF::AudClose)) return;
        if (open_dialog == Dialog::medal_help) gGoldChampHelpShrink = false;
        open_dialog = Dialog::none;
    }
  }

  void tap_list() {
    if (const auto tab = ButKind.clicked(SoundF::AudClose)) return choose_kind(*tab);
    if (ButHorseListClose.clicked(SoundF::AudClose)) {
      if (gNewUser == Lesson::choose_race) gNewUser = Lesson::has_entered;
      return close();
    }
    if (const auto tab = ButTab.clicked(SoundF::AudClose)) return show_tab(*tab);
    if (ButRegisterGroup.clicked(SoundF::AudClose)) return show_entries();
    if (ButHorseRetire.clicked(SoundF::AudClose)) {
      gShowRegisterGroup = false;
      open_dialog = Dialog::retirement;
    }
    if (ButHorseKingHelp.clicked(SoundF::AudSelect)) {
      gHorseKingHelpShrink = false;
      show_message("Record_Help8");
    }
    calendar_.tap(ranking_);
    medal_races_.tap();
    table_.tap();
  }

  HorseTable table_;
  CalendarRaces calendar_;
  MedalRaces medal_races_;
  ranking::Panel ranking_;
  RoomChoice rooms_;
  JockeyChoice jockeys_;
  RetireDialog retirement_;
  Buttons ButTab, ButKind;  // by tab
  Button ButHorseListClose, ButHorseRetire, ButRegisterGroup, ButHorseKingHelp, ButHelpClose;
  Guide guide_ = lessons();
};

}  // namespace

std::unique_ptr<Popup> HorseListF::make_popup() { return std::make_unique<HorseList>(); }

void HorseListF::Start_HorseList() {
  SortHorseList();
  open_popup(gShowHorseList);
}
