#include "social/mail_screen.h"

#include <algorithm>

#include "engine/platform/pointer.h"
#include "net/renewal.h"
#include "social/mailbox.h"
#include "social/readable.h"
#include "state/identity.h"
#include "state/mail.h"
#include "text/foreign_text.h"
#include "text/messages.h"
#include "text/times.h"
#include "ui/base/hooks/services.h"
#include "ui/base/language.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace MailF;
using namespace PubF;

namespace {

constexpr TextScale headline_size{0.85f, 0.9f};

// As much of a text as its place in the list holds
std::string headline_of(std::string_view text) {
  constexpr float width = 495;
  std::string line = foreign::one_line(text, 120);
  if (DrawF::text_width(line, headline_size) <= width) return line;
  while (DrawF::text_width(line + "...", headline_size) > width) line = Left(line, Len(line) - 1);
  return line + "...";
}

std::string from_line(int row) {
  const bool has_colon = TxtF::Mail_MailFrom.find(':') != TxtF::Mail_MailFrom.npos;  // in English
  return TxtF::Mail_MailFrom + (has_colon ? "" : " : ") + foreign::shown_name(gMASFromUserName[row]);
}

bool mentions_community(std::string_view body) {
  return inStr(body, "Facebook") > 0 || inStr(body, "facebook") > 0 || inStr(body, "FB") > 0;
}

}  // namespace

void MailScreen::Init() {
  gMailGroupQty = 0;  // no tab shows them, so nothing else would clear the badge
  if (gMailUserQty > 0) {
    gMailScreen = player_mail;
    gMailUserQty = 0;
  } else if (gMailQty > 0) {
    gMailScreen = system_mail;
    gMailQty = 0;
  }
  if (gMailSystemArrNo > 0 && gMASType[gMailSystemArrNo] != gMailScreen)
    gMailSystemArrNo = 0;  // it is on the other tab
}

// New mails come to the top: what he has scrolled to stays under his eyes, and what he touches under his finger.
void MailScreen::Update() {
  if (!gSystemProcessing) renew(gConnectMail, "M01");
  const auto listed = overview_ ? std::ssize(overview_->rows) : 0;
  const auto arrived = std::ssize(overview().rows) - listed;
  const bool stays = list_.position > 0 || Pointer::down() || Pointer::lifted();
  if (listed > 0 && arrived > 0 && stays) list_.position += list_.top_of(int(arrived) + 1);
}

const MailScreen::Overview& MailScreen::overview() {
  if (overview_ && overview_->changes == mailbox_changes) return *overview_;
  overview_ = Overview{.changes = mailbox_changes};
  for (int place = 1; place < gMAS.size(); ++place) {
    const int row = gMASSortNo[place], type = gMASType[row];
    if ((type == system_mail || type == player_mail) && gMASStatus[row] == unread) ++overview_->unread[type];
    if (type != gMailScreen) continue;
    overview_->rows.push_back(row);
    overview_->has_read_mail |= gMASStatus[row] == was_read;
  }
  return *overview_;
}

const MailScreen::Texts& MailScreen::texts_of(int row) {
  const auto [known, is_new] = overview_->texts.try_emplace(row);
  if (is_new) {
    const std::string title = social::readable(gMASTitle[row], gMASFromUserID[row]);
    known->second = {headline_of(title), title, social::readable(gMASText[row], gMASFromUserID[row])};
  }
  return known->second;
}

void MailScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar();
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.5f}, 10, 50, 1260, 624, false);
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, 10, 50, 180, 624, false);
  DrawF::Draw_Line2(Divider::upright, 818, 60, 600);
  const std::vector<int>& rows = overview().rows;
  list_.draw(int(rows.size()), [&](int place, float top) { draw_entry(rows[place - 1], top); });
  if (gMailSystemArrNo > 0) draw_open_mail(gMailSystemArrNo);
  draw_tabs();
}

