// Brings the runners to the places and margins that the server has decided.
#pragma once

void prepare_steering();
float steered_step(int runner, float step);
