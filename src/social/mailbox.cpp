#include "social/mailbox.h"

#include <algorithm>
#include <array>
#include <limits>

#include "core/sorting.h"
#include "net/kit.h"
#include "state/connection.h"
#include "state/mail.h"
#include "state/notices.h"
#include "storage/mail.h"
#include "storage/save_data.h"
#include "ui/base/hooks/social.h"
#include "ui/base/loading.h"
#include "ui/dialogs/input_box.h"

using namespace MailF;
using namespace PubF;

namespace {

// By the server's clock: winter time, a flight or the player may turn the phone's before the next start. And within the
// years that a calendar holds, or it would not read back.
std::string read_date(Fields& r) { return DateToStr(NowAddSec(r.num() + NetProcessF::gServerDiffSec)); }

const FieldTable mail_fields{
    converted(gMASDateTime, read_date), gMASRegion, gMASType, gMASTitle, gMASDetail, gMASFromUserID,
    decoded(gMASFromUserName)};

constexpr std::int64_t after_none = std::numeric_limits<std::int64_t>::max();  // the cursor of an empty page

int row_for(std::int64_t number) {
  if (const int known = gMASID.row_of(number)) return known;
  const int row = gMAS.add();
  gMASID[row] = number;
  return row;
}

void save_list() {
  SortMailSystem();
  SaveDataF::SaveMailSystemList();
  SaveDataF::gNeedSaveData = true;
}

// A mail that is here already keeps its body, and is unread again. Gives back the number of the last one.
std::int64_t merge_mails(Reply& r, int count) {
  std::array<std::int64_t, group_mail + 1> largest{};
  std::int64_t number = 0;
  for (int record = 0; record < count; ++record) {
    number = r.whole();
    const int row = row_for(number);
    mail_fields.read(r, row);
    gMASSortNo[row] = 0;
    gMASStatus[row] = unread;
    SaveDataF::SaveMailSystemDetail(row);
    if (const int type = gMASType[row]; type >= system_mail && type <= group_mail)
      largest[type] = std::max(largest[type], number);
  }
  if (largest[system_mail] > 0) gLastMailSysNo = largest[system_mail];
  if (largest[player_mail] > 0) gLastMailUserNo = largest[player_mail];
  if (largest[group_mail] > 0) gLastMailGroupNo = largest[group_mail];
  save_list();
  return number;
}

void mark_read(int row) {
  gMASStatus[row] = was_read;
  SaveDataF::SaveMailSystemDetail(row);
  SaveDataF::gNeedSaveData = true;
  ++mailbox_changes;
}

void DeleteMailSystem(int row) {
  SaveDataF::DeleteMailSystemDetail(row);
  gMAS.erase(row);
  gMailSystemArrNo = 0;
}

}  // namespace

void MailF::SortMailSystem() {
  constexpr int descending = 2;
  gMASSortNo.assign(SortArray_String(gMASDateTime, descending));
  ++mailbox_changes;
}

void MailF::LoadMailFromPP() {
  gMailSystemArrNo = 0;
  SaveDataF::getMailSystemList();
  for (int row = 1; row < gMAS.size(); ++row) SaveDataF::getMailSystemDetail(row);
  SortMailSystem();
}

void MailF::tab_is_seen() { (gMailScreen == system_mail ? gMailQty : gMailUserQty) = 0; }

void MailF::open_mail(int row) {
  gMailSystemArrNo = row;
  if (gMASStatus[row] == was_read) return;
  gMASDetail[row] == 1 ? NetProcessF::start_request("M02") : mark_read(row);
}

void MailF::delete_open_mail() {
  DeleteMailSystem(gMailSystemArrNo);
  save_list();
}

void MailF::delete_read_mails() {
  const int before = gMAS.size();
  for (int row = before - 1; row >= 1; --row)
    if (gMASType[row] == gMailScreen && gMASStatus[row] == was_read) DeleteMailSystem(row);
  gMAS.size() == before ? show_message("Mail_NoReadMail") : save_list();
}

void NetProcessF::MailSystemList(Body& b) {
  b.filler().head().filler().account().add(gLastMailSysNo, gLastMailUserNo, gLastMailGroupNo);
}

void NetProcessF::Result_MailSystemList(Reply& r) {
  const bool more = r.num() == 1;
  read_into(r, gNewMail, gNewUserMail, gNewGroupMail);
  gMailQty = gNewMail;
  gMailUserQty = gNewUserMail;
  gMailGroupQty = gNewGroupMail;
  const int count = r.count();
  const std::int64_t last = count > 0 ? merge_mails(r, count) : after_none;
  const bool goes_on = more && (count > 0 || !asks_next_page);  // a second empty page may be followed by the same one
  if (goes_on && ask_next_page(last)) return;
  if (!more) gNewMail = gNewUserMail = gNewGroupMail = 0;  // they are here now
  gConnectMail.until({Fresh::in(std::chrono::minutes{3})});
  if (quiet_request_runs()) return tab_is_seen();  // it has renewed the open mailbox
  gMailScreen = gMailDefaultScreen;
  LoadingBoxF::GoScene("Mail");
}

void NetProcessF::MailSystemRead(Body& b) {
  b.version().filler().filler().filler().language().device().add(gMASID[gMailSystemArrNo]);
}

void NetProcessF::Result_MailSystemRead(Reply& r) {
  read_into(r, gMASText[gMailSystemArrNo]);
  mark_read(gMailSystemArrNo);
}

void NetProcessF::MailSystemSend(Body& b) {
  b.head().account().add(MsgBoxF::gInputBoxText[1]).encoded(MsgBoxF::gInputBoxText[3]);
}

// Until then its box stays open: what he has written is not lost with a reply.
void NetProcessF::Result_MailSystemSend(Reply&) {
  MsgBoxF::CloseInputBox();
  show_message("Mail_SendSuccess");
}

void NetProcessF::Refused_MailSystemSend(Reply& r) {
  const auto log_in_again = [] {
    MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_AccountErrorRelogin"), BoxMode::back_to_start);
  };
  explain(r, {{1, "Mail_BoxFull"}, {any_other, log_in_again}});
}
