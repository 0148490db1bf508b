/*
 * Keeps a small dictionary of texts that is compiled in and needs no table files. The constructor
 * copies the built-in entries into mDatas through AddData, which can also add further ones later.
 * Both lookups read that map and pick the text by Config::Language at the time of the call, so a
 * change of language needs no reloading. GetLanguageStr builds on GetEmbedStr and differs only in
 * what it returns when there is no text.
 */
#include "game/core/language/EmbedLanguageManager.h"

#include "game/core/Config.h"

namespace {
// The views point to literals, which last as long as the program.
struct BuiltIn {
    std::string_view key, english, chinese;
};
// Each entry needs both texts, since neither language stands in for the other. Places such as {0}
// come back unfilled, so the caller has to put the values in. One key is itself an error message,
// so that message can be looked up just as it arrives.
constexpr BuiltIn builtIn[] = {
    {"PrivacyLayer_yes", "Agree", "同意"},
    {"PrivacyLayer_no", "Reject and exit", "拒绝并退出"},
    {"agree_first", "Argee First Please!", "请先阅读并勾选同意"},
    {"tip_redownloadfile",
     "This operation will repair the game. After the repair is completed, re-enter the game to take effect.",
     "执行此操作将会对游戏进行修复，修复完成后重新进入游戏即可生效。"},
    {"versionUpgradeTips", "Version Upgrade Tips",
     "新游戏版本已发布，下载更新游戏app能领取最新福利！点击确定，开始下载！"},
    {"tip_checkfile", "Check download file", "确认下载文件"},
    {"tipsbox_getserverversionfail", "Failed to get server version, please click Retry",
     "获取服务器版本失败，请点击重试1"},
    {"tipbox_getversionfaildownnewapp", "Failed to get server version, please download new version app",
     "获取服务器版本失败,下载最新版本"},
    {"tipbox_newversiontodownload", "There's a new version. Go ahead and download it", "有新版本 ，前去下载"},
    {"tipsbox_downloadfail", "Download disconnected, please click Retry", "下载断开，请点击重试"},
    {"tipsbox_getverfail", "Failed to obtain server version file, please click Retry",
     "获取服务器版本文件失败，请点击重试2"},
    {"common_ok", "Sure", "确定"},
    {"common_cancel", "Cancel", "取消"},
    {"tipsbox_getdatafail", "Get Data Fail:{0}", "获取数据失败:{0}"},
    {"tipsbox_networkerror", "Network Connection Failure", "网络连接失败"},
    {"tipsbox_diskfull", "Disk is Full", "磁盘已满"},
    {"loadingprogressview", "loading...{0}", "加载中...{0}"},
    {"embed_upgradetip", "First-time landing games require more patience and waiting",
     "首次登录游戏需要更多的耐心和等待"},
    {"unknown_error", "The network connection is not stable. Please log in again.",
     "网络连接不稳定，请重新登录"},
    {"adloadfailed", "The advertisement is in preparation. Please try again later.",
     "广告正在准备中，请稍后重试"},
    {"quitgameconsum", "Are you sure to quit game?", "确定退出游戏吗？"},
    {"tip_deviceiderror",
     "Note: due to unable to get your device information, this tourist account will be cleared when you "
     "uninstall the game. Please bind the account in the game as soon as possible,. Binding method: the "
     "Settings button in the upper left corner of the game, select the general page to start binding.",
     "【注意】因无法取得您的设备信息，此本地账号将会在您卸载游戏时清除，请尽快在游戏中绑定账号。【绑定方法】"
     "游戏右上角[设置]按钮，选择[绑定]页面，即可开始绑定。"},
    {"have_error", "Something went wrong:", "出错:"},
    {"Cannot connect to destination host", "Cannot connect to destination host", "无法连接到资源目标主机"},
    {"tips_gift", "Given gift after loading", "加载送豪礼"},
    {"tip_1", "Slide the screen to control the character's movement and collect experience points",
     "滑动屏幕控制角色移动收集经验值"},
    {"tip_2", "Upgrading can obtain new skills", "升级可获得新的技能"},
    {"tip_3", "The death of a character can be revived, while the death of a dragon will result in failure",
     "角色死亡可以复活，龙死亡则会导致失败"},
    {"tip_4", "Every round is a new beginning", "每一局都是一个新的开始"},
    {"tip_5", "After the skill enhancement is full, it can be evolved with passive skills",
     "技能强化满后可以与被动技能搭配进化"},
    {"tip_6", "Upgrading dragons and towers can take you further", "升级龙和塔可以让你走的更远"},
};
}  // namespace

EmbedLanguageManager::EmbedLanguageManager() {
    // The names are bound in the order of BuiltIn's fields, so a new order there must be followed
    // here.
    for (const auto& [key, english, chinese] : builtIn) AddData(key, english, chinese);
}

std::string EmbedLanguageManager::GetEmbedStr(std::string_view key) const {
    const LanguageData* const found = mDatas.find(std::string(key));
    if (!found) return "";
    // Only "zh" gets Chinese. Any other language gets English, and so does traditional Chinese,
    // whose ending is "41".
    return Config::Language == "zh" ? found->Chinese : found->English;
}

// An empty text counts as a missing one, so a label shows its key rather than nothing.
std::string EmbedLanguageManager::GetLanguageStr(std::string_view key) const {
    const std::string text = GetEmbedStr(key);
    return text.empty() ? std::string(key) : text;
}

// Copies all three into strings of its own, so the caller's need not outlive the call.
void EmbedLanguageManager::AddData(std::string_view key, std::string_view english, std::string_view chinese) {
    mDatas[std::string(key)] = {std::string(english), std::string(chinese)};
}
