// The strip along the top of a race: the course around the leader from above, and a bar of how far the race has come.
// The field runs to the left, on a counter-clockwise course to the right.
#pragma once
#include "engine/pictures/resources.h"
#include "state/race_card.h"

class Minimap {
 public:
  Minimap();              // for the race of the open card
  void update(float ms);  // the balls glide across the course
  void draw() const;

 private:
  // The stretch of the course that is shown, in cm from the start
  struct Window {
    float anchor, origin;
  };

  void draw_progress(float share) const;
  void draw_lines(Window window) const;
  void draw_runners(Window window) const;
  void Draw_HorseNoFire(int runner, int x, int y) const;

  bool mirrored_;
  Texture ground_, bar_, point_;
  Texture start_ = load_picture("MM_BG_tag_start"), finish_ = load_picture("MM_BG_tag_finish");
  Texture line_ = load_picture("MM_Line");
  Array<Texture, 9> TexMM_OnFireA;

  PerRunner<float> lSmallBallVer;  // how far down each ball is
};
