// Two ways of the home menu that the links of the news take too. The others stand in ui/frame/navigation.h.
#pragma once

namespace FuncListF {
void show_mail();
void show_stud_farm();
}  // namespace FuncListF
