// The mailbox on the device: a list of the mails' numbers, and a record for each mail.
#pragma once
#include <string>
#include <string_view>

namespace SaveDataF {

void SaveMailSystemList();
// Empties the mailbox and gives it its rows, with nothing but their numbers. Another player's list gives none.
void getMailSystemList();

// One mail, by its row.
void SaveMailSystemDetail(int x);
void getMailSystemDetail(int x);
void DeleteMailSystemDetail(int x);

// The file store has held line ends (CR) in this form from the start.
std::string NewSave_ChangeStr1(std::string_view lData);
std::string NewSave_ChangeStr2(std::string_view lData);

}  // namespace SaveDataF
