// What a race tells those who show it. A race without a window tells nobody.
#pragma once

struct RaceEvents {
  virtual ~RaceEvents() = default;
  virtual void gate_opens_soon() {}  // in half a second; the sounds of the start
  virtual void gate_opens() {}
  virtual void spurt_begins(int /*runner*/) {}      // the cut-in, half a second long
  virtual void show_spurt(int /*runner*/, bool) {}  // its effect, on and off
  virtual void finished() {}                        // all sounds end
  virtual void replay_begins() {}                   // all runners gallop, in action 8; there are no footprints yet
  virtual void presentation_over() {}
};
