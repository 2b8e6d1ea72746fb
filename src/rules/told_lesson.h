// The step of the guide as a reply tells it. At a step that no screen knows, no control would ever react again.
#pragma once
#include <algorithm>

#include "state/lessons.h"

namespace Lesson {

inline int known_or_none(int told) {
  // All other steps lie between these. They are the phone's own, and a server can only hand them back.
  constexpr int of_a_server[] = {buy_ten,     has_bought,       stable_second, stable_third, has_stabled, has_trained,
                                 has_fed,     about_naming,     has_named,     has_entered,  raise_reins, raise_bit,
                                 before_card, raise_horseshoes, before_replay, see_results,  open_skills, open_entries};
  // His first entry was made, though its reply was lost: the server's part is over, and the phone's goes on.
  if (told == none && PubF::gNewUser == choose_jockey) return has_entered;
  return told == PubF::gNewUser || std::ranges::count(of_a_server, told) > 0 ? told : none;
}

}  // namespace Lesson
