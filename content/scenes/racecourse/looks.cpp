#include "content/scenes/racecourse/looks.h"

namespace racecourse {

const Look& look_of(int land) {
  static Look plain;
  return plain = {.lands = {land}, .boards = "", .livery = {0.10f, 0.30f, 0.19f}};
}

}  // namespace racecourse
