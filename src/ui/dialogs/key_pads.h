// Keys on the screen, over the input box: a number pad and a keyboard. They type into a copy of one of its fields, and
// OK puts that into the field.
#pragma once

namespace KeyPads {

enum Pad { numbers, letters };

void open(Pad pad, int field, int longest);  // a field of MsgBoxF::gInputBoxText
void close();
bool shown();
void draw();
void tap();

}  // namespace KeyPads
