#pragma once
#include <functional>

#include "engine/object/Object.h"

// A mark on the ground that says where a blow will land. It fills until then.
class AlertCtrl : public Component {
public:
    using Landing = std::function<void(Vec2 place)>;

    // When the time is up it tells where it ends, and goes back to its pool.
    void warn(float seconds, Landing landing);
    void hold(float seconds);  // filled already

protected:
    virtual Vec2 endPoint() const { return position(); }
};
