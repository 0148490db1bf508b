#pragma once
#include "engine/object/Object.h"

// A manager of which there is one, and which lives on from scene to scene:
//     class PostMng : public MonoSingleton<PostMng> { void onInstance() override; };
// It comes with a scene or is made when somebody first asks for it.
template <class T>
class MonoSingleton : public Component {
public:
    static T& Instance() {
        if (!only) only = findInScene<T>();
        if (!only) return Object::create(typeName<T>(), &keptRoot()).template add<T>();
        return *only;
    }

protected:
    // In place of onCreated: a second one, which a scene may bring along, never gets here.
    virtual void onInstance() {}

private:
    void onCreated() final {
        if (only && only != this) {
            setEnabled(false);
            destroy(this);
            return;
        }
        only = static_cast<T*>(this);
        object().setParent(&keptRoot());
        onInstance();
    }

    static inline Ref<T> only;
};
