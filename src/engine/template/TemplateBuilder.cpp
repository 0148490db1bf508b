#include "engine/template/TemplateBuilder.h"

#include <algorithm>

#include "engine/object/Layers.h"
#include "engine/template/values.h"
#include "engine/ui/UiPart.h"

namespace {
constexpr int mostStandInDepth = 3;

bool isController(const Element& element) { return element.find("controller") != nullptr; }

bool isActive(const Element& element) {
    bool active = true;
    if (const std::string* const text = element.find("active"); text && !readValue(*text, active)) {
        element.complain("active can't be '" + *text + "'");
    }
    return active;
}
}  // namespace

Object& TemplateBuilder::build(Object* parent) {
    const Element& root = source.root();
    const std::string_view name = root.text("name");
    Object& top = make(root, parent, name.empty() ? source.name() : name);
    // The size is asked anew each time, because standIn() appends while fields are being filled.
    for (std::size_t i = 0; i < all.size(); ++i) fillFields(i);
    top.setActive(isActive(root));
    return top;
}

// ---- objects ----

Object& TemplateBuilder::make(const Element& from, Object* parent, Name name) {
    element = &from;
    typeName = "Object";
    Object& object = Object::create(name, parent, false);
    // An index and no reference, since the parts made below may move the vector's storage. For a
    // top with parts a and c, where a holds b, the indexes are top 0, a 1, b 2, c 3 and the ends
    // 4, 3, 3, 4.
    const std::size_t index = all.size();
    all.push_back({&object, &from, 0});
    addComponents(object);
    place(object);
    for (const Element& part : from.parts) {
        if (part.tag == "Template") {
            // Listed but not made. What stands in it is left to the inner template, so its end is
            // simply the next index.
            all.push_back({nullptr, &part, all.size() + 1});
        } else {
            const std::string_view partName = part.text("name");
            make(part, &object, partName.empty() ? part.tag : partName).setActive(isActive(part));
        }
    }
    all[index].end = all.size();
    return object;
}

void TemplateBuilder::addComponents(Object& object) {
    const bool isPanel = element->tag == "Panel";
    if (!isPanel && element->tag != "Object") addComponent(object, element->tag);
    for (const std::string& type : splitList(element->text("with"))) addComponent(object, type);
    for (const std::string& type : splitList(element->text("controller"))) addComponent(object, type);
    // Asked last, when the components are there: one of them may be a UiPart, which calls for a
    // rect, or already the rect itself.
    const bool hangsOnRect = object.parent() && object.parent()->find<UiRect>();
    if (isPanel || hangsOnRect || object.find<UiPart>()) object.findOrAdd<UiRect>();
}

void TemplateBuilder::addComponent(Object& object, Name type) {
    if (const ComponentType* const known = ComponentType::find(type)) {
        object.add(*known);
        return;
    }
    element->complain("there is no component '" + type.text() + "'");
    for (const Element::Attribute& attribute : element->attributes)
        attribute.isUsed = true;  // perhaps by that one
}

void TemplateBuilder::place(Object& object) {
    Name tag, layer;
    Vec2 position, scale = object.scale();
    float rotation = 0.0f;
    value("tag", tag);
    value("layer", layer);
    value("scale", scale);
    value("rotation", rotation);
    if (!object.find<UiRect>()) value("pos", position);
    object.setTag(tag);
    // make() lists an object before placing it, so a list of one means the top. The others take
    // the layer of their parent, which has been placed by then.
    const bool isTop = all.size() == 1;
    object.setLayer(!layer.empty() ? Layers::number(layer)
                    : isTop        ? Layers::standard
                                   : object.parent()->layer());
    object.setLocalPosition(position);
    object.setScale(scale);
    object.setRotation(rotation);
}

// ---- fields ----

