// The player's horses: those in the stable (gHOR), and those on the breeding farm (gBHO).
#pragma once
#include <utility>

#include "core/lifetime.h"
#include "core/record.h"
#include "core/rows.h"
#include "engine/pictures/own_picture.h"
#include "state/lookup.h"

namespace PubF {

inline Rows gHOR{of_region};
#define FIELD(read, name) inline Column<decltype(std::declval<Fields>().read())> name{gHOR};
#include "state/horse_record.inc"
#undef FIELD

inline Column<int> gHORSortID{gHOR};               // the row that the list of horses shows at this place
inline Column<int> gHORCurSkillPoint{gHOR};        // sum of the twelve skills
inline Column<OwnPicture> gHORTexture{gHOR};       // its coat, none until it is composed,
inline Column<OwnPicture> gHORTrainTexture{gHOR};  // and with its equipment

}  // namespace PubF

namespace BreedF {

inline Rows gBHO{of_region};
#define FIELD(read, name) inline Column<decltype(std::declval<Fields>().read())> name{gBHO};
#include "state/breeding_record.inc"
#undef FIELD

inline Column<int> gBHO_MaxSkill11{gBHO}, gBHO_MaxSkill12{gBHO};
inline Column<int> gBHO_CurSkillPoint{gBHO};   // sum of the twelve skills
inline Column<OwnPicture> gBHO_Texture{gBHO};  // its coat, none until it is composed

}  // namespace BreedF

namespace MainScrF {

inline constexpr int stalls = 20;
inline Lookup<int, stalls + 1>& gStableList = of_region;  // the row of gHOR in each stall; 0 for an empty one

enum Whereabouts { at_home, away_training, away_racing };
inline Column<Whereabouts> gHorseInStable{PubF::gHOR};  // as the home screen's last frame found it

// The trainer's first and second advice: a training or a food, 0 for none
inline Column<int> gTips_TrainNo1{PubF::gHOR}, gTips_TrainNo2{PubF::gHOR};
inline Column<int> gTips_EatNo1{PubF::gHOR}, gTips_EatNo2{PubF::gHOR};

}  // namespace MainScrF
