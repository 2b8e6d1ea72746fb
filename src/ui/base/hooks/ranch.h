// What other features call in ranch/.
#pragma once
#include <cstdint>

namespace RanchF {
void PrepareRanchList();
}
namespace LegHorseF {
void PrepareLegHorseList();
}
namespace BreedInfoF {
// The pedigree of a race horse. One without an id is known by its number in the catalogue.
void show_race_horse(std::int64_t id, int catalogue_number);
}
