#include "ui/popup.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "state/connection.h"
#include "ui/base/loading.h"
#include "ui/base/safely.h"
#include "ui/dialogs/modal_box.h"

namespace {

std::map<const PopupRow*, std::unique_ptr<Popup>>& alive() {
  static std::map<const PopupRow*, std::unique_ptr<Popup>> objects;  // goes before the pictures that they hold
  return objects;
}

bool is_open(const PopupRow& row) { return row.shown || (row.also_while && row.also_while()); }

bool shows(const PopupRow& row) { return is_open(row) && (!row.only_in || LoadingBoxF::in_scene(*row.only_in)); }

}  // namespace

void Popup::close() { row_->closing = true; }

bool Popup::on_top() const {
  return !NetProcessF::gNetProcessStart && !LoadingBoxF::gShowLoadingBox && !MsgBoxF::CheckShowBox() &&
         LoadingBoxF::CurShowBox() == row_->name;
}

void open_popup(bool& shown) {
  const auto row = std::ranges::find(popups, &shown, [](const PopupRow& each) { return &each.shown; });
  if (row == popups.end()) throw std::invalid_argument("no popup has this flag");
  row->shown = true;
  row->closing = false;
  Touch::end();
  LoadingBoxF::PushShowBox(row->name);
}

bool OpenPopups::any() { return std::ranges::any_of(popups, shows); }

Popup* OpenPopups::object_of(const PopupRow& row) {
  std::unique_ptr<Popup>& popup = alive()[&row];
  if (!popup && (popup = row.make())) {
    popup->row_ = &row;
    popup->Init();
  }
  return popup.get();
}

// One that has failed would hold the touch for ever.
bool OpenPopups::run(const PopupRow& row, void (*step)(Popup&)) {
  return safely(row.name, [&] {
    if (Popup* const popup = object_of(row)) step(*popup);
  });
}

void OpenPopups::update() {
  for (const PopupRow& row : popups)
    if (shows(row) && !row.closing && !run(row, [](Popup& popup) { popup.Update(); })) drop(row);
}

void OpenPopups::draw() {
  for (const PopupRow& row : popups) {
    if (is_open(row) ? row.closing : alive().contains(&row)) drop(row);
    if (!shows(row)) continue;
    cover_buttons();
    if (!run(row, [](Popup& popup) { popup.Draw_Main(); })) {
      drop(row);
      continue;
    }
    if (LoadingBoxF::CurShowBox() == row.name) Touch::name_front();
    Popup* const popup = object_of(row);
    if (popup && popup->on_top() && !row.closing) popup->take_touch();
    if (!popup || row.closing) drop(row);
  }
}

void OpenPopups::drop(const PopupRow& row) {
  row.shown = row.closing = false;
  Touch::end();
  LoadingBoxF::CloseShowBox(row.name);
  const auto gone = alive().extract(&row);
  if (gone && gone.mapped()) gone.mapped()->drop_questions();
}

void OpenPopups::drop_all() {
  for (const PopupRow& row : popups) drop(row);
}
