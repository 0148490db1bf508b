#pragma once
#include "engine/object/Object.h"
#include "engine/object/PooledCall.h"

// A mark on the ground that says where a blow will land. It fills until then.
class AlertCtrl : public Component {
public:
    using Landing = PooledCall<Vec2>;  // told the place

    // When the time is up it tells where it ends, and goes back to its pool.
    void warn(float seconds, Landing landing);
    void hold(float seconds);  // filled already

protected:
    virtual Vec2 endPoint() const { return position(); }
    bool stays() const;  // it follows nobody any more

private:
    void land();

    Landing landing;
    double staysFrom = 0.0;  // the world's second
};
