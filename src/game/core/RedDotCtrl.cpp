/*
 * Registers the marker component, which has no behaviour of its own.
 */
#include "game/core/RedDotCtrl.h"

#include "engine/object/ComponentType.h"

COMPONENT(RedDotCtrl);
