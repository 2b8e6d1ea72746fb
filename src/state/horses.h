// The player's horses: those in the stable (gHOR), and those on the breeding farm (gBHO).
#pragma once
#include <utility>

#include "core/record.h"
#include "core/rows.h"
#include "engine/pictures/own_picture.h"
#include "state/lookup.h"

namespace PubF {

inline Rows gHOR;
#define FIELD(read, name) inline Column<decltype(std::declval<Fields>().read())> name{gHOR};
#include "state/horse_record.inc"
#undef FIELD

inline Column<int> gHORSortID{gHOR};               // the row that the list of horses shows at this place
inline Column<int> gHORCurSkillPoint{gHOR};        // sum of the twelve skills
inline Column<OwnPicture> gHORTexture{gHOR};       // its coat, none until it is composed,
inline Column<OwnPicture> gHORTrainTexture{gHOR};  // and with its equipment

}  // namespace PubF

namespace BreedF {

inline Rows gBHO;
#define FIELD(read, name) inline Column<decltype(std::declval<Fields>().read())> name{gBHO};
#include "state/breeding_record.inc"
#undef FIELD

inline Column<int> gBHO_MaxSkill11{gBHO}, gBHO_MaxSkill12{gBHO};
inline Column<int> gBHO_CurSkillPoint{gBHO};   // sum of the twelve skills
inline Column<OwnPicture> gBHO_Texture{gBHO};  // its coat, none until it is composed

}  // namespace BreedF

namespace MainScrF {
inline Lookup<int, 21> gStableList;           // the row of gHOR in each stall, 1 to 20; 0 for an empty one
inline Lookup<bool, 21> gLoadStableHorseTex;  // the horse in this stall wears its coat
}  // namespace MainScrF
