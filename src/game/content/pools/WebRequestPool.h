#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/content/files/AssetBundle.h"
#include "game/core/MonoSingleton.h"

// How a request has ended.
template <class Data>
struct WebResult {
    bool IsSuccess = false;
    std::string Url;
    std::string ErrorMsg;
    Data DownloadData{};
};
using WWWResultData = WebResult<std::string_view>;  // valid while the callback runs
using WWWResultDataAssetBundle = WebResult<std::optional<AssetBundle>>;

struct WWWRequestData {
    std::string Url;
    OwnedCall<const WWWResultData&> CallBack;
};
struct WWWRequestDataAssetBundle {
    std::string Url;
    OwnedCall<WWWResultDataAssetBundle&> CallBack;  // may keep the bundle
};
// A form to be posted: its fields, or a text that is already written as a form.
struct ServerRequestData {
    using Pairs = std::vector<std::pair<std::string, std::string>>;
    std::string Url;
    Pairs FormData;
    std::string FormString;  // goes before the fields
    Pairs Headers;
    OwnedCall<const WWWResultData&> CallBack;
};

// Fetches texts, files and bundles, from the web or from this device (see GamePath). All go out at once, and
// each is answered in a later frame.
class WebRequestPool : public MonoSingleton<WebRequestPool> {
public:
    void AddTask(ServerRequestData request);
    void AddTask(WWWRequestData request);
    void AddAssetBundleTask(WWWRequestDataAssetBundle request);
    // Breaks off all plain GETs: nobody hears of them any more.
    void DelWWWTask();

private:
    Ref<Component> plainGets;  // owns them
};
