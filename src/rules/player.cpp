#include "rules/player.h"

#include <algorithm>

#include "core/date.h"
#include "core/number.h"
#include "core/text.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/wallet.h"

namespace PubF {
namespace {

// Weeks since the calendar began. Before it begins, its first year stands at its end.
std::int64_t full_weeks() {
  const auto week = to_int<std::int64_t>(gNoofWeek);
  return week < 1 ? 47 : week - 1;
}

}  // namespace

// No screen shows the mails to a group.
std::int64_t unread_mails() {
  constexpr int group_mail = 3, was_read = 1;
  std::int64_t unread = std::int64_t{gNewMail} + gNewUserMail;
  for (int row = 1; row < MailF::gMAS.size(); ++row)
    unread += MailF::gMASType[row] != group_mail && MailF::gMASStatus[row] != was_read;
  return unread;
}

// With every race that starts one point comes back.
std::int64_t getCurActionPoint() {
  if (gActionCount == 0 || gActionRacNo == 0) return gMaxActionPoint;
  // The count comes from a reply. Further off than this, the points are all there or all spent anyway.
  constexpr std::int64_t far = std::int64_t{1} << 40;
  const std::int64_t counts =
      std::clamp(gActionCount, RaceF::gRAICount - far, RaceF::gRAICount + far) - RaceF::gRAICount;
  const std::int64_t missing = counts * RaceF::gNoofRaceList + gActionRacNo - RaceF::gRAIRacNo;
  return std::clamp<std::int64_t>(gMaxActionPoint - missing, 0, std::max(gMaxActionPoint, 0));
}

bool CheckNewUser() { return gURG_Horse + gURG_RanchHorse + gUserNoofRace == 0; }

bool CheckRegionOpenRanch(int lTempRegion) { return gUserRegionList.find(CStr(lTempRegion)) != std::string::npos; }

std::int64_t getUserYear() { return full_weeks() / 48 + 1; }
std::int64_t getUserMonth() { return full_weeks() % 48 / 4 + 1; }
std::int64_t getUserWeek() { return full_weeks() % 4 + 1; }

}  // namespace PubF

bool BuyHorseF::sale_is_on() {
  const std::string now = PubF::DateToStr(device_now());
  return now >= gBHEStartDate && now <= gBHEEndDate;
}
