#include "services/profile_pictures.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <deque>
#include <map>
#include <string_view>
#include <utility>

#include "core/log.h"
#include "engine/pictures/own_picture.h"
#include "engine/pictures/web_picture.h"
#include "state/deployment.h"
#include "ui/base/hooks/services.h"
#include "ui/base/textures.h"

namespace FacebookF {
namespace {

constexpr std::size_t most_pictures = 500, longest_id = 64;
constexpr int smallest_side = 30, largest_side = 128;  // pixels

struct Profile {
  bool queued = true;
  Download download;  // while it is on its way
  OwnPicture picture;
};
struct Cache {
  std::map<std::string, Profile, std::less<>> by_id;
  std::deque<std::string> oldest_first;
};
Cache& cache() {
  static Cache kept;  // goes before the pictures that it holds
  return kept;
}
bool gFB_StartGetPic = false;  // some are queued or on their way

// An id comes from the server and becomes part of an address: it must not be able to lead elsewhere.
bool is_plain(std::string_view id) {
  const auto is_allowed = [](char c) {
    return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_' || c == '-';
  };
  return !id.empty() && id.size() <= longest_id && std::ranges::all_of(id, is_allowed);
}

const Profile& AddFacebookIDToList(std::string_view lFBID) {
  auto& [by_id, oldest_first] = cache();
  if (const auto known = by_id.find(lFBID); known != by_id.end()) return known->second;
  if (by_id.size() == most_pictures) {
    by_id.erase(oldest_first.front());
    oldest_first.pop_front();
  }
  gFB_StartGetPic = true;
  return by_id[oldest_first.emplace_back(lFBID)];
}

OwnPicture picture_of(const std::string& id, const Pixels& pixels) {
  if (pixels.width < smallest_side || pixels.height < smallest_side) return {};
  const int width = std::min(pixels.width, largest_side), height = std::min(pixels.height, largest_side);
  const bool fits = width == pixels.width && height == pixels.height;
  return OwnPicture(make_picture("profile " + id, fits ? pixels : resize(pixels, width, height)));
}

void fetch(const std::string& id, Profile& profile) {
  if (std::exchange(profile.queued, false)) {
    profile.download = download_picture(id + "/picture");
    log_line("gFB_GetPicStatus[x]=2");
  } else if (const std::optional<Pixels> pixels = profile.download()) {
    profile.picture = picture_of(id, *pixels);
    profile.download = nullptr;
    log_line(pixels->rgba.empty() ? "gFB_GetPicStatus[x]=4" : "gFB_GetPicStatus[x]=3");
  }
}

// Says across the foot of a picture what it is.
void stamp_as_simulated(Pixels& pixels) {
  constexpr std::string_view word[] = {"               ",  //
                                       " ### ### #   # ",  //
                                       " #    #  ## ## ",  //
                                       " ###  #  # # # ",  //
                                       "   #  #  #   # ",  //
                                       " ### ### #   # ",  //
                                       "               "};
  constexpr int dot = 4, width = dot * int(word[0].size()), height = dot * int(std::size(word));
  const int left = (pixels.width - width) / 2, top = pixels.height - height;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      std::fill_n(pixels.rgba.begin() + 4 * ((top + y) * pixels.width + left + x), 3,
                  std::uint8_t(word[y / dot][std::size_t(x / dot)] == '#' ? 255 : 30));
}

// Head and shoulders, on a ground whose colour follows from the id.
Download simulated(const std::string& path) {
  constexpr int side = 96;
  const std::size_t colour = std::hash<std::string>()(path);
  Pixels pixels{side, side, {}};
  for (int y = 0; y < side; ++y)
    for (int x = 0; x < side; ++x) {
      const auto inside = [&](int middle, double radius) { return radius - std::hypot(x - side / 2, y - middle); };
      const double figure = std::clamp(std::max(inside(36, 18), inside(96, 38)), 0.0, 1.0);
      for (const int shift : {0, 8, 16})
        pixels.rgba.push_back(
            static_cast<std::uint8_t>(std::lerp(40.0 + double(colour >> shift & 127), 240.0, figure)));
      pixels.rgba.push_back(255);
    }
  stamp_as_simulated(pixels);
  return [pixels] { return pixels; };
}

}  // namespace

PictureSource web_host(std::string address) {
  return [address = std::move(address)](const std::string& path) -> Download {
    return [web = WebPicture(address + "/" + path)]() mutable -> std::optional<Pixels> {
      if (web.state() == WebPicture::loading) return std::nullopt;
      const OwnPicture picture(web.take());
      return picture ? read_pixels(picture) : Pixels{};
    };
  };
}

PictureSource download_picture = *Deployment::picture_host ? web_host(Deployment::picture_host) : simulated;

Texture getFacebookPic(std::string_view lFBID) {
  const Texture picture = is_plain(lFBID) ? Texture(AddFacebookIDToList(lFBID).picture) : Texture();
  return picture ? picture : PubF::TexFB_Photo;
}

void PrepareFacebookPhoto() {
  if (!std::exchange(gFB_StartGetPic, false)) return;
  for (auto& [id, profile] : cache().by_id) {
    if (profile.queued || profile.download) fetch(id, profile);
    if (profile.download) gFB_StartGetPic = true;
  }
}

}  // namespace FacebookF
