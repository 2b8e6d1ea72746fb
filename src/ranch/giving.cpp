#include "ranch/giving.h"

#include "ranch/region_dialog.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/wallet.h"
#include "ui/dialogs/input_box.h"

void tell_receiver(Reply& r) {
  const std::string receiver = read_name(r);
  MsgBoxF::CloseInputBox();
  receiver.empty() ? show_message("RanchTransfer_Finish") : show_message("RanchTransfer_Finish2", receiver);
}

void explain_no_gift(Reply& r, TxtF::Key has_no_room) {
  const auto is_locked = [&] {
    read_into(r, PubF::gUSR_TransferHorse);
    if (PubF::gUSR_TransferHorse == 0) return show_message("RanchTransfer_NotTransferOpen");
    show_message("RanchTransfer_UserNotOpen");
  };
  explain(r, {{3, "RanchTransfer_Block"},
              {4, [] { show_message("RanchTransfer_NotOpenRanch", region_name(PubF::gUserRegion)); }},
              {5, "RanchTransfer_UserNotFound"},
              {6, has_no_room},
              {7, "Breed_NewHorseTransfer"},
              {8, "RanchTransfer_FirstHorseCannot"},
              {9, is_locked}});
}
