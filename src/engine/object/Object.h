#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Name.h"
#include "engine/base/Vec2.h"
#include "engine/object/Component.h"
#include "engine/object/ComponentType.h"

// A thing in a scene: a name, a place and a tree of parts. What it does is told by its components.
class Object final : public Living {
public:
    // Stands at the origin of its parent, or of the scene. Whoever adds many parts first switches it on at
    // the end.
    static Object& create(Name name, Object* parent = nullptr, bool active = true);
    ~Object() override;

    const std::string& name() const { return title.text(); }
    Name nameId() const { return title; }
    void setName(Name name) { title = name; }
    Name tag() const { return tagName; }
    void setTag(Name tag) { tagName = tag; }
    int layer() const { return layerNumber; }
    void setLayer(int layer);       // see Layers.h
    void setLayerOfAll(int layer);  // and of all parts below

    // ---- on and off ----
    bool isActive() const { return activeInTree; }  // itself and everything above it
    bool isSelfActive() const { return selfActive; }
    void setActive(bool active);
    // Counts a new life of a pooled object: every LifeRef to it and its parts ends.
    void beginNextLife();

    // ---- the tree; the order of children is the order of drawing ----
    Object* parent() const { return above; }
    // Keeps its place in the world, or else its place within the parent. No parent: the scene.
    void setParent(Object* parent, bool keepsPlace = true);
    const std::vector<Object*>& children() const { return parts; }
    int childCount() const { return static_cast<int>(parts.size()); }
    Object* child(int index) const;              // none when there is no such child
    Object* child(std::string_view path) const;  // "Viewport/Content"; inactive ones, too
    Object* descendant(Name name) const;         // the first of that name at any depth, inactive ones, too
    int siblingIndex() const;
    void setSiblingIndex(int index);          // cut to the ends of the row; the last one is drawn last
    bool isBelow(const Object& other) const;  // or the same

    // ---- components ----
    template <class T>
    T& add() {
        return static_cast<T&>(adopt(*new T, typeOf<T>()));
    }
    Component* add(Name typeName);  // none for unknown names, which are logged
    Component* add(const ComponentType& type);
    template <class T>
    T* find() const;  // this kind or an heir
    template <class T>
    T* findInParents() const;  // itself first
    template <class T>
    T* findInChildren(bool inactiveToo = false) const;
    template <class T>
    std::vector<T*> findAllInChildren(bool inactiveToo = false) const;
    template <class T>
    T& findOrAdd() {
        T* const found = find<T>();
        return found ? *found : add<T>();
    }
    Component* find(const ComponentType& type) const;
    const std::vector<Component*>& components() const { return own; }
    void removeNow(Component& component);
    // All hooks that its components have, as bits of ComponentType::Hook.
    unsigned hooks() const { return ownHooks; }

    // ---- place: angles in degrees, counter-clockwise ----
    Vec2 position() const { return matrix().origin; }
    void setPosition(Vec2 position);
    Vec2 localPosition() const { return place; }
    void setLocalPosition(Vec2 position);
    float rotation() const { return turned; }
    void setRotation(float degrees);
    Vec2 scale() const { return stretch; }
    void setScale(Vec2 scale);
    void setScale(float scale) { setScale({scale, scale}); }
    Vec2 worldScale() const { return matrix().scale(); }
    const Matrix& matrix() const;  // from its own space to the world
    Matrix localMatrix() const { return Matrix::of(place, turned, stretch); }  // only to its parent's
    Vec2 toWorld(Vec2 point) const { return matrix() * point; }
    Vec2 toLocal(Vec2 point) const { return matrix().inverse() * point; }
    // Grows whenever it or something above it has moved.
    unsigned moveCount() const;

private:
    friend class World;

    explicit Object(Name name) : title(name) {}
    Component& adopt(Component& component, const ComponentType& type);
    void attach(Object& parent, std::size_t index);
    void detach();
    void refreshActive();
    void moved();
    void tellRegrouped(bool keepsPlace);

    Name title, tagName;
    int layerNumber = 0;
    unsigned ownHooks = 0;
    bool selfActive = true;
    bool activeInTree = false;
    mutable bool isStale = true;
    mutable unsigned moves = 0;
    Object* above = nullptr;
    std::vector<Object*> parts;
    std::vector<Component*> own;
    Vec2 place, stretch{1.0f, 1.0f};
    float turned = 0.0f;
    mutable Matrix toWorldMatrix;
};

// Ends it with the frame, or at once. Its memory stays until the frame is over, so that running hooks may
// finish.
void destroy(Object* object);
void destroyNow(Object* object);
void destroy(Component* component);

std::vector<Object*> findAllTagged(Name tag);  // active ones, in the order of the tree
// The first working component of that kind in the scene.
template <class T>
T* findInScene();

// ---- templates ----

template <class T>
T* Object::find() const {
    const ComponentType* const wanted = &typeOf<T>();
    for (Component* component : own) {
        if (component->kind == wanted) return static_cast<T*>(component);
    }
    if constexpr (!std::is_final_v<T>) {
        for (Component* component : own) {
            if (T* const heir = dynamic_cast<T*>(component)) return heir;
        }
    }
    return nullptr;
}

template <class T>
T* Object::findInParents() const {
    for (const Object* object = this; object; object = object->above) {
        if (T* const found = object->find<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* Object::findInChildren(bool inactiveToo) const {
    if (!inactiveToo && !activeInTree) return nullptr;
    if (T* const found = find<T>()) return found;
    for (const Object* part : parts) {
        if (T* const found = part->findInChildren<T>(inactiveToo)) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Object::findAllInChildren(bool inactiveToo) const {
    std::vector<T*> found;
    const auto search = [&found, inactiveToo](const auto& again, const Object& object) -> void {
        if (!inactiveToo && !object.isActive()) return;
        for (Component* component : object.own) {
            if (T* const one = dynamic_cast<T*>(component)) found.push_back(one);
        }
        for (const Object* part : object.parts) again(again, *part);
    };
    search(search, *this);
    return found;
}

template <class T>
T* Component::find() const {
    return owner->find<T>();
}

Object& sceneRoot();
Object& keptRoot();

template <class T>
T* findInScene() {
    if (T* const found = sceneRoot().findInChildren<T>()) return found;
    return keptRoot().findInChildren<T>();
}
