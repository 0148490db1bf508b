/*
 * Reads plain values, choices, lists and assets of a component out of an element's attributes. The
 * value overloads all lead to one template, read, while choice, beginList and parts have ways of
 * their own. Words and their position are shared between the calls, so beginList and endList must
 * enclose the items of a list.
 */
#pragma once
#include "engine/object/Component.h"
#include "engine/storage/Element.h"

// Fills a component's plain values and assets from the attributes of an element.
class FieldReader : public FieldVisitor {
public:
    // Only the address is kept, so the element must outlive the reader.
    explicit FieldReader(const Element& element) : element(&element) {}
    void fill(Component& component, std::string_view type);

protected:
    void parts(const char* name, std::string_view type, int wanted, std::vector<void*>& now) override;
    void complain(const std::string& what) const { element->complain(std::string(typeName) + ": " + what); }

    const Element* element;
    // A view, set by fill: the text behind it must last while the fields are visited.
    std::string_view typeName;  // of the component

    void value(const char* name, bool& field) override { read(name, field); }
    void value(const char* name, int& field) override { read(name, field); }
    void value(const char* name, float& field) override { read(name, field); }
    void value(const char* name, std::string& field) override { read(name, field); }
    void value(const char* name, Name& field) override { read(name, field); }
    void value(const char* name, Vec2& field) override { read(name, field); }
    void value(const char* name, Color& field) override { read(name, field); }
    void choice(const char* name, std::span<const std::string_view> names, int& number) override;
    std::size_t beginList(const char* name, std::size_t now) override;
    // Skips words that no item took. Otherwise the next plain field would get one of them instead
    // of its own attribute.
    void endList() override { nextWord = words.size(); }

private:
    const std::string* textFor(const char* name);
    const void* assetAt(std::string_view path, std::string_view type) const;
    template <class Value>
    void read(const char* name, Value& field);

    std::vector<std::string> words;  // of the list that is being read
    // At the size of words no list is being read, which is also how it starts.
    std::size_t nextWord = 0;
};
