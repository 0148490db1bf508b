#include "server/requests/Request.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "engine/storage/Hash.h"

namespace {
// What stands before the first such letter, and what stands behind it.
std::pair<std::string_view, std::string_view> splitAt(char letter, std::string_view text) {
    const std::size_t end = std::min(text.find(letter), text.size());
    return {text.substr(0, end), text.substr(std::min(end + 1, text.size()))};
}

Upload readUpload(const Exchange& exchange, const Keys& keys) {
    const Json body = Json::parse(exchange.body);
    const std::string data = body["data"].toText(), sign = body["sign"].toText();
    if (data.empty() || !Hash::areSame(Hash::md5Hex(data + keys.request), sign)) return {};
    const Json changes = Json::parse(data);
    const auto [session, number] = splitAt('.', exchange.upload);
    return {sign,
            {changes["userId"].toText(), changes["deviceId"].toText()},
            readSaveChanges(changes),
            parseInt(session).value_or(0),
            parseInt(number).value_or(0)};
}
}  // namespace

bool Request::takesLong(const Exchange& exchange) {
    return exchange.body.size() > usualBody || exchange.target.starts_with("/bindaccount?");
}

Request::Request(const Exchange& exchange, const Keys& keys) : once(exchange.once) {
    const auto [path, parameters] = splitAt('?', exchange.target);
    name = path.substr(std::min<std::size_t>(path.size(), 1));
    query = Query(parameters);
    isSigned = Query::isSigned(parameters, keys.request);
    if (name == "datachange") upload = readUpload(exchange, keys);
    // Nobody behind this line sees the password.
    const std::string password = name == "bindaccount" && isSigned ? query.text("password") : "";
    query.set("password", password.empty() ? "" : Players::seal(password));
}
