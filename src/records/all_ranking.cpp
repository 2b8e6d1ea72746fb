/*
 * Shows a dialog of 1200 by 650 around an empty area and closes it by its cross; Start_AllRanking
 * opens it through gShowAllRanking, and make_popup creates the object.
 */
#include "records/all_ranking.h"

#include "ui/popup.h"
#include "ui/toolkit.h"

namespace {

class AllRanking final : public Popup {
  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButAllRankingClose, 1200, 650);
    draw_empty({box.x + 195, box.y + 70, 700, 550});
  }

  void MouseUp() override {
    if (ButAllRankingClose.clicked(SoundF::AudClose)) close();
  }

  Button ButAllRankingClose;
};

}  // namespace

std::unique_ptr<Popup> AllRankingF::make_popup() { return std::make_unique<AllRanking>(); }
void AllRankingF::Start_AllRanking() { open_popup(gShowAllRanking); }
