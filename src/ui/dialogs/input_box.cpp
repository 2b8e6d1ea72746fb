#include "ui/dialogs/input_box.h"

#include "ui/dialogs/key_pads.h"

void MsgBoxF::CloseInputBox(int answer) {
  KeyPads::close();
  gInputBoxMode = 0;
  input_box.close(answer);
}
