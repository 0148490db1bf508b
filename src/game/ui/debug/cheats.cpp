/*
 * Carries out what testers ask for, on items, settings, statistics, gear, gems and battles. The
 * functions that take text share numbersIn, whose empty list means that the text was unusable, and
 * they check it before they change anything. Others need no text and work through whole tables or
 * lists. monsterReport changes no belongings; it walks the stages of the road and gathers their
 * monsters as text.
 */
#include "game/ui/debug/cheats.h"

#include <algorithm>
#include <optional>
#include <set>
#include <vector>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/trial/BattleKind.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/LoadScene.h"
#include "game/core/names/sources.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"

namespace {
// Upper limit for how often giveEquip repeats, since asking for all kinds multiplies each repeat.
constexpr int mostTimes = 100;

// Nothing unless all of them are numbers, and enough. Some keyboards write another comma.
std::vector<int> numbersIn(std::string_view text, char mark, std::size_t least) {
    // Takes several bytes, so it is replaced by its length and not as a single char: "1，5000"
    // turns into "1,5000" and yields 1 and 5000.
    constexpr std::string_view wideComma = "，";
    std::string plain(text);
    for (std::size_t place; (place = plain.find(wideComma)) != plain.npos;)
        plain.replace(place, wideComma.size(), ",");
    std::vector<int> numbers;
    for (const std::string_view part : split(plain, mark)) {
        const std::optional<int> number = parseInt(part);
        // A single bad part voids the whole text: "3,x" gives no numbers, not just the 3.
        if (!number) return {};
        numbers.push_back(*number);
    }
    // Too few numbers look the same to callers as a bad text. More than needed are passed on,
    // which is how giveEquip gets its optional third.
    return numbers.size() < least ? std::vector<int>() : numbers;
}

// A slot that such a gem fits.
int slotFor(const GemTable& gem, int wanted) {
    const std::vector<std::string_view> slots = split(gem.Part, '|');
    if (wanted > 0 || slots.empty()) return wanted;
    return parseInt(slots[ItemMng::chance.below(static_cast<int>(slots.size()))]).value_or(0);
}

void addGem(int slot, int quality, int entry) {
    GemMng::AddGem(GemMng::CreateGem(slot, quality, entry), sources::debugPanel);
}

// known is shared by all calls of one report and grows here, so an effect is named only for the
// first monster that has it.
std::string newEffects(const EnemyTable& enemy, std::set<std::string>& known) {
    std::string text;
    for (const std::string_view skill : split(enemy.Skill, '|')) {
        const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(parseInt(skill).value_or(0));
        if (!row) continue;
        for (const int prefab : {row->MainPrefab, row->Prefab2}) {
            const SkillPrefabTable* const effect = ExcelDB::Instance().SkillPrefabTable(prefab);
            // insert tells whether the effect was new, so looking it up and noting it are one
            // step; a skill whose two prefabs share an effect names it once.
            if (effect && known.insert(effect->Effect).second) text += "|" + effect->Effect;
        }
    }
    return text;
}
}  // namespace

bool cheats::setItem(std::string_view text) {
    const std::vector<int> numbers = numbersIn(text, ',', 2);
    // Only an item that has a row in the table is accepted, so a mistyped id leaves the stock as
    // it was.
    if (numbers.empty() || !ExcelDB::Instance().ItemTable(numbers[0])) return false;
    ItemMng::SetItem(numbers[0], numbers[1], true);
    return true;
}

// Any two numbers will do here; the id isn't compared with a list of known settings.
bool cheats::setSetting(std::string_view text) {
    const std::vector<int> numbers = numbersIn(text, ',', 2);
    if (!numbers.empty()) SettingMng::Set(numbers[0], numbers[1]);
    return !numbers.empty();
}

bool cheats::recordStat(std::string_view text) {
    const std::vector<int> numbers = numbersIn(text, ',', 2);
    if (!numbers.empty()) StatMng::Record(numbers[0], numbers[1]);
    return !numbers.empty();
}

