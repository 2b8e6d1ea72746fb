#include "ui/popup.h"

const std::span<const Popup> popups{};
