#include "services/web_links.h"

#include <string>

#include "engine/platform/device.h"
#include "net/refusals.h"
#include "state/deployment.h"
#include "ui/base/hooks/services.h"
#include "ui/dialogs/modal_box.h"

void EtceteraF::ShowWeb(std::string_view lLink) { Device::open_link(lLink); }

// The network's app need not be there, so the browser gets the page as well.
void FacebookF::OpenFacebook(std::string_view lLink, std::string_view lAppLink) {
  Device::open_app(Deployment::app_page + std::string(lAppLink));
  EtceteraF::ShowWeb(lLink);
}

void tell_of_dead_links() {
  if (MsgBoxF::CheckShowBox()) return;  // what he is reading stays; the link can wait
  if (const auto link = Device::take_unopened()) show_message("Sys_LinkFailed", *link);
}
