#include "ui/dialogs/name_checks.h"

#include "core/checks.h"
#include "core/log.h"
#include "core/text.h"
#include "net/hooks.h"
#include "state/identity.h"
#include "state/limits.h"
#include "state/views.h"
#include "text/messages.h"

namespace MsgBoxF {
namespace {

bool check(bool valid, TxtF::Key fault) {
  if (!valid) Start_MsgBox(TxtF::getMsg(fault), BoxMode::notice);
  return valid;
}

struct NameRule {
  TxtF::Key none, forbidden_sign, latin_length, chinese_length, japanese_length, latin_only;
  Limit::Range chinese;
};

// Hong Kong and Japan have their own letters too; everywhere else a name is Latin.
bool check_name(std::string_view name, int region, const NameRule& rule) {
  constexpr int hong_kong = 1, japan = 3;
  const int length = PubF::Len(name);
  if (name.empty()) return check(false, rule.none);
  if (!PubF::CheckInvalidChar(name)) return check(false, rule.forbidden_sign);
  if (PubF::CheckisEnglish(name))
    return check(Limit::latin_name.holds(length),
                 region == hong_kong || region == japan ? rule.latin_length : rule.latin_only);
  if (region == hong_kong) return check(rule.chinese.holds(length), rule.chinese_length);
  if (region == japan) return check(Limit::japanese_name.holds(length), rule.japanese_length);
  return check(false, rule.latin_only);
}

}  // namespace

bool CheckUserIDValid(std::string_view lUserID) {
  return check(PubF::Len(lUserID) == 9 && PubF::CheckMemberID(lUserID), "User_IDError");
}
bool CheckPWDValid(std::string_view lPWD) { return check(PubF::CheckPassword(lPWD), "User_InputPasswordError"); }
bool CheckMailValid(std::string_view lMail) { return check(PubF::CheckInvalidChar(lMail), "InputCode_Invalid"); }

bool CheckUserNameValid(std::string_view lUserName) {
  log_line("PubF.gUserRegion=" + PubF::CStr(PubF::gUserRegion));
  log_line("PubF.gSendRegion=" + PubF::CStr(PubF::gSendRegion));
  const int region = PubF::gUserRegion == 0 ? MapF::gSelectRegion : PubF::gUserRegion;  // 0 before the first login
  return check_name(lUserName, region,
                    {"UserName_Invalid_1", "UserName_Invalid_2", "UserName_Invalid_3", "UserName_Invalid_4",
                     "UserName_Invalid_5", "UserName_Invalid_6", Limit::chinese_name});
}
bool CheckHorseNameValid(std::string_view lHorseName) {
  return check_name(lHorseName, PubF::gUserRegion,
                    {"HorseName_Invalid_1", "HorseName_Invalid_2", "HorseName_Invalid_3", "HorseName_Invalid_4",
                     "HorseName_Invalid_5", "HorseName_Invalid_6", Limit::chinese_horse_name});
}
bool CheckGroupNameValid(std::string_view lGroupName) {
  return check_name(lGroupName, PubF::gUserRegion,
                    {"GroupName_Invalid_1", "GroupName_Invalid_2", "GroupName_Invalid_3", "GroupName_Invalid_4",
                     "GroupName_Invalid_5", "GroupName_Invalid_6", Limit::chinese_name});
}

}  // namespace MsgBoxF
