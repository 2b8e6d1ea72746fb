// The way that the player has come through the scenes, the overlay under which the next one loads, and the popups and
// boxes in the order in which they were opened.
#pragma once
#include <string>
#include <string_view>

#include "core/checked.h"
#include "state/frame.h"
#include "state/scene_name.h"

namespace LoadingBoxF {

inline List<std::string> gLoadingSceneArr;       // the last one is shown, or loads
inline std::string gLoadingScene;                // where the player is going; "" for nowhere
inline std::string gCurLoadingScene;             // whose loading has begun
inline bool gShowLoadingBox = false;             // the overlay is up
inline constexpr float scene_delay = 100;        // ms until a scene begins to load
inline float gDelate1SecInterval = scene_delay;  // what is left of them

void GoScene(SceneName lScene);
bool go_to_scene_named(std::string_view name);  // a name from the server or a table; false when there is no such scene
void BackScene(int lBackLevel);  // so many scenes back; 0, or further than the player has come: to the start scene
void GoMainScene();              // the home scene is always the first of the way
std::string getLastScene();      // the one below; "" when that is the home scene
inline bool in_scene(SceneName scene) { return gCurrentScene == std::string_view(scene); }
inline bool came_from(SceneName scene) { return getLastScene() == std::string_view(scene); }
void go_on(float time_elapsed);  // every frame: loads the next scene, and arrives there
void DrawLoadingBox();

inline List<std::string> gShowBoxArr;  // the last one is on top
void PushShowBox(std::string_view lFunc);
void CloseShowBox(std::string_view lFunc);
std::string CurShowBox();

}  // namespace LoadingBoxF
