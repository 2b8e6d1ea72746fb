#include "stable/server_chooser.h"

#include "net/kit.h"
#include "ui/toolkit.h"

using FuncListF::gSelectServerLocal, FuncListF::gShowServerLocal, NetProcessF::gUSR_ServerLocal;

namespace {
constexpr int servers = 4;
}

void ServerChooser::open() {
  if (gUSR_ServerLocal < 1 || gUSR_ServerLocal > servers) gUSR_ServerLocal = 1;
  gSelectServerLocal = gUSR_ServerLocal;
  gShowServerLocal = true;
}

void ServerChooser::draw() {
  const BoxPlace box = draw_dialog(ButServerLocalClose, 540, 560, TxtF::ServerLocal_Title);
  draw_text(TxtF::ServerLocal_Detail, box.x + 20, box.y + 65, 500, 440,
            {.color = Colors::yellow, .align = Align::top, .wrap = true});
  for (int server = 1; server <= servers; ++server)
    draw_choice(ButServer[server], TxtF::ServerLocal[server], {box.x + 145, box.y + 70 + 80 * server, 250},
                server == gSelectServerLocal);
  if (gSelectServerLocal == gUSR_ServerLocal) return;
  draw_item_button(ButServerLocalConfirm, ItemType::confirm, {box.x + 335, box.y + 480, 160});
}

void ServerChooser::tap() {
  if (ButServerLocalClose.clicked(SoundF::AudClose)) gShowServerLocal = false;
  if (ButServerLocalConfirm.clicked(SoundF::AudClose)) NetProcessF::start_request("U25");
  if (const auto server = ButServer.clicked(SoundF::AudSelect)) gSelectServerLocal = *server;
}

void NetProcessF::UserChangeServerLocal(Body& b) { b.head().account().add(gSelectServerLocal).transaction(); }

void NetProcessF::Result_UserChangeServerLocal(Reply& r) {
  gRecordIP = r.text();
  gUSR_ServerLocal = gSelectServerLocal;
  gShowServerLocal = false;
}
