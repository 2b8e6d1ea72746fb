#include "ui/base/safely.h"

#include <string>

#include "core/fault.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/scroll.h"

bool safely(std::string_view name, const std::function<void()>& act) {
  try {
    act();
    return true;
  } catch (...) {
    report_fault(std::string(name) + " has failed");
    if (DrawF::gScrollStart) DrawF::EndScroll();
    Gui::color = PubF::gDefaultColor;
    return false;
  }
}
