/*
 * Sends requests and turns each answer into a result for its callback. For GETs, get() picks the
 * way: a URL that stands for a local file is read by a routine, any other goes out over HTTP, and
 * both end in an HttpAnswer. Plain GETs have an owner of their own, while posts and bundles belong
 * to the pool, so DelWWWTask can end the former alone.
 */
#include "game/content/pools/WebRequestPool.h"

#include "engine/net/Http.h"
#include "engine/storage/Files.h"
#include "engine/storage/Url.h"
#include "game/content/files/GamePath.h"

namespace {
class PlainGets : public Component {};

// The pairs (a, 1) and (b, 2) become a=1&b=2; no pairs give an empty text.
std::string formOf(const ServerRequestData::Pairs& fields) {
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + Url::encode(name) + "=" + Url::encode(value);
    return form;
}

// The text is only a view of the answer's body, so the answer must outlive the result.
WWWResultData resultOf(const std::string& url, const HttpAnswer& answer) {
    return {answer.isFine(), url, answer.error, answer.body};
}

// Takes its parameters by value, since it goes on after its caller has returned.
Routine answerFrom(std::string file, OwnedCall<const HttpAnswer&> done) {
    // A local file, too, is answered only after the requesting call is over, as one from the web
    // is.
    co_await nextFrame();
    std::optional<std::string> content = Files::read(file);
    HttpAnswer answer;
    if (!content) answer.error = "there is no such file";
    answer.body = std::move(content).value_or("");
    done(answer);
}

void get(Component& owner, const std::string& url, std::function<void(const HttpAnswer&)> take) {
    if (const std::optional<std::string> file = GamePath::localFile(url)) {
        owner.start(answerFrom(*file, {&owner, std::move(take)}));
    } else {
        Http::current().send({.url = url, .seconds = 0}, {&owner, std::move(take)});
    }
}
}  // namespace

void WebRequestPool::AddTask(ServerRequestData request) {
    std::string body = request.FormString.empty() ? formOf(request.FormData) : request.FormString;
    const auto take = [url = request.Url, done = std::move(request.CallBack)](const HttpAnswer& answer) {
        done(resultOf(url, answer));
    };
    Http::current().send({request.Url, std::move(body), std::move(request.Headers), 0}, {this, take});
}

void WebRequestPool::AddTask(WWWRequestData request) {
    if (!plainGets) plainGets = &Object::create("plain GETs", &object()).add<PlainGets>();
    get(*plainGets, request.Url,
        [request](const HttpAnswer& answer) { request.CallBack(resultOf(request.Url, answer)); });
}

void WebRequestPool::AddAssetBundleTask(WWWRequestDataAssetBundle request) {
    get(*this, request.Url, [request](const HttpAnswer& answer) {
        WWWResultDataAssetBundle result{answer.isFine(), request.Url, answer.error};
        if (result.IsSuccess) result.DownloadData = AssetBundle::read(answer.body);
        // A request can succeed and still bring something that is no bundle. The success is then
        // taken back, so IsSuccess also means that there is a bundle.
        if (result.IsSuccess && !result.DownloadData) {
            result.IsSuccess = false;
            result.ErrorMsg = "no content bundle";
        }
        request.CallBack(result);
    });
}

void WebRequestPool::DelWWWTask() {
    if (plainGets) destroyNow(&plainGets->object());
}
