// Builds a program for the graphics card.
#pragma once
#include <string_view>

// The settings are lines such as "#define THIN\n", put in front of both sources. 0 when they do not compile; the reason
// is in the log.
unsigned build_program(std::string_view settings, std::string_view vertex_source, std::string_view pixel_source);
