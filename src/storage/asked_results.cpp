/*
 * Keeps each player's list as one text under one key; every change reads the whole list, alters it
 * and writes it back.
 */
#include "storage/asked_results.h"

#include <algorithm>

#include "core/text.h"
#include "state/identity.h"
#include "storage/save_data.h"

namespace {

std::string key() { return PubF::CStr(PubF::gUserID) + "/A"; }

void save(const std::vector<AskedResult>& all) {
  Record record;
  for (const AskedResult& one : all) record.add(one.horse).add(one.count).add(one.race);
  all.empty() ? SaveDataF::DeleteKey(key()) : SaveDataF::SaveKey(key(), record.text());
  // When the write fails, the flag keeps the need to save on record.
  if (!SaveDataF::DataSave()) SaveDataF::gNeedSaveData = true;
}

}  // namespace

namespace SaveDataF {

std::vector<AskedResult> asked_results() {
  std::vector<AskedResult> all;
  // Three fields make one entry, in the order in which save() adds them.
  for (Fields fields(getKey(key())); !fields.ended();) {
    AskedResult& one = all.emplace_back();
    one.horse = fields.whole();
    one.count = fields.whole();
    one.race = fields.whole();
  }
  return all;
}

bool note_asked(const AskedResult& result) {
  std::vector<AskedResult> all = asked_results();
  // A known result is not added again, so nothing is written.
  if (std::ranges::find(all, result) != all.end()) return true;
  all.push_back(result);
  save(all);
  return false;
}

void forget_asked(const AskedResult& result) {
  std::vector<AskedResult> all = asked_results();
  // Without a match the stored text stays untouched.
  if (std::erase(all, result) > 0) save(all);
}

}  // namespace SaveDataF
