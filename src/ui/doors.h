// The screens and popups that boxes, buttons and the frame can open. Each is defined where the screen lives.
#pragma once
#include <string>
#include <string_view>

namespace NewShopF {
void Start_NewShop(int lView);
}
namespace BuyItemF {
void Start_BuyItem(int lItemNo);
}
namespace ChatF {
void Start_Chat();
}
namespace FuncListF {
void Start_FuncList();
}
namespace MissionF {
void Start_Mission();
}
namespace FacebookF {
void OpenFacebook(std::string_view lLink, std::string_view lAppLink);
}
namespace EtceteraF {
void ShowWeb(std::string_view lLink);
}
namespace FlurryF {
void Flurry_logEvent(std::string_view lEvents);
}
