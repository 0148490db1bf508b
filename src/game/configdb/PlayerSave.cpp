/*
 * Finds what has changed in a save and writes it as one JSON object. Each table first lists its
 * own changes; those that have some become members whose value is again JSON, packed into a text.
 * The user and the device are added at the end, only when there is something to tell.
 */
#include "game/configdb/PlayerSave.h"

#include "engine/platform/Device.h"

// The rows of saveStrTable stay, since visitTables leaves them out.
void PlayerSave::clear() {
    visitTables([](const char*, auto& table) { table.clear(); });
}

bool PlayerSave::hasChanged() {
    // visitTables does not reach this table, so it is asked here.
    bool isDifferent = saveStrTable.hasChanged();
    visitTables([&](const char*, auto& table) {
        if (table.hasChanged()) isDifferent = true;  // each has to look, so that nothing is told twice
    });
    return isDifferent;
}

void appendEscaped(std::string& to, std::string_view text) {
    for (const char letter : text) {
        if (letter == '\n') {
            to += "\\n";
        } else {
            if (letter == '"' || letter == '\\') to += '\\';
            to += letter;
        }
    }
}

namespace {
void appendMember(std::string& to, std::string_view name, std::string_view text) {
    // An empty text means that this is the first member, which opens the object; later ones begin
    // with a comma.
    to.append(to.empty() ? "{\"" : ",\"").append(name).append("\":\"");
    appendEscaped(to, text);
    to += '"';
}
}  // namespace

const std::string& SaveReport::write(PlayerSave& save, std::string_view userId) {
    text.clear();
    save.visitTables([this](const char* name, auto& table) { add(table, name); });
    if (text.empty()) return text;
    appendMember(text, "userId", userId);
    if (deviceId.empty()) deviceId = Device::id();
    appendMember(text, "deviceId", deviceId);
    text += '}';
    return text;
}

// {"rmv": [ids], "upd": ["row", ...]}, a line for each value.
template <class Row>
void SaveReport::add(SaveTable<Row>& table, std::string_view name) {
    // Clearing the kept strings matters, because report only appends to them.
    auto& [removed, changed, added] = changes;
    removed.clear();
    changed.clear();
    added.clear();
    table.report(changes);
    const bool hasRows = !changed.empty() || !added.empty();
    if (removed.empty() && !hasRows) return;

    tableText = "{";
    if (!removed.empty()) tableText.append("\n  \"rmv\": [").append(removed).append("\n  ]");
    if (!removed.empty() && hasRows) tableText += ',';
    if (hasRows) {
        tableText.append("\n  \"upd\": [").append(changed);
        if (!changed.empty() && !added.empty()) tableText += ',';
        tableText.append(added).append("\n  ]");
    }
    tableText += "\n}";
    // The quotes and line breaks of tableText get escaped here: a row "3,7" arrives as \"3,7\".
    appendMember(text, name, tableText);
}
