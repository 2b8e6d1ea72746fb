// Breeding the selected stallion and mare (C04).
#pragma once

namespace BreedInfoF {

void offer_breeding();  // asks how to pay, or tells what stands in the way

}  // namespace BreedInfoF
