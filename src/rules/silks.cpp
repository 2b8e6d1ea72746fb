#include "rules/silks.h"

namespace ComHorseF {
namespace {

constexpr NumberGround colors[27] = {{{0, 0, 0, 1}, true},
                                     {{0, 0, 0, 0.9f}, true},
                                     {{0.29412f, 0.29412f, 0.2549f, 0.9f}, true},
                                     {{0.09803f, 0.09803f, 0, 0.9f}, true},
                                     {{0, 0.2549f, 0.09803f, 0.9f}, true},
                                     {{0, 0.90196f, 0.90196f, 0.9f}},
                                     {{0.21568f, 0.88235f, 0.7647f, 0.9f}},
                                     {{1, 0.21568f, 0.88235f, 0.9f}},
                                     {{0.64705f, 0, 0.68627f, 0.9f}, true},
                                     {{0.88235f, 0.64705f, 1, 0.9f}},
                                     {{0.84313f, 0.84313f, 0.19607f, 0.9f}},
                                     {{0.49019f, 0.09803f, 0, 0.9f}, true},
                                     {{0.88235f, 0.7647f, 0.49019f, 0.9f}},
                                     {{0.2f, 0.19803f, 0, 0.9f}, true},
                                     {{0.49804f, 1, 0.49804f, 0.9f}},
                                     {{0, 0, 1, 0.9f}, true},
                                     {{0, 0.21568f, 1, 0.9f}},
                                     {{0, 0, 0.39215f, 0.9f}, true},
                                     {{0, 0.49804f, 1, 0.9f}, true},
                                     {{0.2549f, 0.74509f, 1, 0.9f}},
                                     {{0.72549f, 0.72549f, 0.72549f, 0.9f}},
                                     {{1, 0.2549f, 0, 0.9f}, true},
                                     {{0.0902f, 0.26667f, 0.74118f, 0.9f}},
                                     {{0, 0.47451f, 0.28235f, 1}, true},
                                     {{0.5f, 1, 1, 0.9f}},
                                     {{1, 1, 0.7f, 0.9f}},
                                     {{0, 0, 1, 0.9f}, true}};

}  // namespace

NumberGround getJockeyColor(int lColor, bool lRev) {
  const auto color = colors[lColor < 1 || lColor > 26 ? 0 : lColor];
  return lRev ? NumberGround{{1 - color.r, 1 - color.g, 1 - color.b, color.a}} : color;
}

}  // namespace ComHorseF
