/*
 * Objects form a tree in which each one owns its components and the parts below it. A change of
 * place only marks matrices as stale, from the object downwards, and matrix() works them out when
 * somebody asks. Whether an object is active depends on its own switch and on its parent;
 * refreshActive() compares the two with the present state and leaves the change to the World.
 * Regrouping touches both, so setParent() goes through both paths before it tells the components.
 */
#include "engine/object/Object.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/World.h"

Object& Object::create(Name name, Object* parent, bool active) {
    Object& object = *new Object(name);
    object.selfActive = active;
    Object& place = parent ? *parent : sceneRoot();
    // Attached before refreshActive(), which has to look at the parent.
    object.attach(place, place.parts.size());
    object.refreshActive();
    return object;
}

// Ends the whole subtree but doesn't touch the parent's list, so a single object has to be
// detached before it is deleted.
Object::~Object() {
    for (Component* component : own) delete component;
    for (Object* part : parts) delete part;
}

void Object::setLayer(int layer) { layerNumber = layer; }

void Object::setLayerOfAll(int layer) {
    setLayer(layer);
    for (Object* part : parts) part->setLayerOfAll(layer);
}

// ---- on and off ----

void Object::setActive(bool active) {
    if (selfActive == active) return;
    selfActive = active;
    refreshActive();
}

void Object::refreshActive() {
    // Below a parent that is off, setActive(true) only stores the wish.
    const bool now = selfActive && (!above || above->activeInTree);
    if (now == activeInTree) return;
    now ? World::current().activate(*this) : World::current().deactivate(*this);
}

// Raises the life number of the whole subtree and its components, inactive ones included. LifeRefs
// to them then read as null, while plain Refs still hold.
void Object::beginNextLife() {
    Living::beginNextLife();
    for (Component* component : own) {
        ++tagOf(component).life;
        component->stopTimedCalls();
    }
    for (Object* part : parts) part->beginNextLife();
}

// ---- the tree ----

void Object::attach(Object& parent, std::size_t index) {
    // Doesn't leave an earlier parent; detach() must have come first.
    above = &parent;
    parent.parts.insert(parent.parts.begin() + static_cast<std::ptrdiff_t>(index), this);
    moved();
}

void Object::detach() {
    if (!above) return;
    std::erase(above->parts, this);
    above = nullptr;
}

void Object::setParent(Object* parent, bool keepsPlace) {
    Object& next = parent ? *parent : ::sceneRoot();
    if (&next == above) return;
    // isBelow() is also true for the object itself. Without this check the tree could become a
    // ring, and the recursive walks would not end.
    if (next.isBelow(*this)) {
        Log::error(name() + " can't move below itself");
        return;
    }
    // Has to be taken before detach(), while the old parent still counts.
    const Matrix before = matrix();
    detach();
    attach(next, next.parts.size());
    if (keepsPlace) {
        // Undoes the new parent's matrix: below a parent at x 10 that is neither turned nor
        // scaled, an object at x 15 gets the local x 5.
        const Matrix local = next.matrix().inverse() * before;
        place = local.origin;
        turned = local.rotation();
        stretch = local.scale();
        moved();
    }
    refreshActive();
    tellRegrouped(keepsPlace);
}

void Object::tellRegrouped(bool keepsPlace) {
    // Walks by index, because a hook may add components and so move the vector's memory.
    for (std::size_t i = 0; i < own.size(); ++i) own[i]->onRegrouped(keepsPlace);
}

Object* Object::child(int index) const { return index >= 0 && index < childCount() ? parts[index] : nullptr; }

Object* Object::child(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (Object* part : parts) {
        if (part->name() != first) continue;
        Object* const found = slash == std::string_view::npos ? part : part->child(path.substr(slash + 1));
        // Several parts may share a name. If the rest of the path isn't found below this one, the
        // next is tried: for "a/b", a second "a" may have the "b".
        if (found) return found;
    }
    return nullptr;
}

// Depth first: whatever lies below a part comes before the part's next sibling.
Object* Object::descendant(Name name) const {
    for (Object* part : parts) {
        if (part->title == name) return part;
        if (Object* const found = part->descendant(name)) return found;
    }
    return nullptr;
}

int Object::siblingIndex() const {
    if (!above) return 0;
    return static_cast<int>(std::find(above->parts.begin(), above->parts.end(), this) - above->parts.begin());
}

