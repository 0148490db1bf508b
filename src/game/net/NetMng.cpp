/*
 * Builds, signs and sends requests, and checks what comes back. HttpSendUrl goes the whole way:
 * GetSignAndRandUrl orders the parameters and adds who asks, a fresh rand and the signature, send
 * logs and sends, and the reply passes CheckServerSignAndRand before success sees it.
 * HttpSendUrlNoCheckSign and HttpSendJson share send but hand on the body as it is. WebReqImg goes
 * around send and keeps pictures under their url. UsedRand is common to all checked answers, so a
 * rand that came once is refused from then on.
 */
#include "game/net/NetMng.h"

#include <algorithm>
#include <array>
#include <map>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/render/Pictures.h"
#include "engine/storage/Hash.h"
#include "engine/storage/Url.h"
#include "game/core/Config.h"
#include "game/core/names/protocol.h"
#include "game/net/SdkMng.h"

COMPONENT(NetMng);

namespace {
constexpr const char* formType =
    "application/x-www-form-data-urlencodedl;charset=utf-8";  // the server knows it so

// Whoever has these can log in as the player: they never stand in the log.
constexpr std::array<std::string_view, 7> secretParameters{"userId", "deviceId", "account", "password",
                                                           "token",  "content",  "authCode"};

// Keeps the names and hides the values: "/login?uid=5&token=ab" becomes "/login?uid=5&token=...".
// Without a '?' both min calls stop at the end of the text, beyond which substr would throw.
std::string withoutSecrets(const std::string& url) {
    const std::size_t mark = std::min(url.find('?'), url.size());
    std::string result = url.substr(0, mark);
    for (const std::string_view piece :
         split(std::string_view(url).substr(std::min(mark + 1, url.size())), '&')) {
        const std::string_view name = piece.substr(0, piece.find('='));
        const bool isSecret =
            std::find(secretParameters.begin(), secretParameters.end(), name) != secretParameters.end();
        // Nothing has been added yet while the length is still mark, so the first piece gets the
        // '?' and later ones the '&'.
        result += result.size() == mark ? '?' : '&';
        result += isSecret ? std::string(name) + "=..." : std::string(piece);
    }
    return result;
}

NetMng::Headers with(const char* type, NetMng::Headers headers) {
    headers.emplace_back("Content-Type", type);
    return headers;
}

OwnedCall<const HttpAnswer&> takingBody(NetMng::TextReply call) {
    return {noOwner, [call = std::move(call)](const HttpAnswer& answer) { call(answer.body); }};
}
}  // namespace

// ---- signatures ----

std::string NetMng::GetSign(std::string_view text, std::string_view key) {
    return Hash::md5Hex(std::string(text) + std::string(key));
}

std::string NetMng::address(std::string_view server, std::string_view name, const Parameters& parameters) {
    std::string url = std::string(server) + "/" + std::string(name);
    for (const auto& [key, value] : parameters) {
        // Looks at the whole text each time, so a server or name that already brings a '?' is
        // continued with '&'. Values are encoded, keys go in as they are.
        url += url.find('?') == url.npos ? '?' : '&';
        url += std::string(key) + "=" + Url::encode(value);
    }
    return url;
}

// Values stay encoded as they stand in the text, and of a repeated name the last one counts.
// Unsigned, "b=2&a=1" becomes "a=1&b=2".
std::string NetMng::GetSignAndRandUrl(std::string_view text, bool isSigned) {
    const std::optional<Url> url = Url::parse(text);
    if (!url) return std::string(text);  // which nobody can send
    std::map<std::string, std::string, std::less<>> values;
    for (const std::string_view piece : split(url->query, '&')) {
        const std::size_t equals = std::min(piece.find('='), piece.size());
        if (equals == 0) continue;
        values[std::string(piece.substr(0, equals))] = piece.substr(std::min(equals + 1, piece.size()));
    }
    // An old signature wouldn't fit the new query, and must not be signed itself.
    values.erase("sign");
    if (isSigned) {
        // try_emplace leaves alone what the caller has already given, here and for the next two.
        // These values are encoded because those from the text already are.
        values.try_emplace("userId", Url::encode(*ServerMng::UserId));
        values.try_emplace("deviceId", Url::encode(Device::id()));
        // 16 random bytes, so 32 hex digits, drawn anew for each call: the same url sent twice
        // gives two different requests.
        values.try_emplace("rand", Hash::hex(Hash::randomBytes(16)));
    }
    std::vector<std::string> pieces;
    for (const auto& [name, value] : values) pieces.push_back(name + "=" + value);
    std::sort(pieces.begin(), pieces.end());  // not by name alone: "a1=" stands before "a="
    std::string query;
    for (const std::string& piece : pieces) query += (query.empty() ? "" : "&") + piece;
    // Signs the query exactly as it is sent. Whatever changes its order or encoding after this
    // makes the signature wrong.
    const std::string sign = isSigned ? "&sign=" + GetSign(query, Config::AppKey()) : "";
    return url->base() + "?" + query + sign;
}

