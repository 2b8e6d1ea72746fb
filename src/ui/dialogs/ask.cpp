#include "ui/dialogs/ask.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace {

struct Question {
  const ModalBox* box;
  int opening;  // of that box
  std::function<void(int answer)> then;
  const void* asker;

  bool is_asked() const { return box->opening == opening; }
  bool replaced() const { return !is_asked() && !MsgBoxF::is_covered(opening); }
  bool over() const { return replaced() || (is_asked() && box->result != -1); }
};
std::vector<Question> questions;

}  // namespace

void ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons, const void* asker) {
  MsgBoxF::Start_MsgBox(text, mode, buttons.first.type, buttons.first.quantity, buttons.second.type,
                        buttons.second.quantity, buttons.third.type, buttons.third.quantity);
  const auto then = [answers = std::move(answers)](int answer) {
    const auto& first = answers.confirmed ? answers.confirmed : answers.first;
    const std::function<void()>* const actions[] = {&answers.closed, &first, &answers.second, &answers.third};
    if (answer >= 0 && answer < int(std::size(actions)) && *actions[answer]) (*actions[answer])();
  };
  questions.push_back({&MsgBoxF::message_box, MsgBoxF::message_box.opening, then, asker});
}

void ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed, const void* asker) {
  MsgBoxF::Start_InputBox(mode, presets.first, presets.second, presets.third);
  const auto then = [confirmed = std::move(confirmed)](int answer) {
    if (answer > 0 && confirmed) confirmed();
  };
  questions.push_back({&MsgBoxF::input_box, MsgBoxF::input_box.opening, then, asker});
}

void forget_questions(const void* asker) {
  std::erase_if(questions, [&](const Question& question) { return question.asker == asker; });
}

void read_answers() {
  // What an answer does may ask the next question.
  for (;;) {
    const auto over = std::ranges::find_if(questions, &Question::over);
    if (over == questions.end()) return;
    const Question question = std::move(*over);
    questions.erase(over);
    if (!question.replaced()) question.then(question.box->result);
  }
}
