// Something to draw into in place of the screen: a texture, with depth and stencil.
#pragma once

struct Target {
  unsigned frame_buffer = 0, color = 0, depth = 0;
  int width = 0, height = 0;

  void open(int wanted_width, int wanted_height);  // keeps what it has when that fits
  void close();
};

// Until the end of the block all is drawn there.
class DrawingInto {
 public:
  explicit DrawingInto(const Target& target);
  DrawingInto(const DrawingInto&) = delete;
  ~DrawingInto();

 private:
  int before_ = 0;
};

// Between a target and what is being drawn into, which is so large; stretched to fit.
void copy_from(const Target& target, int width, int height);
void copy_to(const Target& target, int width, int height);
