// Where the stable's horses train: each ground lies far from the others, and is hidden until its training is shown.
#pragma once

void add_training_grounds();
