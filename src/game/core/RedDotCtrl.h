#pragma once
#include "engine/object/Component.h"

// Tells a red dot from the other parts of a control.
class RedDotCtrl : public Component {};
