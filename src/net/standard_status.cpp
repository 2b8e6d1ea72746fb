#include <algorithm>

#include "core/date.h"
#include "core/log.h"
#include "core/record.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/wallet.h"
#include "text/messages.h"

namespace {

// Modes of the message box
enum { one_button = 1, item_buttons = 3, back_to_start = 4, erase_all = 5 };
// Its item buttons: the game's page, and the store of each platform
enum { no_button = 0, community_page = 11, store_1 = 12, store_2 = 13, store_other = 14 };

struct Box {
  std::string_view status;
  TxtF::Key text;
  int mode;
  int button = no_button;
};
constexpr Box boxes[] = {
    {"B", "User_AccountBlock", item_buttons, community_page},
    {"D", "User_AccountLoginOtherDevice", back_to_start},
    {"U", "Sys_SystemError", back_to_start},
    {"P", "Sys_SystemError", back_to_start},
    {"S", "Sys_SystemError", back_to_start},
    {"NH1", "HorseName_Invalid_1", one_button},
    {"NH2", "HorseName_Invalid_2", one_button},
    {"NH3", "HorseName_Invalid_3", one_button},
    {"NH4", "HorseName_Invalid_4", one_button},
    {"NH5", "HorseName_Invalid_5", one_button},
    {"NH6", "HorseName_Invalid_6", one_button},
    {"NU1", "UserName_Invalid_1", one_button},
    {"NU2", "UserName_Invalid_2", one_button},
    {"NU3", "UserName_Invalid_3", one_button},
    {"NU4", "UserName_Invalid_4", one_button},
    {"NU5", "UserName_Invalid_5", one_button},
    {"NU6", "UserName_Invalid_6", one_button},
    {"NG1", "GroupName_Invalid_1", one_button},
    {"NG2", "GroupName_Invalid_2", one_button},
    {"NG3", "GroupName_Invalid_3", one_button},
    {"NG4", "GroupName_Invalid_4", one_button},
    {"NG5", "GroupName_Invalid_5", one_button},
    {"NG6", "GroupName_Invalid_6", one_button},
    {"R1", "Ranch_SystemError", back_to_start},
    {"R2", "Ranch_HorseNotFound", back_to_start},
    {"R3", "Ranch_HorseRetired", back_to_start},
    {"R4", "Ranch_HorseBid", back_to_start},
    {"R5", "Ranch_HorseToRace", back_to_start},
    {"R6", "Ranch_HorseCombine", back_to_start},
    {"H1", "Horse_SystemError", back_to_start},
    {"H2", "Horse_HorseNotFound", back_to_start},
    {"H3", "Horse_HorseRetired", back_to_start},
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

std::string clock_time(std::string_view date) { return PubF::Right(date, 8); }

void new_version(const Fields& fields) {
  MsgBoxF::gMsgbox_DownloadLink = fields.text(1);
  const int store = PubF::gDeviceType == 1 ? store_1 : PubF::gDeviceType == 2 ? store_2 : store_other;
  MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_UpgradeNewVerion", fields.text(0)), item_buttons, community_page, 0, store);
}

void maintenance(const Fields& fields) {
  const std::string end = clock_time(PubF::NowAddMin(fields.whole(1)));
  MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_ServerMaintenance", end), item_buttons, community_page);
}

void transfer_failed() {
  const std::string &start = NetProcessF::gServerBackupStartTime, &end = NetProcessF::gServerBackupEndTime;
  if (!start.empty() && !end.empty() && PubF::DateBetweenNow(start, end)) {
    NetProcessF::leave_in_doubt();
    const auto text = TxtF::getMsg("Sys_DataTransferError_Maintenance", clock_time(start), clock_time(end));
    return MsgBoxF::tell_of_trouble(text, item_buttons, community_page);
  }
  NetProcessF::offer_retry();
}

// After these the server takes no further request of this login, or the player is led back to the start scene.
bool ends_login(std::string_view status) {
  const auto box = std::ranges::find(boxes, status, &Box::status);
  return status == "V" || status == "T" || (box != std::end(boxes) && box->mode != one_button);
}

}  // namespace

void NetProcessF::CheckStandardError(std::string_view lError, std::string_view lData, bool lLoginScreen) {
  log_line("lError=" + std::string(lError));
  if (ends_login(lError)) drop_requests();
  const Fields fields(lData);
  if (lError == "V") return new_version(fields);
  if (lError == "T") return maintenance(fields);
  if (lError == "C") return transfer_failed();
  if (lLoginScreen && (lError == "U" || lError == "P" || lError == "S"))
    return MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_SystemError_Login"), erase_all);
  for (const auto& [status, balance, box] : shortages) {
    if (lError != status) continue;
    balance = fields.whole(0);
    return box();
  }
  const auto box = std::ranges::find(boxes, lError, &Box::status);
  if (box != std::end(boxes)) MsgBoxF::Start_MsgBox(TxtF::getMsg(box->text), box->mode, box->button);
}
