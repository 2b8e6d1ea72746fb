// What the game keeps on the device: named texts in one of two stores, and the player's settings among them.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "core/record.h"

namespace SaveDataF::inline of_run {
inline bool gNeedSaveData = false;       // something has changed that the next quiet moment shall write
inline float gNeedSaveDataInterval = 0;  // ms towards that moment
}  // namespace SaveDataF::inline of_run

namespace SaveDataF {

Fields load_settings();  // chooses the store, and gives the settings; no fields for a new player
void SaveSetting();

// Most texts are kept scrambled. A damaged one reads as a missing one: "".
std::string getKey(std::string_view lKey);
void SaveKey(std::string_view lKey, std::string_view lStr);
std::string get_plain(std::string_view key);
void save_plain(std::string_view key, std::string_view text);
bool HasKey(std::string_view lKey);
std::vector<std::string> keys();
void DeleteKey(std::string_view lKey);

inline constexpr std::string_view purchases = "IPPA";  // see storage/purchase.h
void DeleteAll();                                      // in both stores, at once; but what has been paid for stays
bool DataSave();                                       // writes now; false when it could not

}  // namespace SaveDataF