// "3,5,2" gives kind 3 in quality 5 twice; "0,11" gives each kind once in quality 11. The answer
// is true only if something was given, so an unknown kind or a count of 0 is refused.
bool cheats::giveEquip(std::string_view text) {
    const std::vector<int> numbers = numbersIn(text, ',', 2);
    if (numbers.empty()) return false;
    const auto isMeant = [](int wanted, int id) { return wanted == 0 || wanted == id; };
    bool isGiven = false;
    // A third number of 500 is cut to 100; zero or a negative one never enters the loop.
    for (int times = numbers.size() > 2 ? std::min(numbers[2], mostTimes) : 1; times > 0; --times) {
        for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
            if (!isMeant(numbers[0], kind.Id)) continue;
            for (const EquipQualityTable& quality : ExcelDB::Instance().EquipQualityTable()) {
                if (!isMeant(numbers[1], quality.Id)) continue;
                EquipManager::AddEquip(EquipManager::CreateEquip(kind.Id, quality.Id), sources::debugPanel);
                isGiven = true;
            }
        }
    }
    return isGiven;
}

bool cheats::giveGem(std::string_view text) {
    const std::vector<int> numbers = numbersIn(text, '|', 3);
    if (numbers.empty()) return false;
    const int slot = numbers[0], quality = numbers[1], entry = numbers[2];
    // Stands before the first addGem, so a refused text leaves no gems behind. Slot 0 passes, as
    // slotFor picks one later.
    if (quality < 0 || quality > GemMng::bestQuality || (slot != 0 && !GemMng::isSlot(slot))) return false;
    if (entry != 0) {
        const GemTable* const row = ExcelDB::Instance().GemTable(entry);
        if (row) addGem(slotFor(*row, slot), quality, entry);
        // The pointer becomes the answer: an entry without a row gives no gem and false.
        return row;
    }
    // With entry 0 the typed quality is a floor: 5 stays 5, but a row that starts at grade 7 gets
    // 7. A single entry above takes the quality as typed.
    for (const GemTable& row : ExcelDB::Instance().GemTable())
        addGem(slotFor(row, slot), std::max(quality, row.StartGrade), row.Id);
    return true;
}

bool cheats::enterBattle(std::string_view text) {
    const std::vector<std::string_view> parts = split(text, ',');
    if (parts.empty()) return false;
    const std::optional<int> number = parseInt(parts.back());
    // A lone number means a stage on the road: "12" sets out for stage 12, while "night,3" looks
    // up the kind "night" and takes stage 3.
    const BattleKind* const kind = parts.size() > 1 ? BattleKind::find(parts[0]) : &BattleKind::road;
    // Comes before the saved battles are wiped, so a mistyped text doesn't cost the tester a
    // battle that could go on.
    if (!number || !kind || !ExcelDB::Instance().StageTable(*number)) return false;
    CacheUserData::UpdateGameData("");  // or an older battle would go on
    CacheUserData::UpdateTMGameData("");
    kind->fight(*number).setOut();
    return true;
}

void cheats::giveItems(int count) {
    for (const ItemTable& item : ExcelDB::Instance().ItemTable()) {
        // Items whose CanReward is 0 or less are passed over.
        if (item.CanReward > 0) ItemMng::AddItem(item.Id, count, sources::debugPanel, false);
    }
}

void cheats::giveAntiques(int count) {
    for (const SaveArtiTable& one : ArtiManager::GetRandomArti(count, 0, 0, 0))
        ArtiManager::AddArti(one, sources::debugPanel);
}

void cheats::removeGems() {
    for (const SaveGemTable* gem : GemMng::GetGemList(0, GemMng::AsTheyCame, true, false))
        GemMng::removeGem(gem->Id);
}

std::string cheats::monsterReport() {
    std::string report;
    std::set<int> stages, monsters;
    std::set<std::string> effects;
    const StageTable* stage = ExcelDB::Instance().StageTable(1);
    // Follows Next from stage 1 until a stage has no row. Ids already seen end the walk too, so a
    // circle in the table can't keep it running forever.
    for (; stage && stages.insert(stage->Id).second; stage = ExcelDB::Instance().StageTable(stage->Next)) {
        const Table<StageXTable>* const waves = ExcelDB::Instance().InitStage(stage->Id);
        if (!waves) continue;
        for (const StageXTable& wave : *waves) {
            const EnemyTable* const enemy = ExcelDB::Instance().EnemyTable(wave.EnemyId);
            // Only the first meeting counts, which ties a monster to the earliest stage on the
            // walk that has it.
            if (!enemy || !monsters.insert(enemy->Id).second) continue;
            // A line reads like "7|12|effect": monster 7, first met in stage 12, then its newly
            // seen effects, if any.
            report += std::to_string(enemy->Id) + "|" + std::to_string(stage->Id) +
                      newEffects(*enemy, effects) + "\n";
        }
    }
    return report;
}
