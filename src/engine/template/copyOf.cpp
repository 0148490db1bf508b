/*
 * Copies a live object in two walks over the same tree. copyParts() makes the objects and
 * components and notes which copy belongs to which original; copyFields() then carries the values
 * across. One walk would not do, since a field may mean a part that has not been made yet. The
 * FieldCopier is shared by both, as its map links them.
 */
#include "engine/template/copyOf.h"

#include <unordered_map>
#include <variant>

#include "engine/object/Object.h"

namespace {
// Takes the fields of one component and gives them to another one of the same kind, which lists the same
// ones.
class FieldCopier : public FieldVisitor {
public:
    // The first visit stores the values in taken, the second gives them back by position alone, so
    // both components must visit their fields in the same order.
    void copy(Component& from, Component& to) {
        taken.clear();
        next = 0;
        isTaking = true;
        from.visitFields(*this);
        isTaking = false;
        to.visitFields(*this);
    }

    std::unordered_map<void*, void*> copies;  // of objects and components

private:
    using Parts = std::vector<void*>;

    void value(const char*, bool& field) override { pass(field); }
    void value(const char*, int& field) override { pass(field); }
    void value(const char*, float& field) override { pass(field); }
    void value(const char*, std::string& field) override { pass(field); }
    void value(const char*, Name& field) override { pass(field); }
    void value(const char*, Vec2& field) override { pass(field); }
    void value(const char*, Color& field) override { pass(field); }
    void choice(const char*, std::span<const std::string_view>, int& number) override { pass(number); }
    std::size_t beginList(const char*, std::size_t now) override {
        // The length travels like an int field: in the second visit the target is told that of the
        // original's list.
        int count = static_cast<int>(now);
        pass(count);
        return static_cast<std::size_t>(count);
    }
    void endList() override {}
    void parts(const char*, std::string_view, int, Parts& now) override {
        pass(now);
        for (void*& part : now) {
            // A pointer to something outside the original is not in the map and stays as it is, so
            // both then share what it points at.
            const auto copy = copies.find(part);
            if (!isTaking && copy != copies.end()) part = copy->second;
        }
    }

    template <class Value>
    void pass(Value& field) {
        if (isTaking) {
            taken.emplace_back(field);
        } else if (next < taken.size()) {
            // A value of another type is passed over: the field keeps its own, and the next ones
            // stay in step.
            if (const Value* const known = std::get_if<Value>(&taken[next++])) field = *known;
        }
    }

    std::vector<std::variant<bool, int, float, std::string, Name, Vec2, Color, Parts>> taken;
    std::size_t next = 0;
    bool isTaking = false;
};

Object& copyParts(const Object& original, Object* parent, FieldCopier& copier) {
    Object& copy = Object::create(original.nameId(), parent, false);
    copy.setTag(original.tag());
    copy.setLayer(original.layer());
    copy.setLocalPosition(original.localPosition());
    copy.setRotation(original.rotation());
    copy.setScale(original.scale());
    copier.copies[const_cast<Object*>(&original)] = &copy;
    for (Component* component : original.components()) {
        // Both sides go in as Component pointers, the type that copyFields() casts back to.
        if (Component* const made = copy.add(component->type())) copier.copies[component] = made;
    }
    for (const Object* part : original.children()) {
        copyParts(*part, &copy, copier).setActive(part->isSelfActive());
    }
    return copy;
}

void copyFields(const Object& original, FieldCopier& copier) {
    for (std::size_t i = 0; i < original.components().size(); ++i) {
        Component& from = *original.components()[i];
        const auto to = copier.copies.find(&from);
        if (to == copier.copies.end()) continue;
        static_cast<Component*>(to->second)->setEnabled(from.isEnabled());
        copier.copy(from, *static_cast<Component*>(to->second));
    }
    for (const Object* part : original.children()) copyFields(*part, copier);
}
}  // namespace

Object& copyOf(const Object& original, Object* parent) {
    FieldCopier copier;
    Object& copy = copyParts(original, parent, copier);
    copyFields(original, copier);
    // Comes last, so that the copy is not active before its fields have their values.
    copy.setActive(original.isSelfActive());
    return copy;
}
