#include "storage/save_data.h"

#include "core/log.h"
#include "core/random.h"
#include "core/scrambler.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "state/identity.h"
#include "state/sound.h"
#include "storage/file_store.h"

namespace {

constexpr std::string_view settings = "QVAData";

FileStore& file_store() {
  const auto& folder = Device::data_folder();
  static FileStore store(folder.empty() ? "" : folder + "/saved_data");
  return store;
}

}  // namespace

namespace SaveDataF {

Fields load_settings() {
  PubF::gNewSave = true;
  auto record = getKey(settings);
  if (record.empty()) {
    record = PubF::DecodeStr(Preferences::get(settings));
    PubF::gNewSave = record.empty();
  }
  log_line("gNewSave=" + PubF::CStr(PubF::gNewSave));
  return Fields(record);
}

void SaveSetting() {
  SaveKey(settings, Record()
                        .add(PubF::gLang)
                        .add(PubF::RndShortStrNo())
                        .add(PubF::gDisplayLevel)
                        .add(SoundF::gBGMusic)
                        .add(SoundF::gSoundOpen)
                        .add(PubF::RndShortStrNo())
                        .add(PubF::gUserID)
                        .add("")
                        .add(PubF::gPWD)
                        .add(PubF::gGirlNo)
                        .add(PubF::gUserRegion)
                        .add("")
                        .add(PubF::gMsgUpdateTime)
                        .add(PubF::gUserNewsHint)
                        .add(PubF::gStopTrainingHints)
                        .add(PubF::gWeightDisplay)
                        .add(PubF::gUserTrainerRegion)
                        .add(PubF::gUserTrainerNo)
                        .text());
}

std::string getKey(std::string_view lKey) { return PubF::DecodeStr(get_plain(lKey)); }
void SaveKey(std::string_view lKey, std::string_view lStr) { save_plain(lKey, PubF::EncodeStr(lStr)); }

std::string get_plain(std::string_view key) { return PubF::gNewSave ? file_store().get(key) : Preferences::get(key); }

void save_plain(std::string_view key, std::string_view text) {
  PubF::gNewSave ? file_store().set(key, text) : Preferences::set(key, text);
}

bool HasKey(std::string_view lKey) { return PubF::gNewSave ? file_store().has(lKey) : Preferences::has(lKey); }

std::vector<std::string> keys() { return PubF::gNewSave ? file_store().keys() : Preferences::keys(); }

void DeleteKey(std::string_view lKey) { PubF::gNewSave ? file_store().remove(lKey) : Preferences::remove(lKey); }

void DeleteAll() {
  const std::string paid = get_plain(purchases);
  file_store().remove_all();
  if (!paid.empty()) file_store().set(purchases, paid);
  file_store().save();
  Preferences::remove_all();
  Preferences::save();
}

bool DataSave() { return PubF::gNewSave ? file_store().save() : Preferences::save(); }

}  // namespace SaveDataF
