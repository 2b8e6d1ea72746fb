// The pedigree that the breeding box shows: of one horse, or of the foal that a pair would have. The server is asked
// once for each horse (B12). Other features open it by show_race_horse.
#pragma once
#include <array>

#include "core/lifetime.h"
#include "ranch/breeding/born_detail.h"

namespace BreedInfoF {

enum Type { of_parent = 1, of_pair, of_foal, of_race_horse };

// Position 0 is the horse itself. Its ancestors follow generation by generation, each sire before his mate.
inline constexpr int positions = 31;
using Pedigree = std::array<BornDetail, positions>;
constexpr int sire_of(int position) { return 2 * position + 1; }
constexpr int dam_of(int position) { return 2 * position + 2; }
constexpr bool is_sire(int position) { return position % 2 == 1; }

inline int& gBreedInfo_Type = of_login;
inline int& gBreedInfo_Born1 = of_login;  // of the horse itself
inline Pedigree& shown_pedigree = of_login;
inline std::array<int, positions>& gNoofSameHorse = of_login;  // how often a pair's ancestor stands in it; else 0

// By their rows of gBHO
void show_farm_horse(int row);
void show_pair(int sire, int mare);

}  // namespace BreedInfoF
