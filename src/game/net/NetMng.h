#pragma once
#include <string>
#include <string_view>
#include <unordered_set>
#include <utility>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "engine/storage/Json.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/MonoSingleton.h"
#include "game/core/Question.h"

struct HttpAnswer;
struct HttpRequest;
struct Picture;

// Asks the game server. Requests are signed, and so are its answers. Each request ends in exactly one of its
// two callbacks, in a later frame.
class NetMng : public MonoSingleton<NetMng> {
public:
    using Reply = OwnedCall<const Json&>;
    using TextReply = OwnedCall<const std::string&>;
    using Failure = OwnedCall<>;
    using Parameters = std::vector<std::pair<std::string_view, std::string>>;
    using Headers = std::vector<std::pair<std::string, std::string>>;

    // server + "/" + name with the parameters, whatever they hold.
    static std::string address(std::string_view server, std::string_view name,
                               const Parameters& parameters = {});

    // These two speak for the player: once he has left, nobody is answered any more.
    // `tries`: a connection that breaks may repeat a request and lose its answer. Then it goes again, as a
    // new one.
    void HttpSendUrl(const std::string& url, Reply success, Failure failure, const Headers& headers = {},
                     int tries = 3);
    void HttpSendJson(const std::string& url, const Json& body, TextReply success, Failure failure,
                      const Headers& headers = {});
    // `isSigned`: so that the server knows who asks. The answer needs no signature.
    void HttpSendUrlNoCheckSign(const std::string& url, TextReply success, Failure failure,
                                bool isSigned = false);
    // Answers at once when it has come before, and not at all when there is none.
    void WebReqImg(const std::string& url, OwnedCall<const Picture&> callback);

    // ---- signatures ----
    // As it is sent: the parameters in their order, and if it is signed also who asks.
    static std::string GetSignAndRandUrl(std::string_view url, bool isSigned);
    static std::string GetSign(std::string_view text, std::string_view key);
    bool CheckServerSignAndRand(const Json& reply);
    bool CheckRandAndSign(const std::string& rand, std::string_view sign, std::string_view signedText);

    // The server has banned the account. GameMng tells the player, and the request fails. `player`: his
    // number, or 0 for who is logged in.
    static inline Question<void(int player)> tellOfBan{"tellOfBan"};
    static inline bool isBanned = false;  // as far as the last request knows
    // Which of the player's logins this is, as the server counts them; empty when it doesn't.
    static inline PlayerValue<std::string> session;

private:
    void send(HttpRequest request, OwnedCall<const HttpAnswer&> success, Failure failure);

    std::unordered_set<std::string> UsedRand;  // an answer counts once
};
