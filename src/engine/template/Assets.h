#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/object/Component.h"

// The one gate to what the package holds, by content path: "Assets/x/y.prefab" is the file assets/x/y.prefab.
// "x/y" is short for it. Types are Template and Picture.
namespace Assets {
// What is already loaded answers inside the call, anything new in a later frame, in the order of the requests. What
// can't be loaded answers with none and is logged once. Nothing answers once the owner is gone.
template <class T>
void load(Component& owner, std::string_view path, std::function<void(const T*)> done);
// For those who are never gone.
template <class T>
void load(std::string_view path, std::function<void(const T*)> done);

// Now, even if it has to be loaded first.
template <class T>
const T* get(std::string_view path);
// For names of types that come from templates; none for unknown ones.
const void* get(std::string_view type, std::string_view path);
bool hasType(std::string_view type);

// Forgets what is loaded: the next one who asks for it waits for a later frame.
void release(std::string_view path);
void releaseAll();

// ---- templates ----

using Done = std::function<void(const void*)>;
void load(Component* owner, std::string_view type, std::string_view path, Done done);

template <class T>
void load(Component& owner, std::string_view path, std::function<void(const T*)> done) {
    load(&owner, typeName<T>(), path, [done = std::move(done)](const void* asset) { done(static_cast<const T*>(asset)); });
}

template <class T>
void load(std::string_view path, std::function<void(const T*)> done) {
    load(nullptr, typeName<T>(), path, [done = std::move(done)](const void* asset) { done(static_cast<const T*>(asset)); });
}

template <class T>
const T* get(std::string_view path) {
    return static_cast<const T*>(get(typeName<T>(), path));
}
}  // namespace Assets
