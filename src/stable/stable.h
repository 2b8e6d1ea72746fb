// The stable in 3D: each horse in its stall, the camera that goes from one to the next, and the view of a horse in its
// equipment. The training grounds are readied here; the training run finds them by name (content/scenes/training.cpp).
#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <utility>

#include "core/checked.h"
#include "engine/pictures/own_picture.h"
#include "race/calendar/race_clock.h"
#include "stable/camera.h"
#include "state/horses.h"

class Stable {
 public:
  Stable();
  void update();  // every frame

  void show_indoors(bool on);  // the stable's camera and light: off while a training ground is shown

  // The selected horse eats in its stall. Each does nothing for a horse without a stall.
  void start_eating();
  void stop_eating();
  Object selected_stall_horse() const;  // to ask what it plays; null without a stall

  // The view of the equipment panel. It starts anew when the horse or the stable changes, and ends with the panel.
  void StartHorseItem();
  void EndHorseItem();
  Object item_horse_model() const { return item_model_; }  // wears the horse's own equipment at each start,
  std::function<void()> item_view_started;                 // and then this is called

 private:
  struct Stall {
    Object door, number_card, name_card, racing_sign, training_sign, trough, horse, model;
    Vec3 closed_door{};
    int action = 1;                                // what the horse has been told to play
    std::optional<MainScrF::Whereabouts> shown{};  // none: to be shown anew
  };

  void find_stall(int number);
  void ready_training_grounds();
  void fill_stalls();
  void show_whereabouts(int number);
  void follow_selection();
  void let_horses_idle();
  void ShowStableHorseName(bool show);
  static void act(Stall& stall, int action);

  Array<Stall, MainScrF::stalls + 1> stalls_;
  StableCamera camera_;
  Object light_, item_horse_, item_model_;
  OwnPicture TexCloth;  // the player's silks, on his riders
  RaceNo filled_at_{};  // the next race, when the stalls were last filled
  bool shows_item_ = false;
};

namespace MainScrF {
std::string getDispHorseName(std::string_view lName);  // on its card: one or two lines
int getHorseNameFontSize(std::string_view lName);
}  // namespace MainScrF
