#include "ui/base/loading.h"

#include "core/log.h"
#include "engine/scene.h"
#include "ui/base/draw.h"
#include "ui/base/motion.h"
#include "ui/base/textures.h"

namespace LoadingBoxF {
namespace {

constexpr std::string_view start_scene = "LoginScr", home_scene = "MainScr";

void go_to(std::string_view scene) {
  gLoadingScene = scene;
  gShowLoadingBox = true;
}

void arrive() {
  gCurLoadingScene = gLoadingScene = "";
  gShowLoadingBox = false;
  gDelate1SecInterval = scene_delay;
}

void begin_loading() {
  gCurLoadingScene = gLoadingScene;
  if (load_scene(gLoadingScene)) return;
  // Without that scene the player starts anew, and without a start he stays.
  gLoadingScene == start_scene ? arrive() : BackScene(0);
}

}  // namespace

void GoScene(SceneName lScene) { go_to_scene_named(lScene); }

bool go_to_scene_named(std::string_view name) {
  if (!has_scene(name)) {
    log_line("There is no scene " + std::string(name));
    return false;
  }
  gLoadingSceneArr.push_back(std::string(name));
  go_to(name);
  return true;
}

void BackScene(int lBackLevel) {
  if (lBackLevel == 0 || lBackLevel >= gLoadingSceneArr.size()) {
    gLoadingSceneArr.clear();
    return go_to(start_scene);
  }
  gLoadingSceneArr.resize(gLoadingSceneArr.size() - lBackLevel);
  go_to(gLoadingSceneArr[gLoadingSceneArr.size() - 1]);
}

void GoMainScene() {
  gLoadingSceneArr = {std::string(home_scene)};
  gLoadingScene = home_scene;
}

std::string getLastScene() {
  const int scenes = gLoadingSceneArr.size();
  return scenes < 3 ? "" : gLoadingSceneArr[scenes - 2];
}

void DrawLoadingBox() {
  if (!gShowLoadingBox) return;
  DrawF::Draw_Dark_BG();
  DrawF::DrawSimpleTexture(PubF::Texloading[picture_now(5, 150)], 530, 230);
}

void go_on(float time_elapsed) {
  if (!gShowLoadingBox) return;
  if (gDelate1SecInterval > 0) gDelate1SecInterval -= time_elapsed;
  if (gDelate1SecInterval > 0) return;
  if (gLoadingScene != gCurLoadingScene) {
    begin_loading();
  } else if (load_progress() >= 1) {
    gCurrentScene = gLoadingScene;
    arrive();
  }
}

void PushShowBox(std::string_view lFunc) { gShowBoxArr.push_back(std::string(lFunc)); }

void CloseShowBox(std::string_view lFunc) {
  List<std::string> others;
  for (const std::string& name : gShowBoxArr)
    if (name != lFunc) others.push_back(name);
  gShowBoxArr = others;
}

std::string CurShowBox() { return gShowBoxArr.empty() ? "" : gShowBoxArr[gShowBoxArr.size() - 1]; }

}  // namespace LoadingBoxF
