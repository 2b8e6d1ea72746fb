// The horses on the ranch of this region: what is known of each, their order, the filter and the selection.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/lifetime.h"
#include "state/ranch.h"

namespace RanchF {

inline Column<std::int64_t> gRanchID{gRanch};
inline Column<int> gRanchHHCNo{gRanch};  // its kind: the number in the server's catalogue
inline Column<int> gRanchGrade{gRanch}, gRanchGradePer{gRanch};
inline Column<std::string> gRanchSex{gRanch}, gRanchRunningMethod{gRanch}, gRanchFather{gRanch}, gRanchMother{gRanch};
inline Column<int> gRanchMinDistance{gRanch}, gRanchMaxDistance{gRanch};
inline Column<int> gRanchBorn{gRanch};             // 0 a race horse, 1 a mare, 2 a stallion
inline Column<int> gRanchCoinChamp_Count{gRanch};  // not 0: it may enter a full stable
inline Column<int> gRanchHR{gRanch}, gRanchHair{gRanch};
inline Column<std::string> gRanchSkill{gRanch};                           // four digits each: the skill, its level
inline Column<int> gRanchNotTransfer{gRanch};                             // 1: it may not be given away
inline Column<int> gRanchStatus{gRanch};                                  // 1: at auction
inline bool is_at_auction(int row) { return gRanchStatus[row] == 1; }     // it can do nothing else
inline Column<bool> gRanchIsNew{gRanch};                                  // it has arrived during this run
inline Column<bool> gRanchHidden{gRanch};                                 // by the filter
inline Column<float> gRanchHorseRotY{gRanch}, gRanchHorseHeadHD{gRanch};  // how it stands when it is shown

inline constexpr float line_height = 60;
inline float& gRanchScrollPos = of_login;

// What the requests send
inline Array<std::int64_t, 6>& gRanchCombineURRNo = of_login;  // five ids from 1 on; the first horse stays
inline int& gSelectTransferToRegion = of_login;                // 0: none is chosen

// Each switch of the filter hides the horses of its sort while it is off.
enum class Sort {
  three_stars,
  four_stars,
  five_stars,
  six_stars,
  sprinter,
  miler,
  stayer,
  male,
  female,
  style_1,
  style_2,
  style_3,
  style_4,
  transferable,
  not_transferable
};
inline constexpr int sorts = 15;
inline Array<bool, sorts>& gRanchSortIsOff = of_login;

int PushRanchList();            // gives back the new row
void DeleteRanchList(int row);  // the selection goes to the horse that takes its place

// After a change to the rows. New arrivals come first, then more stars, then the names in their order.
void SortRanchList();
void FillerFunc();                 // applies the filter, sorts, and selects the first
void HighlightRanchNo(int place);  // selects the first shown from this place on, or the last, and scrolls to it

}  // namespace RanchF
