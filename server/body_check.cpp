#include "server/body_check.h"

#include <algorithm>
#include <cctype>

#include "server/clock.h"

namespace server {
namespace {

constexpr std::string_view version = "3.03";

bool is_letters(const std::string& text, std::size_t least, std::size_t most) {
  return text.size() >= least && text.size() <= most &&
         std::all_of(text.begin(), text.end(), [](unsigned char c) { return std::isalpha(c); });
}

bool is_number(const std::string& text, std::int64_t least, std::int64_t most) {
  const std::int64_t number = PubF::to_whole(text);
  return text == std::to_string(number) && number >= least && number <= most;
}

bool is_date(const std::string& text) {
  constexpr std::string_view form = "0000/00/00 00:00:00";
  return std::equal(text.begin(), text.end(), form.begin(), form.end(),
                    [](unsigned char c, char wanted) { return wanted == '0' ? std::isdigit(c) != 0 : c == wanted; });
}

}  // namespace

Body read_body(const ReplyRow& row, const Fields& fields, Request& request) {
  Body body;
  body.key = fields.text(fields.size() - 2);  // so that a body that does not fit can be answered too
  body.time = fields.text(fields.size() - 1);
  std::vector<std::string> own;
  int place = 0;
  const auto expect = [&](const char* what, bool fits) {
    if (!fits && body.wrong.empty()) body.wrong = "field " + std::to_string(place) + " should be " + what;
  };
  const auto compare = [&](const std::string& given, std::string Player::*known, const char* otherwise) {
    if (request.player && body.status.empty() && request.player->*known != given) body.status = otherwise;
  };

  expect("the code", fields.text(0) == row.code);
  std::string letters(row.body);
  if (letters.find('k') == std::string::npos) letters += 'k';
  for (const char letter : letters) {
    const std::string field = fields.text(++place);
    switch (letter) {
      case 'f': expect("a filler", is_letters(field, 2, 4)); break;
      case 'v': expect("the version", field == version); break;
      case 'l':
        expect("the language", is_number(field, 1, 4));
        request.language = static_cast<int>(PubF::to_whole(field));
        break;
      case 'd': expect("the device", field == "2"); break;
      case 'u':
        request.player = request.world.find(PubF::to_whole(field));
        if (!request.player || request.player->blocked) body.status = request.player ? "B" : "U";
        break;
      case 'p': compare(field, &Player::password, "P"); break;
      case 'c': compare(field, &Player::login_code, "D"); break;
      case 't':
        expect("the transaction number", is_number(field, 1, 998));
        body.transaction = static_cast<int>(PubF::to_whole(field));
        break;
      case 'k':
        expect("the check key", is_letters(field, 3, 19));
        body.key = field;
        body.time = fields.text(++place);
        expect("the time", is_date(body.time) && time_of(body.time));
        break;
      default:
        expect("plain text", std::ranges::all_of(field, [](unsigned char c) { return c < 128; }));
        own.push_back(field);
    }
  }
  if (place + 1 != fields.size())
    body.wrong = std::to_string(fields.size()) + " fields instead of " + std::to_string(place + 1);
  request.own = Fields(std::move(own));
  return body;
}

}  // namespace server
