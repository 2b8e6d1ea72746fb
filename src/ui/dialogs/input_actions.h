// What the input box does with the typed texts, once they are valid.
#pragma once
#include <cstdint>

namespace Input {

void answer();  // the box closes, and whoever opened it reads the texts
void name_group();
void comment_on_horse();
void send_mail();
void change_notice();
void exchange_medals();
void give_medals();
void give_horse();  // or a foal
void pay_group();

std::int64_t typed_medals();
std::int64_t worth_of_medals();  // in what the box exchanges them for

}  // namespace Input
