/*
 * Arming the blast is inline in the header; this only names the component.
 */
#include "game/battle/zones/BombArea.h"

COMPONENT(BombArea);
