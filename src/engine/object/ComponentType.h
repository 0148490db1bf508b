#pragma once
#include <concepts>
#include <string_view>

#include "engine/base/Name.h"
#include "engine/object/Component.h"

// What the engine knows of a kind of component: its name, how to make one, and which hooks it has.
struct ComponentType {
    enum Hook : unsigned {
        PhysicsStep = 1 << 0,
        Frame = 1 << 1,
        LateFrame = 1 << 2,
        Collision = 1 << 3,
        Trigger = 1 << 4,
        CollisionStay = 1 << 5,
        TriggerStay = 1 << 6,
        Press = 1 << 7,  // down, up, click
        Hover = 1 << 8,  // enter, leave
        Drag = 1 << 9,
        Visible = 1 << 10,
        Draw = 1 << 11,
        DrawScope = 1 << 12,
    };

    Name name;
    unsigned hooks;
    Component* (*make)();               // answers with none where only heirs can be made
    bool (*matches)(const Component&);  // this kind or an heir

    bool has(Hook hook) const { return (hooks & hook) != 0; }

    // For names that come from templates and tables. None for unknown ones.
    static const ComponentType* find(Name name);
    static bool add(const ComponentType& type);
};

// In the class's source: makes it known by its name.
#define COMPONENT(Type) static const bool isKnown##Type = ComponentType::add(typeOf<Type>())

// True where T or one of its bases overrides the hook, private overrides included.
#define OVERRIDES_HOOK(T, hook)                                   \
    (!requires {                                                  \
        { &T::hook } -> std::same_as<decltype(&Component::hook)>; \
    })

template <class T>
constexpr unsigned hooksOf() {
    unsigned hooks = 0;
    if (OVERRIDES_HOOK(T, onPhysicsStep)) hooks |= ComponentType::PhysicsStep;
    if (OVERRIDES_HOOK(T, onFrame)) hooks |= ComponentType::Frame;
    if (OVERRIDES_HOOK(T, onLateFrame)) hooks |= ComponentType::LateFrame;
    if (OVERRIDES_HOOK(T, onCollisionEnter) || OVERRIDES_HOOK(T, onCollisionExit))
        hooks |= ComponentType::Collision;
    if (OVERRIDES_HOOK(T, onTriggerEnter) || OVERRIDES_HOOK(T, onTriggerExit))
        hooks |= ComponentType::Trigger;
    if (OVERRIDES_HOOK(T, onCollisionStay)) hooks |= ComponentType::CollisionStay;
    if (OVERRIDES_HOOK(T, onTriggerStay)) hooks |= ComponentType::TriggerStay;
    if (OVERRIDES_HOOK(T, onPointerDown) || OVERRIDES_HOOK(T, onPointerUp) ||
        OVERRIDES_HOOK(T, onPointerClick)) {
        hooks |= ComponentType::Press;
    }
    if (OVERRIDES_HOOK(T, onPointerEnter) || OVERRIDES_HOOK(T, onPointerLeave)) hooks |= ComponentType::Hover;
    if (OVERRIDES_HOOK(T, onDragBegin) || OVERRIDES_HOOK(T, onDrag) || OVERRIDES_HOOK(T, onDragEnd)) {
        hooks |= ComponentType::Drag;
    }
    if (OVERRIDES_HOOK(T, onVisible)) hooks |= ComponentType::Visible;
    if (OVERRIDES_HOOK(T, onDraw)) hooks |= ComponentType::Draw;
    if (OVERRIDES_HOOK(T, onDrawBegin) || OVERRIDES_HOOK(T, onDrawEnd)) hooks |= ComponentType::DrawScope;
    return hooks;
}

template <class T>
const ComponentType& typeOf() {
    static const ComponentType type{
        typeName<T>(), hooksOf<T>(),
        [] {
            if constexpr (std::is_abstract_v<T> || !std::is_default_constructible_v<T>) {
                return static_cast<Component*>(nullptr);
            } else {
                return static_cast<Component*>(new T);
            }
        },
        [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }};
    return type;
}
