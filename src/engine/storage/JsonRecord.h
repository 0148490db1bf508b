#pragma once
#include <concepts>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/object/Fields.h"
#include "engine/storage/Json.h"

// JSON_FIELDS(rlt, isban, err) in a struct lists the members that travel under their own names. Reading
// leaves what is missing as it was made and ignores what is unknown; writing keeps the order of the list:
//     const JsonLogin reply = readRecord<JsonLogin>(Json::parse(text));
// A std::optional is null while it is empty, a Json keeps any value.
#define JSON_FIELDS(...)                          \
    template <class Visitor>                      \
    void visitJson(Visitor& visitor) {            \
        FOR_EACH_ALL(FOR_EACH_FIELD(__VA_ARGS__)) \
    }
// The same for a struct whose base has fields, too; those come first.
#define JSON_FIELDS_AFTER(Base, ...)              \
    template <class Visitor>                      \
    void visitJson(Visitor& visitor) {            \
        Base::visitJson(visitor);                 \
        FOR_EACH_ALL(FOR_EACH_FIELD(__VA_ARGS__)) \
    }

template <class Record>
Record readRecord(const Json& json);
template <class Record>
std::string writeRecord(Record record);  // in one line
// The same in place of another text, whose memory it uses again.
template <class Record>
void writeRecord(Record& record, std::string& text);

class JsonFieldReader {
public:
    explicit JsonFieldReader(const Json& json) : json(json) {}
    template <class T>
    void value(const char* name, T& field) {
        if (const Json& content = json[name]; !content.isNull()) read(content, field);
    }

    static void read(const Json& content, Json& field) { field = content; }
    static void read(const Json& content, bool& field) { field = content.toBool(field); }
    static void read(const Json& content, std::string& field) { field = content.toText(field); }
    template <std::floating_point T>
    static void read(const Json& content, T& field) {
        field = static_cast<T>(content.toDouble(field));
    }
    template <std::integral T>
    static void read(const Json& content, T& field) {
        const std::int64_t number = content.toLong(static_cast<std::int64_t>(field));
        if (std::in_range<T>(number)) field = static_cast<T>(number);
    }
    template <class T>
    static void read(const Json& content, std::optional<T>& field) {
        read(content, field.emplace());
    }
    template <class T>
    static void read(const Json& content, std::vector<T>& field) {
        field.clear();
        field.reserve(content.items().size());
        for (const Json& item : content.items()) {
            T read{};
            JsonFieldReader::read(item, read);
            field.push_back(std::move(read));
        }
    }
    // A text of one's own kind, which checks what it takes.
    template <class T>
        requires requires(T text) { text.take(std::string_view()); }
    static void read(const Json& content, T& field) {
        field.take(content.toText());
    }
    template <class T>
        requires requires(T record, JsonFieldReader reader) { record.visitJson(reader); }
    static void read(const Json& content, T& field) {
        JsonFieldReader reader(content);
        field.visitJson(reader);
    }

private:
    const Json& json;
};

// Straight into the text, since a battle writes hundreds of them while it goes on.
class JsonFieldWriter {
public:
    explicit JsonFieldWriter(std::string& text) : text(text) {}

    template <class T>
    void value(const char* name, T& field) {
        part();
        text.append(1, '"').append(name).append("\":");
        write(field);
    }

    template <class T>
    void write(T& field) {
        if constexpr (requires(JsonFieldWriter writer) { field.visitJson(writer); }) {
            text += '{';
            field.visitJson(*this);
            text += '}';
        } else if constexpr (std::integral<T> && !std::same_as<T, bool>) {
            Json(static_cast<std::int64_t>(field)).addTo(text);
        } else if constexpr (std::same_as<T, std::string>) {
            Json::addTextTo(text, field);
        } else {
            Json(field).addTo(text);
        }
    }
    template <class T>
    void write(std::optional<T>& field) {
        field ? write(*field) : void(text += "null");
    }
    template <class T>
    void write(std::vector<T>& field) {
        text += '[';
        for (T& item : field) {
            part();
            write(item);
        }
        text += ']';
    }

private:
    void part() {
        if (text.back() != '{' && text.back() != '[') text += ',';
    }

    std::string& text;
};

template <class Record>
Record readRecord(const Json& json) {
    Record record{};
    JsonFieldReader::read(json, record);
    return record;
}

template <class Record>
std::string writeRecord(Record record) {
    std::string text;
    writeRecord(record, text);
    return text;
}

template <class Record>
void writeRecord(Record& record, std::string& text) {
    text.clear();
    JsonFieldWriter(text).write(record);
}
