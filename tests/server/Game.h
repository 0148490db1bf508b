/*
 * Plays the part of a game towards a server under test: it signs requests and uploads, sends them
 * over one HTTP client and hands back the answers. The account, device and headers are open for
 * tests to change between calls, and what is set there goes into the next request. A login has to
 * be asked for separately, as setting an account sends nothing.
 */
#pragma once
#include <httplib.h>

#include <string>

#include "engine/storage/Hash.h"
#include "engine/storage/Json.h"
#include "server/requests/Request.h"

inline const Keys keys{"devkey000001", "dev_reply_key1", "dev_account_key_1"};
inline constexpr const char* phone = "linux-dev-1";

// What a game says to the server.
class Game {
public:
    explicit Game(const std::string& address, std::string device = phone)
        : device(std::move(device)), http(address.starts_with("https:") ? address : "http://" + address) {
        http.set_tcp_nodelay(true);
        http.set_keep_alive(true);
        http.set_read_timeout(30);   // as patient as games are
        http.set_url_encode(false);  // we have signed it as it is
    }

    // Keeps the session a login hands out, for uploads that are numbered. Without a reply the
    // result is empty, whatever the reason.
    std::string get(const std::string& target) {
        const httplib::Result reply = http.Get(target, headers);
        if (reply && reply->has_header("Session")) session = reply->get_header_value("Session");
        return reply ? reply->body : "";
    }
    // "addfriend?uid=7", signed.
    Json ask(const std::string& request) {
        // For "addfriend?uid=7" this gives "uid=7". Without a question mark the minimum is size -
        // 1, so the rest is empty and the next line fills it.
        std::string text = request.substr(std::min(request.find('?'), request.size() - 1) + 1);
        if (request.find('?') == request.npos) text = "test=1";
        if (!account.empty()) text += "&token=" + token;
        text += "&userId=" + account + "&deviceId=" + device + "&rand=" + Hash::hex(Hash::randomBytes(16));
        const std::string name = request.substr(0, request.find('?'));
        // The signature covers everything before "&sign=", so nothing may be added to the text
        // after it is computed.
        return Json::parse(get("/" + name + "?" + text + "&sign=" + Hash::md5Hex(text + keys.request)));
    }
    bool agrees(const std::string& request) { return ask(request)["rlt"].toInt() == 1; }

    std::string post(const std::string& body) {
        const httplib::Result reply = http.Post("/datachange", headers, body, "application/json");
        return reply && reply->status == 200 ? reply->body : "";
    }
    // Lists travel as JSON text inside JSON: for item and "1,5" the data is
    // {"item":"{\"upd\":[\"1,5\"]}","userId":"","deviceId":"linux-dev-1"}.
    std::string upload(const std::string& list, const std::string& row) {
        const std::string change = Json().set("upd", Json().add(row)).compact();
        const Json data = Json().set(list, change).set("userId", account).set("deviceId", device);
        return postSigned(data.compact());
    }
    // Signs the data as the very text that is sent, so spacing and escapes count.
    std::string postSigned(const std::string& data) {
        return post(Json().set("sign", Hash::md5Hex(data + keys.request)).set("data", data).compact());
    }

    void hangUp() { http.stop(); }
    void trust(const std::string& certificate) { http.set_ca_cert_path(certificate); }
    void signIn(const std::string& name) {
        account = name;
        token = Hash::hex(Hash::hmacSha256(keys.account, name));
    }

    std::string account, token;
    std::string device;
    std::string session;  // of the last login
    httplib::Headers headers;

private:
    httplib::Client http;
};

// What came with the answer to an upload.
inline Json newsIn(const std::string& reply) { return Json::parse(Json::parse(reply)["data"].toText()); }
