/*
 * Turns the kept text into a record and checks it twice: it must be a JSON object, and its stage
 * must be in the table; otherwise it counts as unreadable.
 */
#include "game/battle/stage/JsonRecord.h"

#include "engine/base/Log.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/CacheUserData.h"

std::optional<JsonRecord> JsonRecord::saved() {
    const std::string text = CacheUserData::GameData();
    if (text.empty()) return {};
    const Json json = Json::parse(text);
    const JsonRecord record = readRecord<JsonRecord>(json);
    if (json.isObject() && ExcelDB::Instance().StageTable(record.stage)) return record;
    Log::error("the battle that was left cannot be read: " + text.substr(0, 100));
    CacheUserData::UpdateGameData("");
    return {};
}
