#include "storage/mail.h"

#include <algorithm>

#include "core/date.h"
#include "core/log.h"
#include "core/record.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "storage/save_data.h"

using namespace MailF;

namespace {

constexpr std::string_view list_key = "MList", line_end = "\r", kept_line_end = "~~|!";
constexpr std::string_view by_server = "S";  // whose clock has dated the mail; older records have the phone's

std::string mail_key(int row) { return "MD" + PubF::CStr(gMASID[row]); }

}  // namespace

namespace SaveDataF {

void SaveMailSystemList() {
  const int count = std::max(gMAS.size() - 1, 0);
  Record record;
  record.add("M").add(count);
  for (int row = 1; row <= count; ++row) record.add(gMASID[row]);
  record.add(PubF::gLastMailSysNo).add(PubF::gLastMailUserNo).add(PubF::gLastMailGroupNo).add(PubF::gUserID);
  log_line("lMailList=" + PubF::CStr(count));
  SaveKey(list_key, record.text());
}

void getMailSystemList() {
  gMAS.clear();
  Fields fields(getKey(list_key));
  fields.skip();
  const int count = std::min(fields.num(), fields.size());
  for (int i = 0; i < count; ++i) {
    const int row = gMAS.add();
    gMASID[row] = fields.whole();
  }
  PubF::gLastMailSysNo = fields.whole();
  PubF::gLastMailUserNo = fields.whole();
  PubF::gLastMailGroupNo = fields.whole();

  const std::int64_t owner = fields.whole();  // older lists name none
  if (owner == 0 || owner == PubF::gUserID) return;
  gMAS.clear();
  PubF::gLastMailSysNo = PubF::gLastMailUserNo = PubF::gLastMailGroupNo = 0;
}

void SaveMailSystemDetail(int x) {
  const auto record = Record()
                          .add(gMASSortNo[x])
                          .add(gMASDateTime[x])
                          .add(gMASRegion[x])
                          .add(gMASType[x])
                          .encoded(gMASTitle[x])
                          .add(gMASDetail[x])
                          .encoded(gMASText[x])
                          .add(gMASFromUserID[x])
                          .encoded(gMASFromUserName[x])
                          .add(0)
                          .add(by_server)
                          .add(gMASStatus[x])
                          .text();
  SaveKey(mail_key(x), PubF::gNewSave ? NewSave_ChangeStr1(record) : record);
}

void getMailSystemDetail(int x) {
  const auto record = getKey(mail_key(x));
  Fields fields(PubF::gNewSave ? NewSave_ChangeStr2(record) : record);
  gMASSortNo[x] = fields.num();
  gMASDateTime[x] = fields.text();
  gMASRegion[x] = fields.num();
  gMASType[x] = fields.num();
  gMASTitle[x] = fields.decoded();
  gMASDetail[x] = fields.num();
  gMASText[x] = fields.decoded();
  gMASFromUserID[x] = fields.whole();
  gMASFromUserName[x] = fields.decoded();
  fields.skip();
  if (fields.text() != by_server && PubF::is_date(gMASDateTime[x]))
    gMASDateTime[x] = PubF::DateToStr(PubF::ClientToServerDate(gMASDateTime[x]));
  gMASStatus[x] = fields.num();
}

void DeleteMailSystemDetail(int x) { DeleteKey(mail_key(x)); }

std::string NewSave_ChangeStr1(std::string_view lData) {
  const auto changed = replaced(lData, line_end, kept_line_end);
  log_line("lData=" + PubF::CStr(changed.size()));  // how long, not what: mails are private
  return changed;
}

std::string NewSave_ChangeStr2(std::string_view lData) { return replaced(lData, kept_line_end, line_end); }

}  // namespace SaveDataF
