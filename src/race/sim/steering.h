// Brings the runners to the places and margins that the server has decided.
#pragma once

void prepare_steering();
float steered_step(int runner, float step);
bool lets_pass(int ahead, int runner);  // in the last metres, one who must finish before him
