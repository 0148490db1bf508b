#include "engine/template/Scenes.h"
#include "game/core/Tour.h"

TOUR_STOP("gallery", 10) { Scenes::load("Gallery"); }
