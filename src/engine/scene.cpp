/*
 * Keeps one scene live and swaps it at a single point. A request only copies a row into `next`.
 * Scenes::change later takes it out, tears the old scene down through end(), then runs the new
 * row's content, its component factory and start, in that order. The component's callbacks run
 * through guarded(), which hands an exception to report_fault under the scene's name and lets the
 * caller go on.
 */
#include "engine/scene.h"

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/fault.h"
#include "core/log.h"
#include "engine/gui/canvas.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/sound.h"
#include "engine/world/world.h"

namespace {

std::unique_ptr<Component> component;
std::string name;
std::optional<SceneRow> next;
float progress = 1;
std::vector<SceneRow> added;
std::vector<std::function<void()>> fitted;  // to the screen, by the scene that is shown

const SceneRow* find_row(std::string_view wanted) {
  // Added rows are searched first, so one of them hides a table row of the same name. A pointer
  // into `added` holds only until the next add_scene, which may move the rows.
  for (const auto table : {std::span<const SceneRow>(added), scenes})
    for (const SceneRow& row : table)
      if (row.name == wanted) return &row;
  return nullptr;
}

// What goes wrong in an operation of a screen ends that operation, not the game.
template <class Operation>
void guarded(const char* what, Operation operation) {
  try {
    operation();
  } catch (...) { report_fault(name + " " + what); }
}

void end() {
  if (component) guarded("end", [] { component->end(); });
  component.reset();
  fitted.clear();
  Sounds::end_scene();
  if (Canvas::on) Canvas::end_scene();  // first, for it draws, and the world then has the graphics let go of all
  World::clear();
  Pictures::end_scene();
}

}  // namespace

void add_scene(const SceneRow& row) { added.push_back(row); }
bool has_scene(std::string_view wanted) { return find_row(wanted) != nullptr; }

bool load_scene(std::string_view wanted) {
  const SceneRow* const row = find_row(wanted);
  if (!row) {
    log_line("There is no scene " + std::string(wanted));
    return false;
  }
  load_scene(*row);
  return true;
}

void load_scene(const SceneRow& row) {
  // A second request before the change replaces the first. The name is copied as a bare pointer,
  // so its text must live until Scenes::change has run.
  next = row;
  progress = 0;
}

float load_progress() { return progress; }
std::string_view shown_scene() { return name; }

void fit_to_screen(std::function<void()> place) {
  place();
  fitted.push_back(std::move(place));
}

bool Scenes::change() {
  if (!next) return false;
  // Emptied before any callback runs, so a load_scene from the old end or the new start waits for
  // the next change instead of being lost.
  const SceneRow row = *std::exchange(next, std::nullopt);
  end();
  // Only now, so that a fault in the old scene's end is reported under the old name.
  name = row.name;
  if (row.content) guarded("content", row.content);
  if (row.component) guarded("component", [&] { component = row.component(); });
  if (component) guarded("start", [] { component->start(); });
  // If start asked for another scene, progress stays 0 until that one has started.
  if (!next) progress = 1;
  return true;
}

void Scenes::update(float seconds) {
  for (const auto each : every_frame) guarded("every frame", [&] { each(seconds); });
  if (component) guarded("update", [] { component->update(); });
}

void Scenes::gui() {
  if (component) guarded("gui", [] { component->gui(); });
}
void Scenes::pause() {
  if (component) guarded("pause", [] { component->pause(); });
}
void Scenes::resize() {
  for (const auto& place : fitted) guarded("fitting", place);
  if (component) guarded("resize", [] { component->resize(); });
}
void Scenes::resume() {
  if (component) guarded("resume", [] { component->resume(); });
}

void Scenes::stop() {
  if (component) guarded("quit", [] { component->quit(); });
  end();
  next.reset();
  name.clear();
  progress = 1;
}
