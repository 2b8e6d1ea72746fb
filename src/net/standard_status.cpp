#include <algorithm>

#include "core/date.h"
#include "core/log.h"
#include "core/record.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "state/box_kinds.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/wallet.h"
#include "text/messages.h"

namespace {

struct Box {
  std::string_view status;
  TxtF::Key text;
  int mode;
  int button = 0;
};
constexpr Box boxes[] = {
    {"B", "User_AccountBlock", BoxMode::items, ItemType::community_page},
    {"D", "User_AccountLoginOtherDevice", BoxMode::back_to_start},
    {"U", "Sys_SystemError", BoxMode::back_to_start},
    {"P", "Sys_SystemError", BoxMode::back_to_start},
    {"S", "Sys_SystemError", BoxMode::back_to_start},
    {"NH1", "HorseName_Invalid_1", BoxMode::notice},
    {"NH2", "HorseName_Invalid_2", BoxMode::notice},
    {"NH3", "HorseName_Invalid_3", BoxMode::notice},
    {"NH4", "HorseName_Invalid_4", BoxMode::notice},
    {"NH5", "HorseName_Invalid_5", BoxMode::notice},
    {"NH6", "HorseName_Invalid_6", BoxMode::notice},
    {"NU1", "UserName_Invalid_1", BoxMode::notice},
    {"NU2", "UserName_Invalid_2", BoxMode::notice},
    {"NU3", "UserName_Invalid_3", BoxMode::notice},
    {"NU4", "UserName_Invalid_4", BoxMode::notice},
    {"NU5", "UserName_Invalid_5", BoxMode::notice},
    {"NU6", "UserName_Invalid_6", BoxMode::notice},
    {"NG1", "GroupName_Invalid_1", BoxMode::notice},
    {"NG2", "GroupName_Invalid_2", BoxMode::notice},
    {"NG3", "GroupName_Invalid_3", BoxMode::notice},
    {"NG4", "GroupName_Invalid_4", BoxMode::notice},
    {"NG5", "GroupName_Invalid_5", BoxMode::notice},
    {"NG6", "GroupName_Invalid_6", BoxMode::notice},
    {"R1", "Ranch_SystemError", BoxMode::back_to_start},
    {"R2", "Ranch_HorseNotFound", BoxMode::back_to_start},
    {"R3", "Ranch_HorseRetired", BoxMode::back_to_start},
    {"R4", "Ranch_HorseBid", BoxMode::back_to_start},
    {"R5", "Ranch_HorseToRace", BoxMode::back_to_start},
    {"R6", "Ranch_HorseCombine", BoxMode::back_to_start},
    {"H1", "Horse_SystemError", BoxMode::back_to_start},
    {"H2", "Horse_HorseNotFound", BoxMode::back_to_start},
    {"H3", "Horse_HorseRetired", BoxMode::back_to_start},
};

struct Shortage {
  std::string_view status;
  std::int64_t& balance;
  void (*box)();
};
const Shortage shortages[] = {
    {"NG", PubF::gGold, MsgBoxF::NoGold},
    {"NC", PubF::gCredits, MsgBoxF::NoCredits},
    {"ND", PubF::gCoin, MsgBoxF::NoCoin},
};

// The notices tell times of day in the server's zone, and name it.
std::string server_clock(std::string_view date) {
  return date.empty() ? "" : PubF::Right(PubF::DateToStr(PubF::ClientToServerDate(date)), 8);
}

void new_version(const Fields& fields) {
  MsgBoxF::gMsgbox_DownloadLink = fields.text(1);
  const int store = PubF::gDeviceType == 1   ? ItemType::download_1
                    : PubF::gDeviceType == 2 ? ItemType::download_2
                                             : ItemType::download_3;
  MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_UpgradeNewVerion", fields.text(0)), BoxMode::items,
                           ItemType::community_page, store);
}

void maintenance(const Fields& fields) {
  const std::string end = server_clock(PubF::NowAddMin(fields.whole(1)));
  MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_ServerMaintenance", end), BoxMode::items, ItemType::community_page);
}

void transfer_failed() {
  const std::string &start = NetProcessF::gServerBackupStartTime, &end = NetProcessF::gServerBackupEndTime;
  if (!start.empty() && !end.empty() && PubF::DateBetweenNow(start, end)) {
    NetProcessF::leave_in_doubt();
    const auto text = TxtF::getMsg("Sys_DataTransferError_Maintenance", server_clock(start), server_clock(end));
    return MsgBoxF::tell_of_trouble(text, BoxMode::items, ItemType::community_page);
  }
  NetProcessF::offer_retry();
}

// After these the server takes no further request of this login, or the player is led back to the start scene.
bool ends_login(std::string_view status) {
  const auto box = std::ranges::find(boxes, status, &Box::status);
  return status == "V" || status == "T" || (box != std::end(boxes) && box->mode != BoxMode::notice);
}

}  // namespace

void NetProcessF::tell_standard_error(std::string_view lError, std::string_view lData, bool lLoginScreen) {
  log_line("lError=" + std::string(lError));
  if (ends_login(lError)) drop_requests();
  const Fields fields(lData);
  if (lError == "V") return new_version(fields);
  if (lError == "T") return maintenance(fields);
  if (lError == "C") return transfer_failed();
  if (lLoginScreen && (lError == "U" || lError == "P" || lError == "S"))
    return MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_SystemError_Login"), BoxMode::erase_all);
  for (const auto& [status, balance, box] : shortages) {
    if (lError != status) continue;
    balance = fields.whole(0);
    return box();
  }
  const auto box = std::ranges::find(boxes, lError, &Box::status);
  if (box == std::end(boxes)) return show_message("Sys_Refused");
  if (box->mode == BoxMode::notice) return MsgBoxF::Start_MsgBox(TxtF::getMsg(box->text), box->mode);  // of a name
  MsgBoxF::tell_of_trouble(TxtF::getMsg(box->text), box->mode, box->button);
}
