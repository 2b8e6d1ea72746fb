// What brings an account back on another phone: a password of the player's own (U03), and a link to the social
// network (U14, U15).
#pragma once

namespace UserInfoF {

void ask_for_password();  // the first one, or the old and a new one
void forget_passwords();  // as they were typed

void ask_to_change_link();  // links an account that is not linked, and unlinks one that is
void poll_social_link();    // every frame

}  // namespace UserInfoF
