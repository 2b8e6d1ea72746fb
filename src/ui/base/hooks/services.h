// The phone's services: the store, adverts, profile pictures, pages of the web, and the log of what players do.
#pragma once
#include <cstdint>
#include <string_view>

class Texture;

void poll_services();  // every frame of every screen: the store, the rewarded video, and the profile pictures that
                       // are on their way
namespace FacebookF {
void OpenFacebook(std::string_view lLink, std::string_view lAppLink);
Texture getFacebookPic(std::string_view lFBID);  // ask on every pass: a blank one stands in until it has come
}  // namespace FacebookF
namespace EtceteraF {
void ShowWeb(std::string_view lLink);
}
namespace FlurryF {
void Flurry_Init();
void Flurry_setUserID(std::int64_t lUserID);
void Flurry_logEvent(std::string_view lEvents);
}  // namespace FlurryF
