// The strips of icons that tell how a horse was prepared and how it ran. The server sends them as codes.
#include <algorithm>

#include "core/number.h"
#include "core/text.h"
#include "state/frame.h"
#include "state/race_table.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/horse_panel.h"

namespace PubF {
namespace {

std::string_view part(std::string_view codes, std::size_t from, std::size_t length) {
  return from < codes.size() ? codes.substr(from, length) : "";
}

// A row of races: the tag of the class, and the place that the horse came in. A class is a digit; a place is 1 to 9, or
// A to K for 10 to 20. Races that can't be read are left out.
class Results {
 public:
  enum Look { joined, narrow };
  Results(int left, int top, Look look) : left_(left), top_(top), look_(look) {}

  void add(std::string_view race_class, std::string_view place) {
    const Texture tag = class_tag(to_int(Val(race_class)));
    const char code = place.empty() ? '0' : place[0];
    const bool unplaced = code >= 'A' && code <= 'K';
    if (!tag || !(unplaced || (code >= '1' && code <= '9'))) return;
    if (look_ == joined && shown_ > 0) DrawF::DrawSimpleTexture(Textag_record_arrow_2, left_ - 11, top_ + 17);
    if (look_ == narrow)
      DrawF::DrawSimpleTexture(tag, left_, top_ + 3, 25, 50);
    else
      DrawF::DrawSimpleTexture(tag, left_, top_ + 3);
    DrawF::DrawText(unplaced ? "x" : place, left_, top_ + 27, look_ == narrow ? 25 : 30, 20, 0.9f,
                    code == '1' ? Color{1, 1, 0, 1} : Color{0.8f, 0.8f, 0.8f, 0.9f}, gDefaultColor, Align::centre);
    left_ += look_ == narrow ? 26 : 36;
    ++shown_;
  }

 private:
  static Texture class_tag(int race_class) {
    switch (race_class) {
      case 0: return Textag_record_CI;
      case 6: return Textag_record_GIII;
      case 7: return Textag_record_GII;
      case 8: return Textag_record_GI;
      case 9: return Textag_record_GI_int;
      default: return {};
    }
  }

  int left_, top_;
  Look look_;
  int shown_ = 0;
};

}  // namespace

// Three characters a skill: its code, 1 to 9 and A to C, and its level in two digits.
void DrawRaceHorseSkill(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lHorseSkill) {
  int left = lLeft;
  for (std::size_t at = 0; at < lHorseSkill.size(); at += 3) {
    const char code = lHorseSkill[at];
    const int skill = code >= 'A' && code <= 'C' ? code - 'A' + 10 : code >= '1' && code <= '9' ? code - '0' : 0;
    const int level = std::min(to_int(Val(part(lHorseSkill, at + 1, 2))), 50);
    if (skill == 0 || level < 0) continue;
    DrawF::Draw_Skill(skill, level, false, left, lTop, lWidth, lHeight, false);
    left += 49;
  }
}

// One character each: 1 to 4 free foods, 5 to C foods, D to K trainings.
void DrawHorseTrain(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lTrainList) {
  int left = lLeft + 2;
  for (const char code : lTrainList) {
    const Texture icon = code >= '1' && code <= '4'   ? Texfood_free[code - '0']
                         : code == '5'                ? Texfood[8]
                         : code >= '6' && code <= '9' ? Texfood[code - '5']
                         : code >= 'A' && code <= 'C' ? Texfood[code - 'A' + 5]
                         : code >= 'D' && code <= 'K' ? Textrain[code - 'D' + 1]
                                                      : Texture{};
    DrawF::DrawSimpleTexture(icon, left, lTop, lWidth, lHeight);
    left += 49;
  }
}

int DrawAllowTrain(int lAllowTrain, int lDrink, int lLeft, int lTop, int lWidth, int lHeight) {
  const int state = lAllowTrain < 1 ? 3 : lDrink < 1 ? 4 : lAllowTrain < 6 ? 2 : 1;
  const Texture signs[] = {Texsign_condition_good, Texsign_condition_normal, Texsign_condition_bad,
                           Texsign_condition_thirsty};
  DrawF::DrawSimpleTexture(signs[state - 1], lLeft, lTop, lWidth, lHeight);
  return state;
}

void DrawRaceLastTenRecord(int lLeft, int lTop, std::string_view lLastTenRecord) {
  Results results(lLeft, lTop, Results::joined);
  for (std::size_t at = 0; at < lLastTenRecord.size(); at += 2)
    results.add(part(lLastTenRecord, at, 1), part(lLastTenRecord, at + 1, 1));
}

// Eight characters a race: class, region, race number in two digits, place, jockey.
void DrawHorseLastTenRecord(int lLeft, int lTop, std::string_view lLastTenRecord) {
  Results results(lLeft, lTop, Results::joined);
  for (std::size_t at = 0; at < std::min<std::size_t>(lLastTenRecord.size(), 80); at += 8) {
    const std::string_view race_class = part(lLastTenRecord, at, 1);
    const int number = to_int(Val(part(lLastTenRecord, at + 2, 2)));
    const bool known = race_class == "9" ? number > 0 : number >= 1 && number <= RaceF::gNoofRaceList;
    if (known || Val(race_class) == 0) results.add(race_class, part(lLastTenRecord, at + 4, 1));
  }
}

// The mark of the entry, then five characters a race: class, place, points in three digits.
int DrawHorseKing20Record(int lLeft, int lTop, std::string_view lHorseKingList) {
  Results results(lLeft, lTop, Results::narrow);
  int points = 0;
  for (std::size_t at = 1; at < lHorseKingList.size(); at += 5) {
    results.add(part(lHorseKingList, at, 1), part(lHorseKingList, at + 1, 1));
    points += to_int(Val(part(lHorseKingList, at + 2, 3)));
  }
  return points;
}

}  // namespace PubF
