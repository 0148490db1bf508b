/*
 * Shows a red dot while UseCDKey is on, HuodongString has text and the app id contains 60, until
 * the day's eventPageJump flag is set.
 */
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/RedDot.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

RED_DOT(redDots::publisherEvents) {
    return Config::UseCDKey && !GameMng::HuodongString.empty() &&
           MPackageSetting::ZORVEK_AppID.find("60") != std::string_view::npos &&
           !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::eventPageJump);
}
