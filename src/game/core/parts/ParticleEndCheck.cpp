#include "engine/base/Log.h"
#include "engine/render/Particles.h"
#include "game/core/PoolMng.h"

// On effects that are seen once: they go back to their pool with the last spark.
class ParticleEndCheck : public Component {
public:
    FIELDS(recycle)

private:
    void onCreated() override {
        Particles* const particles = object().findInChildren<Particles>(true);
        if (!particles) return Log::errorOnce(name() + " has no particles that could end");
        particles->settings.loops = false;
        particles->onStopped(
            [this] { recycle ? PoolMng::Instance().Despawn(object()) : destroy(&object()); });
    }

    bool recycle = true;  // else it ends for good
};
COMPONENT(ParticleEndCheck);
