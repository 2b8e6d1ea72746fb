// The service that tells the game's makers how far new players come. Screens call FlurryF, see
// ui/base/hooks/services.h.
#pragma once
#include <string>
#include <string_view>
#include <vector>

class Analytics {
 public:
  virtual ~Analytics() = default;
  virtual void start(std::string_view version, std::string_view key) = 0;
  virtual void set_user(std::string_view id) = 0;
  virtual std::string log_event(std::string_view name) = 0;  // says what has become of it
};

// Keeps everything to itself.
class AnalyticsRecorder final : public Analytics {
 public:
  void start(std::string_view version, std::string_view) override { version_ = version; }
  void set_user(std::string_view id) override { user = id; }
  std::string log_event(std::string_view name) override {
    events.emplace_back(name);
    return version_.empty() ? "not started" : "recorded";
  }
  std::string user;
  std::vector<std::string> events;

 private:
  std::string version_;
};

extern AnalyticsRecorder recorded_analytics;
extern Analytics* analytics;  // the recorder, until a build has a service
