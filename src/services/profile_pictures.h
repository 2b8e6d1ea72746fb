// The players' pictures at the social network: fetched in the background, and the last 500 are kept. Screens only call
// FacebookF::getFacebookPic, see ui/base/hooks/services.h.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/platform/pixels.h"

namespace FacebookF {

// Asked once a frame. Gives nothing while the picture is on its way, and one without pixels if it has failed.
using Download = std::function<std::optional<Pixels>()>;

// Begins to fetch what stands at this path of the picture host.
using PictureSource = std::function<Download(const std::string& path)>;
PictureSource web_host(std::string address);
extern PictureSource download_picture;  // simulated if the deployment names no host

void PrepareFacebookPhoto();  // every screen does it, once a frame

}  // namespace FacebookF
