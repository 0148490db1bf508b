#include "game/core/PoolMng.h"
#include "game/core/names/events/animations.h"

// What marks in an animation can do to the animated object, or tell about it.
class AnimationEvent : public Component {
public:
    OPERATIONS(animatorFinished, DestroySelf, Event1, Event2, Event3, Event4)

private:
    void animatorFinished() { PoolMng::Instance().Despawn(object()); }
    void DestroySelf() { destroy(&object()); }
    void Event1() { fire(events::mark1, name()); }
    void Event2() { fire(events::mark2, name()); }
    void Event3() { fire(events::mark3, name()); }
    void Event4() { fire(events::mark4, name()); }
};
COMPONENT(AnimationEvent);
