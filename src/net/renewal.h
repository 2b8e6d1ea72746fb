// What a page shows is renewed while it stays open: beyond the end of a season, an event or an offer as well.
//
//   void Update() override {
//     if (on_top()) renew(gEvents_Fresh, "U09");
//   }
#pragma once
#include "core/fresh.h"
#include "net/code.h"

// Sends a quiet request unless `shown` is good or the last one failed a short while ago, and tells whether it has.
bool renew(const Fresh& shown, RequestCode code);
