// The source of the pictures: the list of their names, sizes and recipes, the drawings that the recipes name, and the
// library of shapes that the drawings share.
#pragma once
#include <filesystem>
#include <string>
#include <vector>

struct Picture {
  std::string name, family;
  int width = 0, height = 0;  // in units of the design
  int fineness = 2;           // pixels along a unit
  std::string svg;            // a whole document, with just those library shapes that it uses
  int margin = 0;             // drawn round it and cut off, so that a soft edge does not end at the cut
  char letter = 0;            // or a letter of the font
  std::filesystem::path png;  // or a picture from the folder of replacements, as it is
};

std::vector<Picture> read_pictures(const std::filesystem::path& folder);
