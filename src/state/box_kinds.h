// The kinds of message box, and of the usual buttons. They stand here because requests open boxes too.
#pragma once

namespace BoxMode {
enum : int {
  notice = 1,     // one button
  confirm,        // Cancel and Confirm
  items,          // the item buttons that are given
  back_to_start,  // no button; a tap leads to the start scene
  erase_all,      // Cancel and Confirm, which erases all that the device keeps
  new_login,      // one button; it leads to the start scene, as every tap does that closes the box
};
}  // namespace BoxMode

// Of draw_item_button. Those named after goods show an amount.
namespace ItemType {
enum : int {
  confirm = 1,
  cancel,
  diamonds,
  coins,
  energy,
  jockey_tickets,
  medals,
  video,
  close,
  send,
  community_page,
  download_1,  // the new version, by the type of the device
  download_2,
  download_3,
  no_upgrade,
  most,
  too_few_diamonds,
  too_few_coins,
  too_few_medals,
  yes,
  no,
  breeding_cards,
};
}  // namespace ItemType
