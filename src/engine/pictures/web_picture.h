// A picture fetched over http or https in the background. Size and time are limited; what cannot be decoded has failed.
#pragma once
#include <memory>
#include <string_view>

#include "engine/pictures/resources.h"

class WebPicture {
 public:
  WebPicture() = default;
  explicit WebPicture(std::string_view address);
  enum State { idle, loading, ready, failed };
  State state() const;
  Texture take();  // the picture, once it is ready; the caller releases it

 private:
  struct Fetch;
  std::shared_ptr<Fetch> fetch_;
};

namespace WebPictures {
void stop();  // ends all fetches
}
