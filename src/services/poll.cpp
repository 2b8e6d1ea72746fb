// The services outside answer when they like. Once a frame, whatever the scene, the game looks at what they have said.
#include "services/profile_pictures.h"
#include "services/simulated_store.h"
#include "services/video.h"
#include "services/web_links.h"
#include "ui/base/hooks/services.h"

void poll_services() {
  store_service->poll();
  NewShopF::follow_purchase();
  AdmobF::Admob_RewardProcess();
  FacebookF::PrepareFacebookPhoto();
  tell_of_dead_links();
}
