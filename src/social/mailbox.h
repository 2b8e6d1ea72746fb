// What is done with the mails of state/mail.h: loading, fetching (M01), opening (M02), sending (M03) and deleting.
// Their texts are kept as they were received, so that the game's own follow the language: see social/readable.h.
#pragma once
#include "core/lifetime.h"

namespace MailF {

enum Type { system_mail = 1, player_mail, group_mail };  // the first two are also the tabs
enum Status { unread, was_read };

inline int& gMailSystemArrNo = of_login;  // the row of the open mail, or 0

void SortMailSystem();
void tab_is_seen();  // the one that is shown: its new mails are news no more
void open_mail(int row);
void delete_open_mail();
void delete_read_mails();  // of the tab that is shown

}  // namespace MailF

namespace MailF::inline of_run {
inline int mailbox_changes = 0;  // counts up, so that a screen can keep what it has worked out
}
