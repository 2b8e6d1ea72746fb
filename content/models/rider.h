// The jockey in his racing crouch. He stands where the horse stands, and his states are as long as the horse's.
#pragma once
#include "engine/world/model.h"

const Model& jockey_model();
const Model& jockey_close_up();  // the same, down to the folds of his shirt
