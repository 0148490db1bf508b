#pragma once
#include <array>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"
#include "engine/object/typeName.h"

// FIELDS(price, buy, icons) in a component lists the members that its template fills: a plain value from the
// attribute of the same name, a component or object from the part of the same name, a list from all parts of
// that name in their order. Up to 300 members, private ones and ones declared further down included.
#define FIELDS(...) \
    void visitFields(FieldVisitor& visitor) override { FOR_EACH_ALL(FOR_EACH_FIELD(__VA_ARGS__)) }
// The same for a component whose base class has fields, too.
#define FIELDS_AFTER(Base, ...)                        \
    void visitFields(FieldVisitor& visitor) override { \
        Base::visitFields(visitor);                    \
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
#define FOR_EACH_OPERATION(name, ...)            \
    if (operation == #name) return name(), true; \
    __VA_OPT__(FOR_EACH_MORE_OPERATIONS FOR_EACH_NONE(__VA_ARGS__))
#define FOR_EACH_MORE_OPERATIONS() FOR_EACH_OPERATION

// Fills or reads the listed members of a component. A visitor that has nothing for a field leaves it as it
// is.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    virtual void value(const char* name, bool& field) = 0;
    virtual void value(const char* name, int& field) = 0;
    virtual void value(const char* name, float& field) = 0;
    virtual void value(const char* name, std::string& field) = 0;
    virtual void value(const char* name, Name& field) = 0;
    virtual void value(const char* name, Vec2& field) = 0;
    virtual void value(const char* name, Color& field) = 0;

    // For an enum class: written with the names that its values have in the code.
    template <class T>
        requires std::is_enum_v<T>
    void value(const char* name, T& field) {
        int number = static_cast<int>(field);
        choice(name, enumeratorNames<T>(), number);
        field = static_cast<T>(number);
    }
    template <class T>
    void value(const char* name, T*& field) {
        std::vector<void*> now{const_cast<std::remove_const_t<T>*>(field)};
        parts(name, typeName<std::remove_const_t<T>>(), 1, now);
        field = now.empty() ? nullptr : static_cast<T*>(now.front());
    }
    template <class T, std::size_t count>
    void value(const char* name, std::array<T*, count>& field) {
        std::vector<void*> now(field.begin(), field.end());
        parts(name, typeName<std::remove_const_t<T>>(), static_cast<int>(count), now);
        now.resize(count);
        for (std::size_t i = 0; i < count; ++i) field[i] = static_cast<T*>(now[i]);
    }
    template <class T>
    void value(const char* name, std::vector<T*>& field) {
        std::vector<void*> now;
        for (T* part : field) now.push_back(const_cast<std::remove_const_t<T>*>(part));
        parts(name, typeName<std::remove_const_t<T>>(), many, now);
        field.clear();
        for (void* part : now) field.push_back(static_cast<T*>(part));
    }
    template <class T>
        requires(!std::is_pointer_v<T>)
    void value(const char* name, std::vector<T>& field) {
        field.resize(beginList(name, field.size()));
        for (T& item : field) value(name, item);
        endList();
    }
    template <class T, std::size_t count>
        requires(!std::is_pointer_v<T>)
    void value(const char* name, std::array<T, count>& field) {
        const std::size_t given = beginList(name, count);
        for (std::size_t i = 0; i < count && i < given; ++i) value(name, field[i]);
        endList();
    }

protected:
    static constexpr int many = -1;
    // Components, objects or assets of this type. The list holds what the field has now and, from then on,
    // will have.
    virtual void parts(const char* name, std::string_view type, int wanted, std::vector<void*>& now) = 0;
    // Plain values in a row follow, one call of value() for each. Answers how many there will be.
    virtual std::size_t beginList(const char* name, std::size_t now) = 0;
    virtual void endList() = 0;
    virtual void choice(const char* name, std::span<const std::string_view> names, int& number) = 0;
};
