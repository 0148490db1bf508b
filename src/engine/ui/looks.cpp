#include "engine/animation/LookAccess.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

// In this order: where there is a group, clips fade all of it.
CLIPS_CHANGE(CanvasGroup);
CLIPS_CHANGE(Image);
CLIPS_CHANGE(Graphic);