bool NetMng::CheckRandAndSign(const std::string& rand, std::string_view sign, std::string_view signedText) {
    // The rand is used up here, before the signature is compared, so a second check of the same
    // answer fails. Check each answer once.
    if (!UsedRand.insert(rand).second) {
        Log::error("repeated rand: " + rand);
        return false;
    }
    // Answers are signed with AppKey2, requests with AppKey.
    if (sign == GetSign(signedText, Config::AppKey2())) return true;
    Log::error("sign not match!");
    return false;
}

// Some answers have no place for a signature; their result is a number, not the text "1".
bool NetMng::CheckServerSignAndRand(const Json& reply) {
    if (reply["rlt"] != Json("1")) return true;
    // Looked at before CheckRandAndSign, so an answer that lacks one of them is named in the log
    // and uses up no rand.
    for (const char* const needed : {"rand", "sign"}) {
        if (reply[needed].isText()) continue;
        Log::error(std::string(needed) + " not exist");
        return false;
    }
    const std::string rand = reply["rand"].toText();
    return CheckRandAndSign(rand, reply["sign"].toText(), rand);
}

// ---- requests ----

void NetMng::send(HttpRequest request, OwnedCall<const HttpAnswer&> success, Failure failure) {
    // Made before the request is moved away below, as both log lines need it.
    const std::string shown = withoutSecrets(request.url);
    Log::info("RequestHttp: " + shown);
    request.seconds = Settings::number("server.patience");
    const auto end = [=](const HttpAnswer& answer) {
        // Only the transport is judged here; what the body says is up to the caller's success.
        if (answer.isFine()) return success(answer);
        Log::info("http " + shown + " error:" + answer.error);
        failure();
    };
    Http::current().send(std::move(request), {this, end});
}

void NetMng::HttpSendUrl(const std::string& url, Reply success, Failure failure, const Headers& headers,
                         int tries) {
    const auto check = [=, this](const HttpAnswer& answer) {
        const Json reply = Json::parse(answer.body);
        const bool isRepeated = reply["err"].toText() == protocol::repeated;
        // Starts from the url as the caller gave it, without rand and sign, so the new try gets
        // its own. With tries at 3 it is sent three times at most; a third "repeated" is not real
        // and ends in failure.
        if (isRepeated && tries > 1) return HttpSendUrl(url, success, failure, headers, tries - 1);
        // The check comes last because it uses up the rand, and text that is no object or a
        // repeated answer needn't get that far.
        const bool isReal = reply.isObject() && !isRepeated && CheckServerSignAndRand(reply);
        if (const std::string_view login = answer.header("Session"); !login.empty())
            session = std::string(login);
        if (isReal && reply["isover"].toInt() == 1) return SdkMng::Instance().endReplacedSession();
        isBanned = isReal && reply["isban"].toInt() == 1;
        if (isBanned) tellOfBan(reply["uid"].toInt());
        // A ban ends in failure even when the answer itself was in order, after tellOfBan has been
        // asked.
        isReal && !isBanned ? success(reply) : failure();
    };
    isBanned = false;
    send({.url = GetSignAndRandUrl(url, true), .headers = with(formType, headers)},
         {this, Player::whileHere(check)}, {this, Player::whileHere(failure)});
}

void NetMng::HttpSendUrlNoCheckSign(const std::string& url, TextReply success, Failure failure,
                                    bool isSigned) {
    // Unlike its two neighbours it doesn't wrap the callbacks in Player::whileHere, so they aren't
    // tied to the player's stay.
    send({.url = GetSignAndRandUrl(url, isSigned), .headers = with(formType, {})},
         takingBody(std::move(success)), std::move(failure));
}

void NetMng::HttpSendJson(const std::string& url, const Json& body, TextReply success, Failure failure,
                          const Headers& headers) {
    // The url goes out as given: no ordering, no rand, no signature.
    send({.url = url, .body = body.compact(), .headers = with("application/json", headers)},
         takingBody({this, Player::whileHere(success)}), {this, Player::whileHere(failure)});
}

void NetMng::WebReqImg(const std::string& url, OwnedCall<const Picture&> callback) {
    // Finds only pictures that have already arrived. Whoever asks for the same url while it is
    // still loading sends another request.
    if (const Picture* const known = Pictures::current().find(Name(url))) return callback(*known);
    const auto keep = [url, callback = std::move(callback)](const HttpAnswer& answer) {
        const std::optional<Pixels> pixels = answer.isFine() ? Pixels::fromFile(answer.body) : std::nullopt;
        // Stays null when the request failed, the body is no picture or it couldn't be added; all
        // three end in the same log line, without the callback.
        const Picture* const picture =
            pixels ? Pictures::current().add(Name(url), *pixels, {0.0f, 0.0f}) : nullptr;
        if (picture) return callback(*picture);
        Log::errorOnce("no picture at " + withoutSecrets(url));
    };
    Http::current().send({.url = url}, {this, keep});
}
