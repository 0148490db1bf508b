/*
 * Looks up a stored number whose key ends in the bundle version, so that each version has a number
 * of its own.
 */
#include "game/core/HotUpdate.h"

#include "engine/storage/KeyValueStore.h"
#include "game/core/MPackageSetting.h"

namespace {
std::string installedKey() { return "HotVersion" + std::string(MPackageSetting::bundleversion); }
}  // namespace

int HotUpdate::installed() { return KeyValueStore::instance().number(installedKey()); }
