#pragma once
#include "engine/object/Object.h"
#include "engine/render/Picture.h"

// How clips reach the look of a kind of component.
struct LookAccess {
    Component* (*find)(const Object&);
    float (*alpha)(const Component&);
    void (*setAlpha)(Component&, float);
    const Picture* (*picture)(const Component&);  // none where there are only colours
    void (*setPicture)(Component&, const Picture*);

    static bool add(const LookAccess& access);
    // For the first of the object's components that has a look.
    static const LookAccess* of(const Object& object, bool needsPicture);
};

template <class T>
constexpr LookAccess lookAccessOf() {
    LookAccess access{[](const Object& object) -> Component* { return object.find<T>(); },
                      [](const Component& component) { return static_cast<const T&>(component).alpha(); },
                      [](Component& component, float alpha) { static_cast<T&>(component).setAlpha(alpha); },
                      nullptr, nullptr};
    if constexpr (requires(T& shown) { shown.setPicture(shown.picture()); }) {
        access.picture = [](const Component& component) {
            return static_cast<const T&>(component).picture();
        };
        access.setPicture = [](Component& component, const Picture* picture) {
            static_cast<T&>(component).setPicture(picture);
        };
    }
    return access;
}

// In the class's source: clips can fade it and change its picture, if it has one.
#define CLIPS_CHANGE(Type) static const bool isChangedByClips##Type = LookAccess::add(lookAccessOf<Type>())
