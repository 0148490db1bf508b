/*
 * Takes web addresses apart with libcurl, puts them together again, and encodes or decodes single
 * values. What libcurl allocates is held in a Text, which gives it back with curl_free.
 */
#include "engine/storage/Url.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

#include "engine/base/numbers.h"

namespace {
// Frees what libcurl hands out.
using Text = std::unique_ptr<char, decltype(&curl_free)>;

std::string partOf(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    // For an address without a port, the flag yields the scheme's own: 80 for http, 443 for https.
    // A part that is absent leaves the pointer null and becomes an empty text.
    curl_url_get(url, part, &text, CURLU_DEFAULT_PORT);
    return text ? Text(text, curl_free).get() : "";
}
}  // namespace

std::optional<Url> Url::parse(std::string_view text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    const std::string whole(text);
    if (curl_url_set(parts.get(), CURLUPART_URL, whole.c_str(), CURLU_URLENCODE) != CURLUE_OK)
        return std::nullopt;
    Url url{partOf(parts.get(), CURLUPART_SCHEME), partOf(parts.get(), CURLUPART_HOST),
            parseInt(partOf(parts.get(), CURLUPART_PORT)).value_or(0), partOf(parts.get(), CURLUPART_PATH),
            partOf(parts.get(), CURLUPART_QUERY)};
    std::ranges::transform(url.host, url.host.begin(),
                           [](unsigned char letter) { return std::tolower(letter); });
    const bool isWeb = url.scheme == "http" || url.scheme == "https";
    return isWeb && url.port > 0 ? std::optional(url) : std::nullopt;
}

std::string Url::base() const { return scheme + "://" + host + ":" + std::to_string(port) + path; }

bool Url::isThisMachine() const {
    const bool isNumber = host.find_first_not_of("0123456789.") == std::string::npos;
    return host == "localhost" || host == "[::1]" || (isNumber && host.starts_with("127."));
}

std::string Url::encode(std::string_view value) {
    return Text(curl_easy_escape(nullptr, value.data(), static_cast<int>(value.size())), curl_free).get();
}

std::string Url::decodeForm(std::string_view value) {
    std::string text(value);
    // Plus signs must go before the unescaping, or an encoded one would be lost, too: "a+b%2Bc"
    // becomes "a b+c".
    std::ranges::replace(text, '+', ' ');
    int size = 0;
    const Text decoded(curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &size),
                       curl_free);
    // The size is passed on because a decoded %00 would otherwise end the text early.
    return {decoded.get(), static_cast<std::size_t>(size)};
}
