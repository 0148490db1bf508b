#include "engine/storage/Url.h"

#include <algorithm>

#include "engine/base/numbers.h"

namespace {
constexpr std::string_view unreservedSigns = "-._~";
constexpr std::string_view reservedSigns = ":/?[]@!$&'()*+,;=";  // have a meaning of their own in an address

bool isLetterOrDigit(char letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= '0' && letter <= '9');
}

bool isPlain(char letter) {
    return isLetterOrDigit(letter) || unreservedSigns.find(letter) != std::string_view::npos;
}
bool isReserved(char letter) { return reservedSigns.find(letter) != std::string_view::npos; }

int hexDigit(char letter) {
    if (letter >= '0' && letter <= '9') return letter - '0';
    const char lower = static_cast<char>(letter | 0x20);
    return lower >= 'a' && lower <= 'f' ? lower - 'a' + 10 : -1;
}

// The byte of the %XX that begins here, or -1.
int escapedByte(std::string_view text, std::size_t at) {
    if (at + 2 >= text.size() || text[at] != '%') return -1;
    const int high = hexDigit(text[at + 1]), low = hexDigit(text[at + 2]);
    return high < 0 || low < 0 ? -1 : high * 16 + low;
}

void escape(std::string& target, char letter) {
    constexpr char digits[] = "0123456789ABCDEF";
    const auto byte = static_cast<unsigned char>(letter);
    target += {'%', digits[byte >> 4], digits[byte & 15]};
}

std::string decoded(std::string_view value, bool isForm) {
    std::string result;
    for (std::size_t at = 0; at < value.size(); ++at) {
        if (const int byte = escapedByte(value, at); byte >= 0) {
            result += static_cast<char>(byte);
            at += 2;
        } else {
            result += isForm && value[at] == '+' ? ' ' : value[at];
        }
    }
    return result;
}

// A whole path or query: its signs and what is escaped already stay.
std::string completed(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        if (isPlain(text[at]) || isReserved(text[at]) || escapedByte(text, at) >= 0) {
            result += text[at];
        } else {
            escape(result, text[at]);
        }
    }
    return result;
}

std::string lowerCase(std::string_view text) {
    std::string result(text);
    for (char& letter : result) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter | 0x20);
    }
    return result;
}

bool isHost(std::string_view host) {
    const bool isNumber6 = host.size() > 4 && host.front() == '[' && host.back() == ']';
    if (isNumber6) host = host.substr(1, host.size() - 2);
    return !host.empty() && std::all_of(host.begin(), host.end(), [isNumber6](char letter) {
        return isNumber6 ? hexDigit(letter) >= 0 || letter == ':' || letter == '.'
                         : isLetterOrDigit(letter) || letter == '-' || letter == '.' || letter == '_';
    });
}

// Takes off and answers what stands before the first of these signs.
std::string_view takeUntil(std::string_view& text, std::string_view signs) {
    const std::string_view part = text.substr(0, text.find_first_of(signs));
    text.remove_prefix(part.size());
    return part;
}
}  // namespace

std::optional<Url> Url::parse(std::string_view text) {
    text = text.substr(0, text.find('#'));
    const std::size_t colon = text.find("://");
    if (colon == std::string_view::npos) return std::nullopt;
    Url url;
    url.scheme = lowerCase(text.substr(0, colon));
    if (url.scheme != "http" && url.scheme != "https") return std::nullopt;
    text.remove_prefix(colon + 3);

    std::string_view place = takeUntil(text, "/?");
    place.remove_prefix(place.rfind('@') + 1);  // wraps to 0 when there is no user name
    const std::size_t portColon = place.rfind(':');
    const bool hasPort = portColon != std::string_view::npos && !place.ends_with(']');
    url.host = lowerCase(place.substr(0, hasPort ? portColon : place.size()));
    url.port = hasPort ? parseInt(place.substr(portColon + 1)).value_or(0) : url.scheme == "https" ? 443 : 80;
    if (!isHost(url.host) || url.port < 1 || url.port > 65535) return std::nullopt;

    url.path = completed(takeUntil(text, "?"));
    if (url.path.empty()) url.path = "/";
    if (!text.empty()) url.query = completed(text.substr(1));
    return url;
}

std::string Url::base() const { return scheme + "://" + host + ":" + std::to_string(port) + path; }

bool Url::isThisMachine() const {
    const bool isNumber = host.find_first_not_of("0123456789.") == std::string::npos;
    return host == "localhost" || host == "[::1]" || (isNumber && host.starts_with("127."));
}

std::string Url::encode(std::string_view value) {
    std::string result;
    for (const char letter : value) {
        isPlain(letter) ? void(result += letter) : escape(result, letter);
    }
    return result;
}

std::string Url::encodeForm(std::string_view value) {
    std::string result = encode(value);
    for (std::size_t at = 0; (at = result.find("%20", at)) != std::string::npos;) result.replace(at, 3, "+");
    return result;
}

std::string Url::decode(std::string_view value) { return decoded(value, false); }
std::string Url::decodeForm(std::string_view value) { return decoded(value, true); }
