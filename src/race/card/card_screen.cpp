#include "race/card/card_screen.h"

#include <algorithm>

#include "core/date.h"
#include "core/log.h"
#include "engine/world/world.h"
#include "net/hooks.h"
#include "net/refusals.h"
#include "race/calendar/open_race.h"
#include "race/calendar/race_clock.h"
#include "race/card/jockey_guide.h"
#include "race/card/race_start.h"
#include "rules/bets.h"
#include "state/card_replies.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/limits.h"
#include "state/race_table.h"
#include "state/views.h"
#include "storage/bets.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"

using namespace PubF;
using namespace RaceCardF;

namespace {

constexpr TxtF::Label bet_caption{"BET"};
constexpr int hurry = 30;  // seconds before the start

// What was never confirmed goes back into the wallet, and unless he has chosen that himself he is told.
void drop_unconfirmed() {
  if (gBetHistory.empty()) return;
  cancel_bets();
  show_message("Bet_StopCancelTempBet");
}

// What was noted before a bet has never gone out: no request is under way, and none has ended in doubt.
void forget_unsent_bet() {
  using namespace NetProcessF;
  if (!gNetProcessStart && !gConnectRetry && !logs_in_anew) SaveDataF::forget_bet_in_doubt();
}

bool in_ring() { return gRaceCardInfo == CardView::parade_ring; }
bool ring_is_open() { return !RaceButtonOn() && gRaceRemindSec > Limit::ring_closes; }

void select_runner() {
  if (is_medal_race())
    gSelectRaceHorseNo = std::max(own_runner(), 1);
  else if (gSelectRaceHorseNo < 1 || gSelectRaceHorseNo > RunV::gNoofRacingHorse)
    gSelectRaceHorseNo = RaceF::gHotWinHorseNo;
}

}  // namespace

// Only confirmed bets are written to the device while the player bets against the clock.
CardScreen::CardScreen()
    : Screen(0), view_before_ring_(CardView::runners), view_before_card_(gRaceCardInfo), is_medal_(is_medal_race()) {}

CardScreen::~CardScreen() {
  drop_unconfirmed();
  if (is_medal_) gRaceCardInfo = view_before_card_;
  if (in_ring()) gRaceCardInfo = view_before_ring_;
}

void CardScreen::Init() {
  guide_ = {
      Guide::lead_to(Lesson::way_to_bet, ButBet, Hint::above, bet_caption),
      {Lesson::card_seen, Guide::nothing, Guide::no_tap, Lesson::none},
      {Lesson::replay_seen, Guide::nothing, Guide::no_tap, Lesson::none},
  };
  if (gNewUser == Lesson::way_to_bet || is_medal_) gRaceCardInfo = CardView::runners;
  SoundF::Prepare_AudioChannel(2);
  follow_next_race();
  describe_race();
  open_bets();
  MainScrF::gBetAddSpecialPoint = 0;
  select_runner();
  preset_jockey_guide();
  table_.scroll_to(gSelectRaceHorseNo);
  log_line("PubF.gNewUser=" + CStr(gNewUser));
}

void CardScreen::Update() {
  World::practise();
  if (!ring_is_open()) {
    gJockeyGuideOpen = false;
    if (in_ring()) gRaceCardInfo = view_before_ring_;
  }
  if (ring_) ring_->show(in_ring());
  if (in_ring()) ring_->UpdateHorseWalkPos(gTimeElapsed / 1000);
  remind();
  forget_unsent_bet();
  guide_.update();
}

void CardScreen::Draw_Main() {
  if (!in_ring()) DrawF::Draw_BG();
  Draw_TopBar(false, gRaceCardCount, gRaceCardRacNo, is_medal_);
  if (in_ring()) {
    ring_->Draw_PRing();
  } else {
    draw_buttons();
    table_.Draw_RaceCard();
  }
  guide_.draw();
}

void CardScreen::draw_buttons() {
  const bool shows_runners = gRaceCardInfo == CardView::runners, guided = gNewUser == Lesson::way_to_bet;
  draw_text_button(ButRaceCard, TxtF::Race_RaceCard, {20, 625, 180}, {.ground = Ground::green, .lit = shows_runners});
  draw_race_button();
  if (is_medal_) return;
  draw_tab(ButScreen, Texbtn_paddock, {847, 1, 68, 50}, {.edge = Edge::left, .pulses = !RaceButtonOn()});
  if (shows_runners)
    draw_text_button(ButBet, bet_caption, {220, 625, 180}, {.ground = Ground::orange, .pulses = guided});
}

void CardScreen::draw_race_button() {
  const bool on = RaceButtonOn();
  draw_tab(ButRaceRun, Texbtn_race_W210xH48, {957, 1, 210, 50}, {.pulses = on});
  if (on)
    draw_text(TxtF::Race_StartRun, 1042, 1, 115, 50, {.color = {1, 1, 1, 0.9f}, .align = Align::centre, .fit = true});
  else
    DrawRemindTime(getCurDateTime(), RaceF::gRaceStartTimeCur, 1042, -2, 115, 50);
}

// Bets close when the race can be watched, not when the clock is read next.
void CardScreen::remind() {
  if (!gBetOpen || gSystemProcessing || MsgBoxF::gMsgBoxResult == -1) return;
  if (RaceButtonOn()) {
    gBetOpen = false;
    drop_unconfirmed();
  } else if (!gBetHistory.empty() && !lLast30SecRemind && gRaceRemindSec == hurry) {
    lLast30SecRemind = true;
    show_message("Bet_Last30Sec");
  }
}

bool CardScreen::CheckNewUserButton() { return guide_.allows_tap(); }

void CardScreen::MouseUp() {
  if (ButBack.clicked(SoundF::AudClose)) return Back_Process();
  if (TopBarMouseUp()) return;
  if (in_ring()) return ring_->MouseUp();
  if (ButScreen.clicked(SoundF::AudSelect)) return go_to_ring();
  if (ButBet.clicked(SoundF::AudSelect)) return open_betting();
  if (ButRaceRun.clicked(SoundF::AudSelect)) return RaceStart();
  if (ButRaceCard.clicked(SoundF::AudSelect))
    gRaceCardInfo = CardView::runners;
  else
    table_.MouseUp();
}

void CardScreen::go_to_ring() {
  if (!ring_is_open()) return show_message("RaceCard_PadClose");
  if (!ring_) ring_.emplace();
  ring_->follow(gSelectRaceHorseNo);
  ring_->UpdateHorseWalkPos(0);
  ring_->show(true);
  view_before_ring_ = gRaceCardInfo;
  gRaceCardInfo = CardView::parade_ring;
}

void CardScreen::open_betting() {
  if (gNewUser == Lesson::way_to_bet) gNewUser = 0;
  gRaceCardInfo = CardView::betting;
}

void CardScreen::Back_Process() {
  if (in_ring()) {
    gRaceCardInfo = view_before_ring_;
    return;
  }
  const auto leave = [] {
    cancel_bets();
    LoadingBoxF::BackScene(1);
  };
  gBetHistory.empty() ? leave() : ask(TxtF::getMsg("Bet_CancelBet"), BoxMode::confirm, {.confirmed = leave});
}
