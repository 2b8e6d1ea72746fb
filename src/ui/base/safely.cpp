#include "ui/base/safely.h"

#include <string>

#include "core/fault.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/scroll.h"

bool draw_safely(std::string_view name, const std::function<void()>& draw) {
  try {
    draw();
    return true;
  } catch (...) {
    report_fault(std::string(name) + " cannot be drawn");
    if (DrawF::gScrollStart) DrawF::EndScroll();
    Gui::color = PubF::gDefaultColor;
    return false;
  }
}
