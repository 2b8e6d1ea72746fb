// What every scene needs: the object that sounds come from, and a camera. Screens without a 3D set have nothing else.
#pragma once

void build_plain_scene();  // "AudioChannel" and "Main Camera"
