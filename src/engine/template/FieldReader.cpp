/*
 * Fills the fields of a component from the attributes of one element. The component's visitFields
 * names each field, and the reader looks up the attribute for the component's type and that name.
 * Within a list it hands out the words of one attribute in turn instead. A field without an
 * attribute keeps its value, and a text that can't be read is reported.
 */
#include "engine/template/FieldReader.h"

#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/values.h"

void FieldReader::fill(Component& component, std::string_view type) {
    typeName = type;
    component.visitFields(*this);
}

const std::string* FieldReader::textFor(const char* name) {
    // Words left over from beginList come first; once they are used up, the attributes are asked
    // again.
    return nextWord < words.size() ? &words[nextWord++] : element->find(typeName, name);
}

template <class Value>
void FieldReader::read(const char* name, Value& field) {
    const std::string* const text = textFor(name);
    if (text && !readValue(*text, field)) complain(std::string(name) + " can't be '" + *text + "'");
}

void FieldReader::choice(const char* name, std::span<const std::string_view> names, int& number) {
    const std::string* const text = textFor(name);
    if (text && !readChoice(*text, names, number)) complain(std::string(name) + " can't be '" + *text + "'");
}

// A list that no attribute speaks of keeps what it has: its items then find no words.
std::size_t FieldReader::beginList(const char* name, std::size_t now) {
    const std::string* const text = element->find(typeName, name);
    words = text ? splitList(*text) : std::vector<std::string>();
    nextWord = 0;
    // The count tells the visitor how many items to read: three words give 3, whatever the list
    // held before.
    return text ? words.size() : now;
}

const void* FieldReader::assetAt(std::string_view path, std::string_view type) const {
    if (type == "Template") {
        const Template* const found = Template::find(contentPath(path, ".prefab"));
        if (!found) complain("there is no template " + std::string(path));
        return found;
    }
    const std::string full = contentPath(path, ".png");
    if (Pictures::current().isKnown(full)) return Assets::get<Picture>(full);
    complain("there is no picture " + full);
    return &Pictures::current().standIn();
}

void FieldReader::parts(const char* name, std::string_view type, int, std::vector<void*>& now) {
    const std::string* const text = element->find(typeName, name);
    if (!text) return;
    now.clear();
    // A missing template still takes its place as null, so the others keep their positions.
    for (const std::string& path : splitList(*text)) now.push_back(const_cast<void*>(assetAt(path, type)));
}
