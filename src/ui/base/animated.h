// Pictures and panels that move. Channels keep the timing of what the caller draws on them.
#pragma once
#include <span>

#include "core/checked.h"
#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace DrawF {

inline constexpr int last_animation_channel = 20, last_jump_channel = 10;

// A picture that runs through its frames, each shown for its time in ms.
void DrawAnimation(std::span<const Texture> lTexture, std::span<const int> lTimeFrame, int lLeft, int lTop, int lWidth,
                   int lHeight, float lTimeElapsed, int lChannel);

// A picture that hops every 1.5 s.
void DrawButtonJump(Texture lTexture, int lLeft, int lTop, float lTimeElapsed, int lChannel);

// How far a panel has slid in; the caller keeps it. All 0: it starts anew.
struct MoveIn {
  float x = 0, y = 0, alpha = 0;
};
// lLeftToRight: 1 from the left, 2 from the right; lTopToBottom: 1 from the top, 2 from the bottom; 0: not at all. The
// GUI colour keeps the panel's alpha, so what is drawn next on it fades with it.
MoveIn DrawTextureMoveIn(Texture lTexture, int lLeft, int lTop, int lLeftToRight, int lTopToBottom, MoveIn lRetVector3,
                         float lMSec, float lTimeElapsed);

}  // namespace DrawF
