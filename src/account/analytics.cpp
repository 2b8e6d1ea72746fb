#include "account/analytics.h"

#include "core/log.h"
#include "core/text.h"
#include "state/build.h"
#include "state/deployment.h"
#include "ui/base/hooks/services.h"

AnalyticsRecorder recorded_analytics;
constinit Analytics* analytics = &recorded_analytics;

void FlurryF::Flurry_Init() { analytics->start(PubF::gVersion, Deployment::analytics_key); }
void FlurryF::Flurry_setUserID(std::int64_t lUserID) { analytics->set_user(PubF::CStr(lUserID)); }
void FlurryF::Flurry_logEvent(std::string_view lEvents) {
  log_line("Event " + std::string(lEvents) + ": " + analytics->log_event(lEvents));
}
