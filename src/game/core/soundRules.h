#pragma once
#include "engine/base/Name.h"

// How a sound behaves in a turmoil.
struct SoundRule {
    int atOnce = 100;     // so many of it; further ones are not heard
    double pause = 0.0;   // seconds after one until the next is heard
    float music = 1.0f;   // what is left of the music meanwhile
    bool isShot = false;  // of those only some are heard together, whatever they are
};

// Those with a number at their end behave like the one without.
const SoundRule& soundRule(Name sound);
