/*
 * Reads back a night that was left, and gives it out only if its stage is still in the tables.
 */
#include "game/battle/night/TMJsonRecord.h"

#include "engine/base/Log.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/CacheUserData.h"

std::optional<TMJsonRecord> TMJsonRecord::saved() {
    const std::string text = CacheUserData::TMGameData();
    if (text.empty()) return {};
    const Json json = Json::parse(text);
    const TMJsonRecord record = readRecord<TMJsonRecord>(json);
    if (json.isObject() && ExcelDB::Instance().TMStageTable(record.stage)) return record;
    Log::error("the night that was left cannot be read: " + text.substr(0, 100));
    // Once emptied, the next call ends at the first test instead of failing here again.
    CacheUserData::UpdateTMGameData("");
    return {};
}
