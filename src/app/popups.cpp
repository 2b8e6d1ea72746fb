#include "ui/popup.h"

namespace {

constexpr std::optional<SceneName> anywhere, home = SceneName("MainScr");

bool video_runs() { return New_ResultLogger::gRewardStatus > 0; }

const PopupRow rows[] = {
#define POPUP(place, name, ...) {#name, place::gShow##name, place::gClose##name, place::make_popup, __VA_ARGS__},
#include "state/popups.inc"
#undef POPUP
};

}  // namespace

std::span<const PopupRow> popups = rows;
