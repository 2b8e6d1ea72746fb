// The offer of more places on the breeding farm, for medals (B16).
#pragma once
#include <string_view>

class Reply;

void offer_farm_places(std::string_view text);
void tell_farm_is_full();       // with that offer
void take_full_farm(Reply& r);  // the same after a refusal, which tells how many horses and places there are
