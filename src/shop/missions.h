// How far the player has come with the missions of state/events.h (U22), claiming one (U13), and the shortcuts that
// lead a beginner to what a mission is about. A mission is named by its slot.
#pragma once

namespace MissionType {
enum : int { beginner = 1, standing, advanced, seasonal = 5 };  // of gEVT_Type
}
namespace MissionStatus {
enum : int { unknown, finished, unfinished, claimed };  // of gEVT_Finish; the list shows them in this order
}

namespace MissionF {

inline constexpr int full_win_mission = 16;

// A seasonal one whose season is over begins anew.
int progress_of(int mission);
int status_of(int mission);  // a MissionStatus
bool is_locked(int mission);
void PrepareUserGetEventsGift(int mission);

bool has_shortcut(int mission);
void take_shortcut(int mission);

}  // namespace MissionF
