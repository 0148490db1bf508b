#include "engine/object/Object.h"

// On a part that is drawn: tells the creature it belongs to when it comes into view or leaves it. That one
// lists OPERATIONS(enterView, leaveView). Its animation goes on: whoever falls out of sight must still come
// to an end.
class ActiveChecker : public Component {
private:
    void onVisible(bool isVisible) override {
        for (const Object* above = &object(); above; above = above->parent()) {
            for (Component* component : above->components()) {
                if (component->callOperation(isVisible ? "enterView" : "leaveView")) return;
            }
        }
    }
};
COMPONENT(ActiveChecker);
