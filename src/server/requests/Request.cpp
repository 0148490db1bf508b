/*
 * Turns an Exchange into a Request before the world is needed. The constructor splits the target,
 * checks the digest of the query and, for "datachange", that of the body. From whichever caller is
 * proven it works out the owners, and at last it replaces the password by its sealed form.
 */
#include "server/requests/Request.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/base/numbers.h"
#include "engine/storage/Hash.h"
#include "server/world/World.h"

namespace {
// They change what belongs to several players.
constexpr std::array<std::string_view, 11> meetings{
    "addfriend", "sendfrienditem", "recvfrienditem", "addblacklist", "likeuser",   "pvpuser",
    "pvpfight",  "pvpresult",      "changename",     "bindaccount",  "linkaccount"};

// What stands before the first such letter, and what stands behind it.
std::pair<std::string_view, std::string_view> splitAt(char letter, std::string_view text) {
    // "7.12" gives "7" and "12". Without the letter the second part is empty, and the bounds keep
    // substr from throwing.
    const std::size_t end = std::min(text.find(letter), text.size());
    return {text.substr(0, end), text.substr(std::min(end + 1, text.size()))};
}

Upload readUpload(const Exchange& exchange, const Keys& keys) {
    const Json body = Json::parse(exchange.body);
    const std::string data = body["data"].toText(), sign = body["sign"].toText();
    // The digest covers data as the text that was sent, so it is checked before that is parsed. An
    // empty Upload, without a sign, means refused.
    if (data.empty() || !Hash::areSame(Hash::md5Hex(data + keys.request), sign)) return {};
    const Json changes = Json::parse(data);
    const auto [session, number] = splitAt('.', exchange.upload);
    return {sign,
            {changes["userId"].toText(), changes["deviceId"].toText()},
            readSaveChanges(changes),
            parseInt(session).value_or(0),
            parseInt(number).value_or(0)};
}

// A new account may take over the guest of its device.
std::string ownersOf(std::string_view request, const Caller& caller) {
    // Names that nobody may read who can look into the database.
    std::string owners = caller.userId.empty() ? "" : Hash::md5Hex("account" + caller.userId);
    // The words "account" and "guest" keep a user and a device with the same id apart.
    if (caller.userId.empty() || request == "login") owners += " " + Hash::md5Hex("guest" + caller.deviceId);
    if (std::ranges::find(meetings, request) != meetings.end()) owners += fmt::format(" {}", World::others);
    return owners;
}
}  // namespace

bool Request::takesLong(const Exchange& exchange) {
    // With the question mark no longer name matches, and without parameters there is no password
    // to seal.
    return exchange.body.size() > usualBody || exchange.target.starts_with("/bindaccount?");
}

Request::Request(const Exchange& exchange, const Keys& keys)
    : once(exchange.once), passage(exchange.passage) {
    const auto [path, parameters] = splitAt('?', exchange.target);
    // Drops the leading slash; an empty path stays empty.
    name = path.substr(std::min<std::size_t>(path.size(), 1));
    query = Query(parameters);
    isSigned = Query::isSigned(parameters, keys.request);
    if (name == "datachange") upload = readUpload(exchange, keys);
    if (isSigned) owners = ownersOf(name, {query.text("userId"), query.text("deviceId")});
    // An upload names its caller in the signed body, which goes before the query. With neither
    // signed, owners stays empty.
    if (!upload.sign.empty()) owners = ownersOf(name, upload.caller);
    // Nobody behind this line sees the password.
    const std::string password = name == "bindaccount" && isSigned ? query.text("password") : "";
    // Always set, so that a password in an unsigned or any other request is wiped too, without the
    // slow sealing.
    query.set("password", password.empty() ? "" : Players::seal(password));
}
