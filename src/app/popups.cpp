#include "ui/popup.h"

std::span<const Popup> popups{};
