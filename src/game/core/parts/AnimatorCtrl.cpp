#include "engine/object/ComponentType.h"
#include "game/core/EventMng.h"

// Tells that an animation is over, with the event that the template names.
class AnimatorCtrl : public Component {
public:
    FIELDS(finishMessage)
    OPERATIONS(AnimationFinished)

private:
    void AnimationFinished() {
        if (!finishMessage.empty()) EventMng::Trigger(finishMessage);
    }

    std::string finishMessage;
};
COMPONENT(AnimatorCtrl);
