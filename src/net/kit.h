// All that a file of requests needs. The whole of a request that fetches a list:
//
//   const FieldTable ranch_fields{gRanchID, decoded(gRanchName), within(gRanchGrade, 0, 7)};
//
//   void NetProcessF::RanchList(Body& b) { b.head().account().page(gRanchListLastNo); }
//
//   void NetProcessF::Result_RanchList(Reply& r) {
//     const int count = r.count();
//     read_into(r, gRanchListLastNo);
//     ranch_fields.append(r, count, gRanch);
//     if (ask_next_page(gRanchListLastNo)) return;
//     LoadingBoxF::GoScene("Ranch");
//   }
//
//   void NetProcessF::Refused_RanchList(Reply& r) { explain(r, {{1, "Ranch_SystemError"}}); }
#pragma once
#include "net/fields.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "net/request.h"
