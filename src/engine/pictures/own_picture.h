// A picture that the program has made. Whoever shows it holds it here: it is freed when it is replaced or not needed.
#pragma once
#include <utility>

#include "engine/pictures/resources.h"

class OwnPicture {
 public:
  OwnPicture() = default;
  explicit OwnPicture(Texture picture) : picture_(picture) {}
  OwnPicture(OwnPicture&& other) noexcept : picture_(std::exchange(other.picture_, {})) {}
  OwnPicture& operator=(OwnPicture&& other) noexcept {
    std::swap(picture_, other.picture_);
    if (this != &other) release_picture(other.picture_);
    return *this;
  }
  ~OwnPicture() { release_picture(picture_); }

  operator Texture() const { return picture_; }
  explicit operator bool() const { return bool(picture_); }

 private:
  Texture picture_;
};
