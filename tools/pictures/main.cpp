// Draws the game's pictures: pictures SOURCE PACK, or pictures SOURCE --sheets FOLDER [ZOOM [NAME]].
#include <cstdio>
#include <exception>
#include <string>

#include "pack.h"
#include "sheet.h"

// Returns 2 for too few arguments, 1 for any exception and 0 otherwise. The source is read in full
// before either mode starts, so a mistake in a list ends the program before it writes anything. A
// zoom that is no number is reported likewise.
int main(int count, char** words) {
  if (count < 3) return std::fputs("usage: pictures SOURCE PACK | SOURCE --sheets FOLDER [ZOOM [NAME]]\n", stderr), 2;
  try {
    const auto pictures = read_pictures(words[1]);
    if (std::string(words[2]) == "--sheets" && count > 3) {
      write_sheets(words[3], pictures, count > 4 ? std::stod(words[4]) : 1, count > 5 ? words[5] : "");
    } else {
      const int drawn = update_pack(words[2], pictures);
      std::printf("%d of %zu pictures drawn\n", drawn, pictures.size());
    }
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
