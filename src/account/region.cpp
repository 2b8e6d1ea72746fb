#include "account/region.h"

#include "core/date.h"
#include "core/log.h"
#include "net/fields.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/connection.h"
#include "state/rankings.h"
#include "state/wallet.h"

using PubF::CStr;

void NetProcessF::FillServers(Fields& reply) {
  read_into(reply, gServerIP, gServerCurPort, gPaymentStartPort, gPaymentEndPort, gRecordIP, gRecordCurPort,
            gGroupCurPort, gOtherCurPort, gRaceCurPort, gBuyHorseCurPort, gTrainingCurPort, gRanchCurPort, gMSGIP,
            gMSGCurPort, unused, unused);
  gSubServerIP = gServerIP;
  gServerBackupStartTime = PubF::NowAddMin(reply.whole());
  gServerBackupEndTime = PubF::NowAddMin(reply.whole());
  log_line("gRecordIP=" + gRecordIP);
  log_line("gServerCurPort=" + CStr(gServerCurPort));
}

void NetProcessF::FillUserRegionInfo(Fields& reply) {
  using namespace PubF;
  const bool has_standing = reply.text() == "Y";
  ChatF::gUserRoomNo = reply.num();
  log_line(has_standing ? "Have User Region Info" : "NOT User Region Info");
  Fields nothing("");
  Fields& r = has_standing ? reply : nothing;
  const auto date = [&] {  // from the seconds until then
    const std::int64_t seconds = r.whole();
    return has_standing ? DateToStr(NowAddSec(seconds)) : "";
  };

  read_into(r, gURG_Horse, gURG_MaxHorse, gURG_RanchHorse, gURG_MaxRanchHorse, gURG_NewHorse);
  read_into(r, gURG_RaceCount, gURG_CurRecord, gURG_CurPoint);
  read_into(r, gURG_NoofRace, gURG_INT, gURG_G1, gURG_G2, gURG_G3);
  read_into(r, gURG_First, gURG_Second, gURG_Third, gURG_Fourth, gURG_Lost);
  read_into(r, gURG_SpecialList, gURG_FullWin, gURG_NoofFullWin, gURG_NoofBuyHorse);
  read_into(r, gURG_NoofTopTrainer, gURG_NoofTopHorse, gURG_NoofRacingResult, gURG_NoofBettingResult);
  read_into(r, gURG_ShowWeatherCount, gURG_BuyHorseTime, gURG_BuyHorseSpecOffer);
  gAdvBuyHorseDate = date();
  gPackageAdv = date();
  read_into(r, gPackageOneTime);
  gPackageDay = date();
  gPackageWeek = date();
  read_into(r, gURG_NoofPackage, gUserRegionRank, gURG_NoofHorseKing, HorseListF::gHorseKingRegisterCoin);
  gURG_Fresh = gRegionRank_Fresh = true;
  gURG_Fresh.ends_with(gPackageAdv);  // the free package is there again
  if (!has_standing) return;
  log_line("PubF.gURG_ShowWeatherCount=" + CStr(gURG_ShowWeatherCount));
  log_line("PubF.gURG_NoofPackage=" + CStr(gURG_NoofPackage));
  log_line("PubF.gUserRegionRank=" + CStr(gUserRegionRank));
}
