// The boxes that speak to the player. The message box has a BoxMode, and a tap beside the text closes it in every one.
// To do something with the answer, see ui/dialogs/ask.h.
#pragma once
#include <string_view>

#include "core/checked.h"
#include "net/hooks.h"
#include "ui/dialogs/modal_box.h"

// Of the types that draw_item_button draws.
struct ItemButton {
  int type = 0, quantity = 0;
};
struct ItemButtons {
  ItemButton first{}, second{}, third{};
};

namespace MsgBoxF {

void CloseMsgBox();

// The message that a trouble of the connection lies over
bool is_covered(int opening);
void bring_back_message();  // every frame: it does so once that is answered
void forget_covered_message();

void NoItem(int lItemNo);                  // a food is out of stock
bool ClickSpecialButton(int lButtonType);  // opens the page that the button stands for; false when it is a plain one

// A question with a title. Mode 2 has Cancel and Confirm, mode 3 up to two item buttons.
void Start_ConfirmBox(std::string_view lMessage, std::string_view lTitle, int lMode = BoxMode::confirm,
                      int lButtonType1 = 0, int lButtonQty1 = 0, int lButtonType2 = 0, int lButtonQty2 = 0);
void CloseConfirmBox();

// Up to eight items, each with its quantity behind it; "~" ends every field.
void Start_GiftBox(std::string_view lGiftList);  // no screen opens it
void CloseGiftBox();
inline Array<int, 9> gGiftBoxItemNo, gGiftBoxQty;  // from 1 on

}  // namespace MsgBoxF
