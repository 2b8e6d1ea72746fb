// What each deployment sets for itself: its key at the store, and the game's pages on the web.
#pragma once

namespace Deployment {

inline constexpr char store_key[] = "";  // public, one line of Base64

inline constexpr char analytics_key[] = "";  // of the service that counts a new player's first steps

inline constexpr char video_unit[] = "racing.rewarded";  // at the advertising service, unless the login names another

// The social network. Without a host the profile pictures are simulated.
inline constexpr char picture_host[] = "";
inline constexpr char app_page[] = "social://page/";  // and the id of a page: opens it in the network's own app

inline constexpr char feedback[] = "https://racing.example/feedback";
inline constexpr char terms[] = "https://racing.example/terms";
inline constexpr char chat_community[] = "https://racing.example/chat";

// One set for players who read Chinese, one for all others.
struct Pages {
  const char *community, *community_id, *group, *group_id, *help_videos, *social_media, *second_chat, *billboard;
};
inline constexpr Pages chinese{"https://racing.example/zh/community", "racing.zh",
                               "https://racing.example/zh/group",     "racing.group.zh",
                               "https://racing.example/zh/help",      "",
                               "https://racing.example/zh/chat",      "https://racing.example/zh/billboard.png"};
inline constexpr Pages english{"https://racing.example/en/community", "racing.en",
                               "https://racing.example/en/group",     "racing.group.en",
                               "https://racing.example/en/help",      "",
                               "https://racing.example/en/chat",      "https://racing.example/en/billboard.png"};

}  // namespace Deployment
