#pragma once
#include "engine/object/Component.h"

// On a note that stands in for a panel which is still to come. It takes no orders.
class NotYet : public Component {};