void Object::setSiblingIndex(int index) {
    if (!above) return;
    std::vector<Object*>& row = above->parts;
    const auto from = std::find(row.begin(), row.end(), this);
    // An index beyond the ends means the first or last place.
    const auto to = row.begin() + std::clamp(index, 0, static_cast<int>(row.size()) - 1);
    // Rotating keeps the order of the others. In A B C D, moving A to 2 gives B C A D, and moving
    // D to 1 gives A D B C.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    tellRegrouped(true);
}

bool Object::isBelow(const Object& other) const {
    const Object* object = this;
    while (object && object != &other) object = object->above;
    return object != nullptr;
}

// ---- components ----

Component& Object::adopt(Component& component, const ComponentType& type) {
    component.owner = this;
    component.kind = &type;
    own.push_back(&component);
    ownHooks |= type.hooks;
    // Comes last, so that owner, kind and hooks are set when the component wakes.
    if (activeInTree) World::current().wake(component);
    return component;
}

Component* Object::add(Name typeName) {
    const ComponentType* const type = ComponentType::find(typeName);
    Component* const made = type ? add(*type) : nullptr;
    if (!made) Log::errorOnce(name() + ": there is no component '" + typeName.text() + "'");
    return made;
}

Component* Object::add(const ComponentType& type) {
    Component* const made = type.make();
    return made ? &adopt(*made, type) : nullptr;
}

Component* Object::find(const ComponentType& type) const {
    for (Component* component : own) {
        // Comparing the kind first saves the dynamic_cast for an exact match; matches() then lets
        // heirs count, too.
        if (component->kind == &type || type.matches(*component)) return component;
    }
    return nullptr;
}

void Object::removeNow(Component& component) {
    World& world = World::current();
    world.end(component);
    std::erase(own, &component);
    // Another component may have the same hook, so the bits are gathered anew instead of being
    // cleared.
    ownHooks = 0;
    for (const Component* other : own) ownHooks |= other->kind->hooks;
    // Queued with the World rather than deleted here, so a component can be removed from within
    // one of its own methods.
    world.ended.push_back(&component);
}

// ---- place ----

void Object::moved() {
    if (isStale) return;  // then so is all below
    isStale = true;
    for (Object* part : parts) part->moved();
}

void Object::setPosition(Vec2 position) { setLocalPosition(above ? above->toLocal(position) : position); }

void Object::setLocalPosition(Vec2 position) {
    if (position == place) return;
    // One such value would spread through the matrices to everything below.
    if (!position.isFinite()) {
        Log::errorOnce(name() + ": a position that is no number");
        return;
    }
    place = position;
    moved();
}

void Object::setRotation(float degrees) {
    if (degrees == turned || !std::isfinite(degrees)) return;
    turned = degrees;
    moved();
}

void Object::setScale(Vec2 scale) {
    if (scale == stretch || !scale.isFinite()) return;
    stretch = scale;
    moved();
}

const Matrix& Object::matrix() const {
    if (!isStale) return toWorldMatrix;
    // The parent is brought up to date first, so nothing fresh ever lies below something stale.
    // moved() relies on that when it stops early.
    toWorldMatrix = above ? above->matrix() * localMatrix() : localMatrix();
    isStale = false;
    // Counts recalculations, not calls of the setters: three moves between two questions count
    // once.
    ++moves;
    return toWorldMatrix;
}

unsigned Object::moveCount() const {
    // Takes in a change that is still pending, so that it shows in the count.
    matrix();
    return moves;
}

// ---- looking for objects ----

Object& sceneRoot() { return World::current().sceneRoot(); }
Object& keptRoot() { return World::current().keptRoot(); }

namespace {
void collectTagged(const Object& root, Name tag, std::vector<Object*>& found) {
    for (Object* part : root.children()) {
        // Skips everything below an inactive part as well.
        if (!part->isActive()) continue;
        if (part->tag() == tag) found.push_back(part);
        collectTagged(*part, tag, found);
    }
}
}  // namespace

std::vector<Object*> findAllTagged(Name tag) {
    std::vector<Object*> found;
    collectTagged(sceneRoot(), tag, found);
    collectTagged(keptRoot(), tag, found);
    return found;
}
