/*
 * Looks for an update in a chain of answers: CheckUpdate asks for the newest number,
 * CheckUpdateCallback compares it with the installed one, and DownloadFile fetches and unpacks the
 * archive. Each branch has to end in CheckLuaFinish, because openScene waits for the flag that it
 * sets; a new branch without it would leave the player at the loading bar. GetParamCallback stands
 * apart from this and spreads a publisher's settings.
 */
#include <fmt/format.h>

#include <filesystem>

#include "engine/base/numbers.h"
#include "engine/net/Http.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/MPackageSetting.h"

// Newer content: a server tells the number of the newest update, and the game takes that as an archive.
// Whatever goes wrong, the game starts with what it has.

namespace {
constexpr int phonesNumber = 11;    // how the server calls the phones that this build is for
constexpr int patienceSeconds = 5;  // until the game starts without having heard of a number
constexpr const char* archive = "lua.zip";

// Ends in a slash, because callers append only a file name. Outside of test servers the path is
// address/11/app id/bundle version/, so every build asks for its own updates.
std::string updateFolder() {
    const std::string address = Config::HotUpdateCfgURL();
    if (Config::UseTestServer) return address + "/test/";
    return fmt::format("{}/{}/{}/{}/", address, phonesNumber, MPackageSetting::ZORVEK_AppID,
                       MPackageSetting::bundleversion);
}

int installedUpdate() { return KeyValueStore::instance().number(MPackageSetting::updateKey()); }

// Players have their folders there, too: "3-77" is user 77 of server 3.
std::vector<std::string> accountFolders() {
    std::vector<std::string> folders;
    // With an error code the iterator doesn't throw: a folder that can't be opened gives an empty
    // list.
    std::error_code problem;  // nothing to protect then
    for (const auto& entry : std::filesystem::directory_iterator(Files::dataFolder(), problem)) {
        const std::string name = entry.path().filename();
        if (entry.is_directory(problem) && name.find('-') != std::string::npos) folders.push_back(name);
    }
    return folders;
}

bool install(const std::string& content) {
    const std::vector<std::string> accounts = accountFolders();
    // These are views into accounts, which therefore has to live until unpack is done.
    std::vector<std::string_view> kept(accounts.begin(), accounts.end());
    // The copy of the tables is looked after by InitDB, which compares it with the package.
    kept.push_back("excel.ldb");
    // Nothing is unpacked unless the archive was written completely; it is removed afterwards in
    // either case.
    const bool isInstalled = Files::writeData(archive, content) && Archive::unpack(archive, kept);
    Files::removeData(archive);
    return isInstalled;
}
}  // namespace

void LoadScene::CheckUpdate() {
    if (Config::HotUpdateCfgURL().empty()) return CheckLuaFinish();
    if (installedUpdate() <= 0) Files::removeData("lua");  // an older build's
    Http::current().send({.url = updateFolder() + "version.txt", .seconds = patienceSeconds},
                         {this, [this](const HttpAnswer& answer) { CheckUpdateCallback(answer); }});
}

void LoadScene::CheckUpdateCallback(const HttpAnswer& newestVersion) {
    // A failed request and a body without a number both count as no update. With 4 installed, 5 is
    // downloaded, while 4 or 3 is not.
    const std::optional<int> version = newestVersion.isFine() ? parseInt(newestVersion.body) : std::nullopt;
    if (version && *version > installedUpdate()) return DownloadFile(*version);
    CheckLuaFinish();
}

void LoadScene::DownloadFile(int version) {
    const auto take = [this, version](const HttpAnswer& answer) {
        if (answer.isFine() && install(answer.body)) {
            // Stored only after a successful install, so that a failed one is tried again at the
            // next check.
            KeyValueStore::instance().set(MPackageSetting::updateKey(), version);
        }
        CheckLuaFinish();
    };
    Http::current().send({.url = updateFolder() + archive, .seconds = 0}, {this, take});
}

void LoadScene::GetParamCallback(bool success, const std::string& text) {
    const Json document = Json::parse(text);
    // A failed or malformed answer leaves both Param and Config as they were.
    if (!success || !document.isObject()) return;
    Param = readRecord<JsonParam>(document);
    // Pairs of references, so that the loop writes straight into Config. Param itself has been
    // replaced as a whole, empty members included.
    const std::pair<const std::string&, std::string&> replaced[] = {{Param.QQNum, Config::QQNum},
                                                                    {Param.QQGroupNum, Config::QQGroupNum},
                                                                    {Param.TapAppId, Config::TapAppId},
                                                                    {Param.TapShareUrl, Config::TapShareUrl}};
    for (const auto& [value, place] : replaced) {
        if (!value.empty()) place = value;
    }
    // Gift codes disappear only in the build whose version is named here; any other version turns
    // them on.
    if (!Param.CheckVer.empty()) Config::UseCDKey = Param.CheckVer != MPackageSetting::bundleversion;
    if (!Param.Huodong.empty()) takeEvents(Param.Huodong);
}
