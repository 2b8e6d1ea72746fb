// The language of the game: fills the labels.
#pragma once

namespace TxtF {
void Init_Language();  // sets all labels to PubF::gLang; a label that a screen still holds stays readable
}
