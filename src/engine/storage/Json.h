#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A JSON value of any kind. Reading asks for what it needs and names what to take when that is missing:
//     const Json reply = Json::parse(text);
//     const int time = reply["time"].toInt();
//     for (const Json& mail : reply["mails"].items()) ...
// Nothing here throws or ends the game, whatever the text holds.
class Json {
public:
    using Items = std::vector<Json>;
    using Members = std::vector<std::pair<std::string, Json>>;  // in the order given

    Json() = default;
    // Told in Json.cpp, or each source of the game would compile them again.
    Json(const Json& other);
    Json(Json&& other) noexcept;
    Json& operator=(const Json& other);
    Json& operator=(Json&& other) noexcept;
    ~Json();
    Json(std::nullptr_t) {}
    Json(bool truth) : value(truth) {}
    Json(int number) : value(std::int64_t{number}) {}
    Json(std::int64_t number) : value(number) {}
    Json(float number);  // keeps the float's own short digits: 0.1, not 0.10000000149
    Json(double number) : value(number) {}
    Json(const char* text) : value(std::string(text)) {}
    Json(std::string_view text) : value(std::string(text)) {}
    Json(std::string text) : value(std::move(text)) {}
    Json(Items items) : value(std::move(items)) {}
    Json(Members members) : value(std::move(members)) {}
    template <class T>
    Json(const std::vector<T>& list) : Json(Items(list.begin(), list.end())) {}

    // Null when the text is not JSON, or nested deeper than 100 levels.
    static Json parse(std::string_view text);
    std::string compact() const;
    // The same at the end of a text, without a piece of memory of its own.
    void addTo(std::string& text) const;
    static void addTextTo(std::string& text, const std::string& added);

    // "1" is a text, 1 is a number: who must tell them apart asks here.
    bool isNull() const { return std::holds_alternative<std::monostate>(value); }
    bool isNumber() const;
    bool isText() const { return std::holds_alternative<std::string>(value); }
    bool isArray() const { return std::holds_alternative<Items>(value); }
    bool isObject() const { return std::holds_alternative<Members>(value); }

    // Numbers are taken from texts, too, and truth from numbers. What does not fit or is no number is
    // missing.
    int toInt(int missing = 0) const;
    std::int64_t toLong(std::int64_t missing = 0) const;
    double toDouble(double missing = 0.0) const;
    bool toBool(bool missing = false) const;
    std::string toText(std::string_view missing = "") const;  // numbers as they are written

    // Null for a member or place that is not there, so that they can be asked one after another.
    const Json& operator[](std::string_view member) const;
    const Json& operator[](std::size_t place) const;
    bool has(std::string_view member) const;
    const Items& items() const;
    const Members& members() const;

    // Changes the member or adds it at the end. What was no object becomes one.
    Json& set(std::string_view member, Json content);
    // What was no array becomes one.
    Json& add(Json item);

    bool operator==(const Json&) const;

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, Items, Members> value;
};
