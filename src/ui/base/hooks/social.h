// What other features call in social/: chat, friends and mail.
#pragma once

namespace ChatF {
void Start_Chat(bool lisGroup);
}
namespace FriendF {
void Prepare_FriendRequest();
}
namespace MailF {
void LoadMailFromPP();
}
