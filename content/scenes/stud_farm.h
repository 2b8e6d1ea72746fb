// The breeding farm. Each of its three horses stands where its list leaves the screen free: the stallion
// "HorseFHPmodel" on the right, the mare "HorseMHPmodel" on the left, the foal "HorseNewHPmodel" far to the right.
//
// "Breeding_Group" is the set of the film, with a camera and a sun of its own. Its horses "fhpHorse", "mhpHorse" and
// "BabyHorse" walk at 1.3 metres a second while "StableHorse" is 10; "Heart0" to "Heart4" face the camera.
#pragma once

void build_stud_farm_scene();
