#pragma once
#include <vector>

#include "engine/object/Object.h"
#include "engine/template/FieldReader.h"
#include "engine/template/Template.h"

// Makes the objects of one copy of a template and fills the fields of their components.
class TemplateBuilder : private FieldReader {
public:
    explicit TemplateBuilder(const Template& source) : FieldReader(source.root()), source(source) {}
    Object& build(Object* parent);

private:
    struct Part {
        Object* object;  // none for an inner template, which is not made
        const Element* element;
        std::size_t end;       // what is below it stands between it and this place
        int standInDepth = 0;  // stand-ins may need parts of their own, but not for ever
    };

    Object& make(const Element& from, Object* parent, Name name);
    void addComponents(Object& object);
    void addComponent(Object& object, Name type);
    void place(Object& object);
    void fillFields(std::size_t index);

    bool isControllerField() const;
    void parts(const char* name, std::string_view type, int wanted, std::vector<void*>& now) override;
    std::vector<void*> partsFor(const char* name, std::string_view type, const std::string* paths);
    void* partOf(const Part& part, std::string_view type);
    void* componentIn(Object& object, std::string_view type);
    void* standIn(const char* name, std::string_view type);

    const Template& source;
    std::vector<Part> all;
    std::size_t current = 0;  // whose fields are being filled
    bool isStrict = false;    // what is missing is replaced
};
