/*
 * Splits a query into decoded names and values, and checks the digest at its end on the text as it
 * travelled.
 */
#include "server/requests/Query.h"

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/Hash.h"
#include "engine/storage/Url.h"

Query::Query(std::string_view text) {
    forEachPart(text, '&', [this](std::string_view piece) {
        // Split before decoding, so an escaped "&" or "=" stays within its value. Without "=" the
        // whole piece is a name with an empty value.
        const std::size_t equals = piece.find('=');
        const std::string_view value = equals == piece.npos ? "" : piece.substr(equals + 1);
        values[Url::decodeForm(piece.substr(0, equals))] = Url::decodeForm(value);
    });
}

bool Query::isSigned(std::string_view text, std::string_view key) {
    constexpr std::string_view mark = "&sign=";
    // For "uid=7&sign=X" the digest is made of "uid=7" and the key, and all behind the mark must
    // equal it.
    const std::size_t end = text.rfind(mark);
    if (end == text.npos) return false;
    return Hash::areSame(Hash::md5Hex(std::string(text.substr(0, end)) + std::string(key)),
                         text.substr(end + mark.size()));
}

std::string Query::text(std::string_view name) const {
    const auto found = values.find(std::string(name));
    return found == values.end() ? "" : found->second;
}

int Query::number(std::string_view name) const { return parseInt(text(name)).value_or(0); }
