#pragma once
#include <array>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Vec2.h"
#include "engine/object/typeName.h"

// FIELDS(price, buy, icons) in a component lists the members that its template fills: a plain value from the attribute
// of the same name, a component or object from the part of the same name, a list from all parts of that name in their
// order. Up to 300 members, private ones and ones declared further down included.
#define FIELDS(...) \
    void visitFields(FieldVisitor& visitor) override { FOR_EACH_ALL(FOR_EACH_FIELD(__VA_ARGS__)) }
// The same for a component whose base class has fields, too.
#define FIELDS_AFTER(Base, ...)                       \
    void visitFields(FieldVisitor& visitor) override { \
        Base::visitFields(visitor);                   \
        FOR_EACH_ALL(FOR_EACH_FIELD(__VA_ARGS__))      \
    }
// OPERATIONS(animatorFinished, DestroySelf) lists the methods that marks in animation clips may call by name.
#define OPERATIONS(...)                                       \
    bool callOperation(std::string_view operation) override { \
        FOR_EACH_ALL(FOR_EACH_OPERATION(__VA_ARGS__))         \
        return false;                                         \
    }
#define OPERATIONS_AFTER(Base, ...)                           \
    bool callOperation(std::string_view operation) override { \
        FOR_EACH_ALL(FOR_EACH_OPERATION(__VA_ARGS__))         \
        return Base::callOperation(operation);                \
    }

#define FOR_EACH_ALL(...) FOR_EACH_4(FOR_EACH_4(FOR_EACH_4(FOR_EACH_4(__VA_ARGS__))))
#define FOR_EACH_4(...) FOR_EACH_3(FOR_EACH_3(FOR_EACH_3(FOR_EACH_3(__VA_ARGS__))))
#define FOR_EACH_3(...) FOR_EACH_2(FOR_EACH_2(FOR_EACH_2(FOR_EACH_2(__VA_ARGS__))))
#define FOR_EACH_2(...) FOR_EACH_1(FOR_EACH_1(FOR_EACH_1(FOR_EACH_1(__VA_ARGS__))))
#define FOR_EACH_1(...) __VA_ARGS__
#define FOR_EACH_NONE ()
#define FOR_EACH_FIELD(field, ...) \
    visitor.value(#field, field);  \
    __VA_OPT__(FOR_EACH_MORE_FIELDS FOR_EACH_NONE(__VA_ARGS__))
#define FOR_EACH_MORE_FIELDS() FOR_EACH_FIELD
#define FOR_EACH_OPERATION(name, ...)              \
    if (operation == #name) return name(), true;   \
    __VA_OPT__(FOR_EACH_MORE_OPERATIONS FOR_EACH_NONE(__VA_ARGS__))
#define FOR_EACH_MORE_OPERATIONS() FOR_EACH_OPERATION

// Fills or reads the listed members of a component.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    virtual void value(const char* name, bool& field) = 0;
    virtual void value(const char* name, int& field) = 0;
    virtual void value(const char* name, float& field) = 0;
    virtual void value(const char* name, std::string& field) = 0;
    virtual void value(const char* name, Vec2& field) = 0;
    virtual void value(const char* name, Color& field) = 0;

    template <class T>
        requires std::is_enum_v<T>
    void value(const char* name, T& field) {
        int number = static_cast<int>(field);
        value(name, number);
        field = static_cast<T>(number);
    }
    template <class T>
    void value(const char* name, T*& field) {
        if (const std::vector<void*> found = parts(name, typeName<T>(), 1); !found.empty()) {
            field = static_cast<T*>(found.front());
        }
    }
    template <class T>
    void value(const char* name, std::vector<T*>& field) {
        field.clear();
        for (void* part : parts(name, typeName<T>(), many)) field.push_back(static_cast<T*>(part));
    }
    template <class T, std::size_t count>
    void value(const char* name, std::array<T*, count>& field) {
        const std::vector<void*> found = parts(name, typeName<T>(), static_cast<int>(count));
        for (std::size_t i = 0; i < count && i < found.size(); ++i) field[i] = static_cast<T*>(found[i]);
    }
    // Lists of plain values stand in one attribute with blanks between them.
    template <class T>
        requires(!std::is_pointer_v<T>)
    void value(const char* name, std::vector<T>& field) {
        field.clear();
        for (const std::string& text : words(name)) {
            T item{};
            convert(name, text, item);
            field.push_back(item);
        }
    }

protected:
    static constexpr int many = -1;
    // Components (or objects, pictures, templates) of this type in the parts of this name, in their order. How many
    // are wanted is told so that what is missing can be reported or replaced.
    virtual std::vector<void*> parts(const char* name, std::string_view type, int wanted) = 0;
    virtual std::vector<std::string> words(const char* name) = 0;
    virtual void convert(const char* name, const std::string& text, int& item) = 0;
    virtual void convert(const char* name, const std::string& text, float& item) = 0;
    virtual void convert(const char* name, const std::string& text, std::string& item) = 0;
};
