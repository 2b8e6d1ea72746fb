#include "stable/banners.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "core/log.h"
#include "engine/pictures/own_picture.h"
#include "engine/pictures/web_picture.h"
#include "state/events.h"
#include "state/identity.h"

using namespace PubF;

namespace {

constexpr std::string_view built_in[] = {"ban_6star",    "ban_buyhorse", "ban_exchange", "ban_race",
                                         "ban_tutorial", "ban_x2",       "ban_fb",       "ban_discord",
                                         "ban_firstbuy", "ban_sociel",   "ban_nft"};
constexpr std::string_view with_words[] = {"ban_guesswin", "ban_keywin"};

struct Banner {
  bool is_asked_for = false;
  Texture picture;
  std::optional<WebPicture> download;
  OwnPicture downloaded;
};
Column<Banner> banners{gEVK};

void ask_for(Banner& banner, const std::string& name) {
  if (std::ranges::count(built_in, name))
    banner.picture = load_picture(name);
  else if (std::ranges::count(with_words, name))
    banner.picture = load_picture(name + (Language::is_chinese(gLang) ? "_Chi" : "_Eng"));
  else
    banner.download.emplace(gSysLink + name + ".png");
}

}  // namespace

Texture banner_of(int link) {
  Banner& banner = banners[link];
  if (!std::exchange(banner.is_asked_for, true)) ask_for(banner, gEVK_Link[link]);
  if (banner.download && banner.download->state() != WebPicture::loading) {
    if (banner.download->state() == WebPicture::ready) banner.downloaded = OwnPicture(banner.download->take());
    banner.picture = banner.downloaded;
    banner.download.reset();
    if (!banner.picture) log_line("No banner for " + gEVK_Link[link]);
  }
  return banner.picture;
}
