/*
 * Wraps a Panel and adds buttons for subject, season and points list in the space at the right of
 * its table. A choice of subject or season is stored and then opens the panel again with the
 * matching list. The panel works on this object's own name switch, so the other rankings keep
 * theirs.
 */
#include "ranking/room_panel.h"

#include "state/chat.h"
#include "ui/base/hooks/records.h"
#include "ui/toolkit.h"

namespace ranking {

void RoomPanel::draw() {
  // The panel is drawn first, because the buttons lie on top of it and are placed from its box.
  const auto box = panel_.draw();
  if (!box) return;
  const float left = box->x + 1000, top = box->y;
  for (const Subject subject : {trainers, horses})
    draw_tab(ButSubject[subject], subject == trainers ? PubF::Texbtn_player_cup : PubF::Texbtn_horse_cup,
             {left + 95 * (subject - trainers), top + 70, 80, 55}, {.lit = subject == subject_});
  draw_text_button(ButPointList, TxtF::Chat_PointList, {left, top + 470, 260}, {.ground = Ground::green});
  for (const Season season : {current, previous})
    draw_choice(ButSeason[season], season == current ? TxtF::Chat_RoomRecordCur : TxtF::Chat_RoomRecordPrev,
                {left, top + 540 + 70 * season, 260}, season == season_);
}

bool RoomPanel::take_tap() {
  // Only the season that is not shown can be chosen; a tap on the other button goes on to the
  // panel.
  const Season other_season = season_ == current ? previous : current;
  if (const auto subject = ButSubject.clicked(SoundF::AudClose))
    choose_subject(Subject(*subject));
  else if (ButPointList.clicked(SoundF::AudCoin))
    PointListF::Start_PointList(subject_);
  else if (ButSeason[other_season].clicked(SoundF::AudCoin))
    choose_season(other_season);
  else
    return panel_.take_tap();
  return true;
}

void RoomPanel::choose_subject(Subject subject) {
  subject_ = subject;
  shows_owners_ = false;
  choose_season(current);
}

// It is shown even if no rows come: its buttons lead to the other lists.
void RoomPanel::choose_season(Season season) {
  // Subjects count from 1 and seasons from 0: horses in the previous season give kinds[2 - 1][1],
  // which is TopHorsePrev.
  constexpr Kind kinds[2][2] = {{Kind::TopTrainerCur, Kind::TopTrainerPrev}, {Kind::TopHorseCur, Kind::TopHorsePrev}};
  season_ = season;
  const ListName name{kinds[subject_ - trainers][season], ChatF::gUserRoomNo};
  panel_.open(name.kind, name.which);
  panel_.show(name);
}

}  // namespace ranking
