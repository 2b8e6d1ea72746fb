// Who plays, on what device, and the settings that are kept between runs.
#pragma once
#include <cstdint>
#include <string>

#include "core/date.h"
#include "core/lifetime.h"
#include "state/language.h"

namespace PubF {
inline std::int64_t& gUserID = of_login;  // 0 before the first login
}

namespace PubF::inline of_run {

inline std::string gPWD;        // password or login token; never logged or shown
inline std::string gLoginCode;  // goes with every request of this login; never logged
inline std::string gUserName;
inline std::string gGirlName;    // the secretary's
inline int gSendRegion = 0;      // region that the login asks for
inline int gNewUser = 0;         // tutorial stage; 0 when it is finished
inline int gIOSFuncDisable = 0;  // screens hide their help, news and social buttons

inline std::string gDevice, gDeviceLang, gDeviceID;
inline int gDeviceType = 0;
inline bool gFirstLoad = true;         // the platform has not been set up yet in this run
inline bool gNewSave = true;           // the file store is in use, not the platform's
inline bool gDeleteOldRecord = false;  // this run has deleted the old race records of the device

// Settings
inline int gLang = 0;                  // a Language; 0, none chosen yet, reads as English
inline std::string gLangStr = "_Eng";  // ending of pictures that hold text
inline int gDisplayLevel = 2;          // graphics: 1 low, 2 standard, 3 high
inline int gWeightDisplay = 1;         // 1 pounds, 2 kilograms
inline int gStopTrainingHints = 0;
inline std::string gUserNewsHint;
inline std::string gMsgUpdateTime;  // date of the last mail list
inline int gGirlNo = 1, gMaxGirlNo = 2;
inline std::int64_t gGirlPoint = 0;                     // progress to the next secretary, in percent
inline int gUserRegion = 1;                             // 1 to 6
inline int gUserTrainerRegion = 0, gUserTrainerNo = 0;  // the portrait

// Racing silks
inline int gBodyStyle = 0, gBodyColour0 = 0, gBodyColour1 = 0, gBodyColour2 = 0;
inline int gSleeveStyle = 0, gSleeveColour0 = 0, gSleeveColour1 = 0, gSleeveColour2 = 0;
inline int gCapStyle = 0, gCapColour0 = 0, gCapColour1 = 0, gCapColour2 = 0;

inline Time gRestartTime{};          // the server's next restart, by the device's clock
inline std::string gLastUpdateDate;  // nothing reads it
inline int gUserSetPassword = 0, gUserEventLevel = 0, gUserChampLevel = 0;

}  // namespace PubF::inline of_run
