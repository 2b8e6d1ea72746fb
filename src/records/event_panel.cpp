#include "records/event_panel.h"

#include "core/date.h"
#include "core/text.h"
#include "net/refusals.h"
#include "ranking/table.h"
#include "records/events.h"
#include "rules/championships.h"
#include "state/championships.h"
#include "state/connection.h"
#include "state/events.h"
#include "state/home.h"
#include "state/rankings.h"
#include "text/times.h"
#include "ui/base/hooks/horses.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace RecordF {
namespace {

namespace Tab = HorseListF::Tab;

constexpr int left = 985, width = 280;

void write_value(std::string_view value, int top, float size = 1) {
  draw_text(value, left, top, width, 44, {.size = size, .color = Colors::yellow, .fit = true});
}

void write_labelled(std::string_view label, std::string_view value, int top, float label_size = 1) {
  draw_text(label, left, top, width, 44, {.size = label_size, .fit = true});
  write_value(value, top + 30);
}

void draw_double_score(int event) {
  constexpr int horses_named = 5;
  if (gRaceEvents_X2Date[event].empty()) return;
  if (!counts_double(event))
    return write_labelled(TxtF::Record_X2, to_the_minute(gRaceEvents_X2Date[event]), 210, 0.9f);
  draw_text(TxtF::Record_HorseX2, left, 203, width, 52, {.size = 0.9f, .wrap = true, .fit = true});
  for (int horse = 1, top = 250; horse <= horses_named; ++horse) {
    if (gRaceEvents_Name[event][horse].empty()) continue;
    write_value(" - " + gRaceEvents_Name[event][horse], top, 0.95f);
    top += 30;
  }
}

void draw_period(int event) {
  const std::string now = DateToStr(device_now());
  const std::string &start = gRaceEvents_StartDate[event], &end = gRaceEvents_EndDate[event],
                    &next = gRaceEvents_NextStartDate[event];
  if (!events_have_come() && end.empty())
    return write_value(NetProcessF::gNetProcessStart ? std::string_view() : TxtF::List_NotLoaded, 65);
  if (end < now)
    return write_labelled(TxtF::Race_NextStart,
                          next.empty() ? std::string(TxtF::Race_ChampComeSoon) : to_the_minute(next), 65);
  write_labelled(TxtF::Race_Start, to_the_minute(start), 65);
  if (start > now) return;
  write_labelled(TxtF::BuyHorse_EventTitle3, TimeStrFromSec(end), 130);  // it counts down
  draw_double_score(event);
}

// Empty where the player can enter no horse
std::string_view entry_caption(int event) {
  const auto tab = event_of(event).entry_tab;
  if (!tab) return {};
  switch (*tab) {
    case Tab::records: return TxtF::RecordRaceBormChampHorse;
    case Tab::horse_king: return has_king_horse() ? TxtF::RecordKingHorseRegHorse : TxtF::HorseList_Register;
    case Tab::local_races:
      if (why_unranked(event) ==
          (category_of(event) == Category::newcomers ? Unranked::no_longer_new : Unranked::still_new))
        return {};
      [[fallthrough]];
    default: return TxtF::But_HorseRegister;
  }
}

void open_horse_list(int tab) {
  HorseListF::gHorseListScreen = tab;
  if (tab == Tab::records) HorseListF::gSelectSeriesAndGoldChamp = HorseListF::RecordView::championship;
  HorseListF::gShowRegisterGroup = false;
  HorseListF::Start_HorseList();
}

}  // namespace

void EventPanel::draw(int event) {
  if (event < 1 || event > gRaceNoofEvents) return;
  draw_period(event);
  const auto draw_action = [](Button& button, std::string_view caption, int top, int look) {
    if (!caption.empty()) draw_text_button(button, caption, {980, top, 270}, {.ground = look});
  };
  draw_action(ButRegHorse, entry_caption(event), 405, Ground::gold);
  draw_action(ButCurRecord, TxtF::Champ_CurRecord, 470, Ground::green);
  draw_action(ButRecordHistory, TxtF::Champ_RecordHistory, 535, Ground::green);
  draw_action(ButRecordHelp, TxtF::Record_Help, 600, Ground::purple);
}

bool EventPanel::take_tap(int event, ranking::Panel& ranking) {
  const auto open = [&](bool past_winners) {
    if (const auto kind = ranking::kind_of_event(event, past_winners)) ranking.open(*kind);
  };
  if (ButRegHorse.clicked(SoundF::AudSelect)) {
    open_horse_list(event_of(event).entry_tab.value());
  } else if (ButCurRecord.clicked(SoundF::AudSelect)) {
    open(false);
  } else if (ButRecordHistory.clicked(SoundF::AudSelect)) {
    open(true);
  } else if (ButRecordHelp.clicked(SoundF::AudSelect)) {
    if (const std::string help = help_of(event); !help.empty()) show_text(help);
  } else {
    return false;
  }
  return true;
}

}  // namespace RecordF
