/*
 * Reads the publisher's events from GameMng::HuodongString, opens their addresses and lights a red
 * dot until one has been visited. The dot needs codes to be in use, some events, a fitting app id
 * and the day's flag not yet set.
 */
#include "game/rules/events/publisherEvents.h"

#include "engine/platform/Device.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/RedDot.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/flags.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
// The events are expected in an object under "list", not as a bare array.
struct JsonHuodongList {
    std::vector<JsonHuodong> list;
    JSON_FIELDS(list)
};
}  // namespace

RED_DOT(redDots::publisherEvents) {
    return Config::UseCDKey && !GameMng::HuodongString.empty() &&
           MPackageSetting::ZORVEK_AppID.find("60") != std::string_view::npos &&
           !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::eventPageJump);
}

std::vector<JsonHuodong> publisherEvents::all() {
    return readRecord<JsonHuodongList>(Json::parse(GameMng::HuodongString)).list;
}

void publisherEvents::visit(const JsonHuodong& event) {
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::eventPageJump, true);
    // The flag is set before this, so whoever looks at the dot because of the event finds it off.
    fire(events::redDotChanged, redDots::publisherEvents);
    Device::openAddress(event.jumpUrl);
}
