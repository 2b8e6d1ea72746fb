#include "ranch/breeding/pedigree.h"

#include <algorithm>
#include <span>
#include <vector>

#include "net/kit.h"
#include "ranch/breeding/rows.h"
#include "ui/base/hooks/ranch.h"
#include "ui/popup.h"

namespace BreedInfoF {
namespace {

// The server tells a pedigree line by line, a sire's whole side before his mate's.
constexpr std::array<int, positions> positions_as_sent{
    0,                                                        //
    1, 3, 7,  15, 16, 8,  17, 18, 4, 9,  19, 20, 10, 21, 22,  // the sire's side
    2, 5, 11, 23, 24, 12, 25, 26, 6, 13, 27, 28, 14, 29, 30};

// A horse is known by any of these; 0 says nothing.
struct Numbers {
  std::int64_t race_id = 0, farm_id = 0;
  int catalogue_number = 0;
  bool has_id() const { return race_id != 0 || farm_id != 0; }
};

struct Known {
  Numbers numbers;
  Pedigree pedigree;
};
std::vector<Known> known_horses;  // for the whole run

struct Asked {
  Numbers numbers;
  BornDetail horse = {};
};
Asked first, second;  // the second is the mare of the last pair

bool same(std::int64_t wanted, std::int64_t found) { return wanted != 0 && wanted == found; }
bool is_kind(const Numbers& wanted, const Numbers& has) {
  return same(wanted.catalogue_number, has.catalogue_number) && (wanted.race_id == 0 || has.race_id == 0);
}
bool is_horse(const Numbers& wanted, const Numbers& has) {  // of one without an id there is only the kind to say
  return wanted.has_id() ? same(wanted.race_id, has.race_id) || same(wanted.farm_id, has.farm_id)
                         : is_kind(wanted, has) && !has.has_id();
}

const Pedigree* pedigree_of(const Asked& asked) {
  const auto known = std::ranges::find_if(
      known_horses, [&](const Numbers& has) { return is_horse(asked.numbers, has); }, &Known::numbers);
  return known == known_horses.end() ? nullptr : &known->pedigree;
}

// The server may name the kind alone. Such an answer is for the horse that was asked for, not for others of its kind.
void take_by_kind(const Asked& asked, std::span<const Known> answer) {
  if (pedigree_of(asked)) return;
  const auto fits = [&](const Numbers& has) { return is_kind(asked.numbers, has); };
  if (const auto one = std::ranges::find_if(answer, fits, &Known::numbers); one != answer.end())
    known_horses.push_back({asked.numbers, one->pedigree});
}

// Shows the ancestors of a horse behind a position, as far as there is room.
void graft(int position, const Pedigree& pedigree, int from) {
  if (position >= positions) return;
  shown_pedigree[position] = pedigree[from];
  graft(sire_of(position), pedigree, sire_of(from));
  graft(dam_of(position), pedigree, dam_of(from));
}

void place(int position, const Asked& asked) {
  graft(position, *pedigree_of(asked), 0);
  shown_pedigree[position] = asked.horse;
}

bool CheckSameHorse2(const BornDetail& horse, const BornDetail& other) {
  return horse.id != 0 ? horse.id == other.id : !horse.name.empty() && horse.name == other.name;
}

void PrepareSameHorse() {
  for (int position = 1; position < positions; ++position)
    for (int other = 1; other < positions; ++other)
      gNoofSameHorse[position] +=
          is_sire(position) == is_sire(other) && CheckSameHorse2(shown_pedigree[position], shown_pedigree[other]);
}

// False while a pedigree is missing
bool Start_Breed() {
  const bool is_pair = gBreedInfo_Type == of_pair;
  if (!pedigree_of(first) || (is_pair && !pedigree_of(second))) return false;
  gNoofSameHorse = {};
  place(is_pair ? sire_of(0) : 0, first);
  if (is_pair) {
    place(dam_of(0), second);
    PrepareSameHorse();
  }
  open_popup(gShowBreedInfo);
  return true;
}

std::string detail_of(int row) {
  using namespace BreedF;
  BornDetail horse{gBHO_HOR_ID[row], gBHO_Name[row],  gBHO_HHC_No[row],         gBHO_HHC_Name[row],
                   gBHO_Region[row], gBHO_Grade[row], float(gBHO_GradePer[row])};
  for (int skill = 1; skill <= BornDetail::skills_told; ++skill)
    if (skill_level(row, skill) >= BornDetail::strong_level) horse.strong_skills.insert(skill);
  return setBornDetail(horse);
}

bool is_foal(int row) { return BreedF::gBHO_HOR_ID[row] == 0; }

Asked farm_horse(int row) {
  using namespace BreedF;
  const BornDetail horse = getBornDetail(detail_of(row));
  if (is_foal(row)) return {{.farm_id = gBHO_ID[row]}, horse};
  return {{.race_id = gBHO_HOR_ID[row], .catalogue_number = gBHO_HHC_No[row]}, horse};
}

void open_or_ask(Type type, const Asked& horse) {
  gBreedInfo_Type = type;
  first = horse;
  if (!Start_Breed()) NetProcessF::start_request("B12");
}

}  // namespace

void show_race_horse(std::int64_t id, int catalogue_number) {
  open_or_ask(of_race_horse, {{.race_id = id, .catalogue_number = catalogue_number}});
}

void show_farm_horse(int row) {
  gBreedInfo_Born1 = BreedF::gBHO_Born[row];
  open_or_ask(is_foal(row) ? of_foal : of_parent, farm_horse(row));
}

void show_pair(int sire, int mare) {
  second = farm_horse(mare);
  open_or_ask(of_pair, farm_horse(sire));
}

}  // namespace BreedInfoF

using namespace BreedInfoF;

void NetProcessF::RanchBreedInfo(Body& b) {
  const Numbers &one = first.numbers, &other = second.numbers;
  b.head().add(one.race_id, other.race_id, one.catalogue_number, other.catalogue_number, one.farm_id);
}

void NetProcessF::Result_RanchBreedInfo(Reply& r) {
  std::vector<Known> answer;
  for (int records = r.count(); records > 0; --records) {
    Known& known = answer.emplace_back();
    read_into(r, known.numbers.race_id, known.numbers.farm_id, known.numbers.catalogue_number);
    for (const int position : positions_as_sent) known.pedigree[position] = getBornDetail(r.text());
  }
  known_horses.insert(known_horses.end(), answer.begin(), answer.end());
  take_by_kind(first, answer);
  std::ranges::reverse(answer);  // of two that name the same kind, the mare's came last
  take_by_kind(second, answer);
  if (!Start_Breed()) show_message("Breed_NotFound");
}

void NetProcessF::Refused_RanchBreedInfo(Reply& r) { explain(r, {{1, "Breed_NotFound"}}); }