void TemplateBuilder::fillFields(std::size_t index) {
    Object* const object = all[index].object;
    if (!object) return;
    current = index;
    element = all[index].element;
    if (UiRect* const rect = object->find<UiRect>())
        fill(*rect, "UiRect");  // the others may ask for their size
    // A button brings a picture along, and fills it itself.
    const std::size_t count = object->components().size();
    for (std::size_t i = 0; i < count; ++i) {
        Component& component = *object->components()[i];
        const std::string& type = component.type().name.text();
        // The component that the tag names may go without a part. For the others parts() reports
        // what is missing and tries to replace it.
        isStrict = type != element->tag;
        if (type != "UiRect") fill(component, type);
    }
    element->findSlips();
}

bool TemplateBuilder::isControllerField() const {
    const std::vector<std::string> controllers = splitList(element->text("controller"));
    return std::find(controllers.begin(), controllers.end(), typeName) != controllers.end();
}

void TemplateBuilder::parts(const char* name, std::string_view type, int wanted, std::vector<void*>& now) {
    const std::string* const text = element->find(typeName, name);
    if (type == "Picture" || (type == "Template" && text)) {
        if (!text && isControllerField()) complain("no picture for '" + std::string(name) + "'");
        return FieldReader::parts(name, type, wanted, now);
    }
    std::vector<void*> found = partsFor(name, type, text);
    // A list is complete with one part, a fixed number only with all of them: if 3 are wanted and
    // 1 is found, a strict component gets two more below.
    const bool isComplete = wanted == many ? !found.empty() : static_cast<int>(found.size()) >= wanted;
    if (isStrict && !isComplete && (!text || !text->empty())) {
        const bool isExpected = all[current].standInDepth > 0;  // the first one has been told of
        if (!isExpected) complain("no part '" + std::string(name) + "' (" + std::string(type) + ")");
        while (static_cast<int>(found.size()) < wanted) found.push_back(standIn(name, type));
    }
    // With nothing found the field keeps what it had.
    if (!found.empty()) now = std::move(found);
}

// The parts at these paths, or else all of that name that do not belong to an inner controller.
std::vector<void*> TemplateBuilder::partsFor(const char* name, std::string_view type,
                                             const std::string* paths) {
    std::vector<void*> found;
    const auto add = [&found](void* part) {
        if (part) found.push_back(part);
    };
    Object& object = *all[current].object;
    for (const std::string& path : splitList(paths ? *paths : "")) {
        Object* const part = path == "." ? &object : object.child(path);
        if (part) add(componentIn(*part, type));
    }
    // Paths settle the matter, even an empty text; the search by name is for fields that the
    // element does not mention.
    if (paths) return found;
    for (std::size_t i = current + 1; i < all[current].end;) {
        if (all[i].element->text("name") == name) add(partOf(all[i], type));
        // The element of a controller can itself be the part looked for, but what lies below it is
        // jumped over.
        i = isController(*all[i].element) ? all[i].end : i + 1;
    }
    return found;
}

void* TemplateBuilder::partOf(const Part& part, std::string_view type) {
    if (part.object) return componentIn(*part.object, type);
    return type == "Template" ? const_cast<Template*>(source.inner(*part.element)) : nullptr;
}

void* TemplateBuilder::componentIn(Object& object, std::string_view type) {
    if (type == "Object") return &object;
    const ComponentType* const known = ComponentType::find(type);
    if (Component* const component = known ? object.find(*known) : nullptr) return component;
    if (!isStrict) return nullptr;
    complain("'" + object.name() + "' is no " + std::string(type));
    return known ? object.add(type) : nullptr;
}

// A plain one of the right kind, so that the controller runs on.
void* TemplateBuilder::standIn(const char* name, std::string_view type) {
    const int depth = all[current].standInDepth + 1;
    if (depth > mostStandInDepth || type == "Template") return nullptr;
    static const Element plain;
    Object& object = Object::create(name, all[current].object);
    if (type == "Object") return &object;
    Component* const component = ComponentType::find(type) ? object.add(type) : nullptr;
    // Listed so that build() fills its fields too; a bare Object has no components and has
    // returned above. Its end is the next index, so no parts are sought below it.
    all.push_back({&object, &plain, all.size() + 1, depth});
    return component;
}