void MailScreen::draw_entry(int row, float top) {
  constexpr Color grey{0.8f, 0.8f, 0.8f, 0.8f};
  list_.holds(top, gMASID[row]);
  BoxF::Draw_NewBox(row == gMailSystemArrNo ? Color{0, 0.2f, 0.4f, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.8f}, 0, top, 605,
                    95, false);
  if (gMASStatus[row] == was_read)
    DrawF::DrawSimpleTexture(Texicon_email_open, 20, top + 13, 50, 55);
  else
    DrawF::DrawSimpleTexture(TexPT_icon_email, 20, top + 33, 50, 35);
  draw_text(texts_of(row).headline, 90, top + 5, 500, 50, {.size = headline_size});
  if (gMASType[row] == system_mail)
    DrawFlag(gMASRegion[row] != 0 ? gMASRegion[row] : gUserRegion, 90, int(top) + 55, 38, 28);
  else
    draw_text(from_line(row), 90, top + 60, 380, 30,
              {.size = 0.8f, .color = grey, .align = Align::top_left, .fit = true});
  draw_text(TimeToRemindTime(gMASDateTime[row]), 90, top + 60, 500, 30,
            {.size = 0.8f, .color = grey, .align = Align::top_right});
}

void MailScreen::draw_open_mail(int row) {
  letter_.draw(letter_height_, [&] { letter_height_ = draw_letter(row); });
  if (gMASType[row] == player_mail && gMASFromUserID[row] != foreign::system_sender)
    draw_button(ButReply, Texbtn_mail_reply, {840, 618, 55.f, 40.f});
  if (gMASType[row] == system_mail && gIOSFuncDisable == 0 && mentions_community(texts_of(row).body))
    draw_button(ButFacebook, Texicon_FB, {1120, 615, 45.f, 45.f});
  draw_button(ButDelete, Texbtn_delete, {1200, 618, 55.f, 40.f});
}

// Gives back its height.
float MailScreen::draw_letter(int row) {
  constexpr Color blue{0.7f, 0.7f, 1, 0.9f};
  const auto write = [](std::string_view text, float top, Color color = Colors::white, float size = 0.9f) {
    return float(
        draw_text(text, 0, top, 410, 100, {.size = size, .color = color, .align = Align::top_left, .wrap = true}));
  };
  const Texts& texts = texts_of(row);
  if (gMASType[row] != system_mail) {
    draw_text(from_line(row), 0, 0, 410, 30, {.size = 0.9f, .align = Align::top_left, .fit = true});
    write(TxtF::Mail_Detail, 40, blue, 0.8f);
    return 80 + write(texts.title, 70);
  }
  write(TxtF::Mail_Header, 0, blue);
  const float title_height = write(texts.title, 30);
  write(TxtF::Mail_Detail, title_height + 50, blue);
  return title_height + 90 + write(texts.body, title_height + 80);
}

void MailScreen::draw_tabs() {
  for (const Type tab : {system_mail, player_mail}) {
    const int top = 10 + 80 * tab;
    draw_choice(ButTab[tab], tab == system_mail ? TxtF::Mail_SystemMail : TxtF::Mail_UserMail, {20, top, 160},
                tab == gMailScreen);
    DrawF::DrawQty(overview().unread[tab], 20, top);
  }
  if (overview().has_read_mail)
    draw_text_button(ButDeleteAll, TxtF::Mail_DeleteAll, {20, 590, 160}, {.ground = Ground::green});
}

void MailScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (ButReply.clicked(SoundF::AudSelect))
    return MsgBoxF::Start_InputBox(Input::mail_reply, CStr(gMASFromUserID[gMailSystemArrNo]),
                                   foreign::shown_name(gMASFromUserName[gMailSystemArrNo]), "");
  if (ButDelete.clicked(SoundF::AudSelect)) return delete_open_mail();
  if (ButDeleteAll.clicked(SoundF::AudSelect)) return ask_to_delete_read_mails();
  if (ButFacebook.clicked(SoundF::AudSelect))
    return FacebookF::OpenFacebook(LangF::gFacebookLink, LangF::gFacebookAppLink);
  const Type other_tab = gMailScreen == system_mail ? player_mail : system_mail;
  if (ButTab[other_tab].clicked(SoundF::AudClick)) return show_tab(other_tab);
  if (const auto place = list_.tapped(SoundF::AudSelect)) {
    letter_.position = 0;
    open_mail(overview().rows.at(*place - 1));
  }
}

void MailScreen::show_tab(int tab) {
  gMailScreen = tab;
  list_.position = 0;
  gMailSystemArrNo = 0;
  tab_is_seen();
  overview_.reset();
}

void MailScreen::ask_to_delete_read_mails() {
  const auto ask_again = [this] {
    ask(TxtF::getMsg("Mail_ConfirmDelete"), BoxMode::confirm, {.confirmed = delete_read_mails});
  };
  ask(TxtF::getMsg("Mail_DeleteAllReadMail"), BoxMode::confirm, {.confirmed = ask_again});
}
