// The championships with their rankings, and a menu of further records. Scene "Record".
#pragma once
#include "records/event_list.h"
#include "records/event_panel.h"
#include "records/other_records.h"
#include "records/prizes.h"
#include "ui/screen.h"

class RecordScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  void draw_events();
  void draw_championship(ranking::ListName list);

  RecordF::EventList events_;
  RecordF::EventPanel event_panel_;
  RecordF::PrizePanel prizes_;
  RecordF::RecordMenu menu_;
  RecordF::SeriesWinners series_;
  Button ButPointList;
};
