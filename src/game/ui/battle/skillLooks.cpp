#include "game/ui/battle/skillLooks.h"

#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/skillChoices.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/GString.h"
#include "game/core/names/items.h"

namespace {
constexpr int tea = 1, passive = 2, active = 3, evolved = 5, evolvedTwice = 6;  // qualities
constexpr std::size_t places = 3;                                               // of numbers in a text

int activeQuality(int level) {
    if (level <= skillLooks::lastStar) return active;
    return level == skillLooks::lastStar + 1 ? evolved : evolvedTwice;
}

// The percent that a jewel gives instead of what the card says; none without one.
std::optional<int> jewelPercent(int tower, int attribute) {
    const float more = TowerMng::GetTowerAttr(tower).Attr(attribute) - 1.0f;
    return more >= 0.0f ? std::optional(roundHalfEven(more * 100.0f)) : std::nullopt;
}
}  // namespace

skillLooks::Skill skillLooks::skill(int id) {
    ExcelDB& tables = ExcelDB::Instance();
    if (skillChoices::isActive(id)) {
        const SkillTable* const row = tables.SkillTable(id);
        return row ? Skill{row->Name, row->Des, row->Level, activeQuality(row->Level)} : Skill{};
    }
    if (skillChoices::isPassive(id)) {
        const PassiveSkillTable* const row = tables.PassiveSkillTable(id);
        return row ? Skill{row->Name, row->Des, row->Level, passive} : Skill{};
    }
    const ItemTable* const row = tables.ItemTable(items::tea);
    return row && id >= skillChoices::tea ? Skill{row->Name, row->Des, 1, tea} : Skill{};
}

std::string skillLooks::towerEffect(const TowerSkillTable& card, int times) {
    std::array<std::string, places> texts;
    const std::vector<std::vector<double>> given = numberRows(card.Attr, 2);
    const std::vector<std::vector<double>> jewel = numberRows(card.GemBonusId, 2);
    for (std::size_t i = 0; i < std::min(given.size(), places); ++i) {
        texts[i] = numberText(static_cast<float>(given[i][1] * times));
        if (jewel.empty() || static_cast<std::size_t>(jewel[0][1]) != i) continue;
        const std::optional<int> percent = jewelPercent(card.AdditionId, static_cast<int>(jewel[0][0]));
        if (percent) texts[i] = "+" + std::to_string(*percent * times);
    }
    return given.empty() ? std::string(card.Des) : GString::Format(card.Des, texts[0], texts[1], texts[2]);
}
