// The game servers as the login told them, and the request that is pending or on its way.
#pragma once
#include <string>

#include "core/rows.h"

namespace LangF::inline of_run {

// The login host answers on any port from the first to the last.
inline std::string gSysIPAddress = "127.0.0.1";
inline int gDefaultStartPort = 6000, gDefaultEndPort = 6009;

}  // namespace LangF::inline of_run

namespace NetProcessF {

// The queue of requests, which only the pump changes (net/pump.h). A screen that polls waits until none is pending.
extern const bool& gNetProcessStart;     // a request is pending, and not a quiet one
extern const std::string& gConnectType;  // the code of the running request, else of the next one, else ""
extern const bool& gConnectRetry;        // the player is being asked whether to send a lost request again
extern const bool& gNetTakesLong;        // it has waited longer than gNetDispalyBoxTime: the wait box shows

}  // namespace NetProcessF

namespace NetProcessF::inline of_run {

inline std::string gServerIP, gSubServerIP, gRecordIP, gMSGIP;
inline int gServerCurPort = 0, gRecordCurPort = 0, gGroupCurPort = 0, gOtherCurPort = 0, gRaceCurPort = 0,
           gBuyHorseCurPort = 0, gTrainingCurPort = 0, gRanchCurPort = 0, gMSGCurPort = 0;
inline int gPaymentStartPort = 0, gPaymentEndPort = 0;  // each payment draws a port between them
inline int gPaymentCurPort = 0;
inline int gUSR_ServerLocal = 1;  // which of the record servers below
inline Rows gServerLocal;
inline Column<int> gServerLocal_Region{gServerLocal};
inline Column<std::string> gServerLocal_IP{gServerLocal};
inline std::string gServerBackupStartTime, gServerBackupEndTime;  // "" when no backup is announced

inline bool logs_in_anew = false;  // the start scene does so without a tap: a request has ended in doubt

inline int gNetStartWaitTime = 20;    // ms before the next request goes out; 20 again after it
inline int gNetDispalyBoxTime = 150;  // ms before the wait box shows; 150 again after the request
inline float gConnectInterval = 0;    // ms since the last reply

inline bool asks_next_page = false;  // the request that is being written goes on with a list

// The request on its way; "" after its reply. The server sends the key back.
inline std::string gConnectCheckKey, gConnectTime;

// Requests that change something carry a transaction number. A resend keeps it, so that nothing is done twice.
inline int gTranNo = 0;  // 1 to 998

}  // namespace NetProcessF::inline of_run
