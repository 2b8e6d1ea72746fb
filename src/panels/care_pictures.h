// The pictures of trainings, foods and equipment. Their names do not follow the numbers of rules/training.h and
// rules/equipment.h. Any other number has no picture.
#pragma once
#include "engine/pictures/resources.h"

// dark: of one that cannot be chosen now
Texture training_picture(int training, bool dark = false);
Texture feed_picture(int food, bool dark = false);
Texture item_picture(int item);
