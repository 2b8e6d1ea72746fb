#include "ui/widgets/funds.h"

#include "core/text.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"

using namespace PubF;

void UserGroupF::Draw_GroupCoinInOut(int lType, std::int64_t lValue, int lLeft, int lTop, int lWidth, int lHeight) {
  {
    const DrawF::Tint tint({0.1f, 0.1f, 0.1f, 0.9f});
    DrawF::DrawSimpleTexture(TexClass_Bar2, lLeft, lTop, lWidth, lHeight);
  }
  if (lType < Funds::gold_in || lType > Funds::credits) return;
  const Texture icons[] = {Texicon_gold_tag_add,    Texicon_diamond_add,    Texicon_coin_add,
                           Texicon_gold_tag_reduce, Texicon_diamond_reduce, Texicon_coin_reduce,
                           Texicon_gold_tag,        Texicon_diamond,        Texicon_coin};
  const bool is_gold = lType == Funds::gold_in || lType == Funds::gold_out || lType == Funds::gold;
  const int icon_width = is_gold ? 50 : 40, indent = icon_width + 10;
  DrawF::DrawSimpleTexture(icons[lType - Funds::gold_in], lLeft + 10, lTop + 6, icon_width, 35);
  draw_text(CStr(lValue), lLeft + indent, lTop, lWidth - indent, lHeight,
            {.color = {0.9f, 0.9f, 0, 0.9f}, .align = Align::centre, .fit = true});
}
