// Brings the runners to the places and margins that the server has decided.
#pragma once

void prepare_steering();
float steered_step(int runner, float step);

// What of the step keeps the server's order: nobody leads one who is placed before him by more than a quarter of what
// that one still has to run, and in the last 5 m by nothing. So he can never cross the line before him.
float step_in_order(int runner, float step);

// Near the finish nobody is stopped by one who is placed behind him, and who may have to wait for him.
bool lets_pass(int ahead, int runner);
