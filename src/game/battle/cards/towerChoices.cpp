/*
 * Works out which tower cards are open now and draws some of them by chance. A card whose number
 * is also its tower's number builds that tower, while the others add to one that stands. all()
 * filters the table by what has been taken, by free grounds and by what is unlocked; draw() starts
 * from that list, pads it, picks cards and may at last swap one for a new tower. Nothing here
 * changes `taken`, which is only a reference, so the map must outlive this struct.
 */
#include "game/battle/cards/towerChoices.h"

#include <algorithm>
#include <functional>

#include "engine/base/Random.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int cardOfJewel = 13, jewel = 146;  // the attribute lets this card be taken once more
}

int TowerChoices::limitOf(const TowerSkillTable& card) {
    // With Times at 2, card 13 can be taken 3 times as long as its tower has the attribute, all
    // other cards twice.
    const bool hasJewel =
        card.Id == cardOfJewel && TowerMng::GetTowerAttr(card.AdditionId).Attr(jewel) > 0.0f;
    return card.Times + (hasJewel ? 1 : 0);
}

int TowerChoices::towersIn(const std::vector<int>& cards) {
    return static_cast<int>(std::ranges::count_if(cards, [](int card) {
        const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card);
        return row && row->Id == row->AdditionId;
    }));
}

int TowerChoices::timesOf(int card) const {
    const int* const times = taken.find(card);
    return times ? *times : 0;
}

bool TowerChoices::areNeedsMet(const TowerSkillTable& card) const {
    const std::vector<std::string_view> needs = split(card.Needs, ',');
    // With "12,15" both cards must have been taken. A need that is no number is read as card 0, so
    // it isn't met unless 0 has been taken.
    return std::all_of(needs.begin(), needs.end(),
                       [this](std::string_view need) { return timesOf(parseInt(need).value_or(0)) > 0; });
}

bool TowerChoices::isOpen(const TowerSkillTable& card) const {
    if (!TowerMng::GetIsTowerUnlock(card.AdditionId)) return false;
    if (card.NeedId > 0 && TowerMng::GetTechLevel(card.NeedId) <= 0) return false;
    // A card without needs is a new tower, which wants a free ground and is built only once. All
    // that comes below adds to a tower that must stand already.
    if (card.Needs.empty()) return canBuild && freeGrounds > 0 && timesOf(card.AdditionId) == 0;
    // HpRate is used as the number of another card, which shuts this one out once it is taken; 0
    // shuts out nothing.
    const bool isRuledOut = card.HpRate > 0 && timesOf(card.HpRate) > 0;
    return !isRuledOut && timesOf(card.AdditionId) > 0 && timesOf(card.Id) < limitOf(card) &&
           areNeedsMet(card);
}

std::vector<int> TowerChoices::all() const {
    std::vector<int> open;
    for (const TowerSkillTable& card : ExcelDB::Instance().TowerSkillTable()) {
        if (isOpen(card)) open.push_back(card.Id);
    }
    return open;
}

std::vector<int> TowerChoices::onGround(int ground, int stage) const {
    constexpr std::size_t most = 3;
    // Seeded by stage and ground alone, so that repeated calls agree: ground 2 of stage 3 gives
    // 302.
    Random taste(static_cast<std::uint64_t>(100 * stage + ground));
    std::vector<std::pair<float, int>> liked;
    for (const TowerSkillTable& card : ExcelDB::Instance().TowerSkillTable()) {
        // Drawn for every card, so that the others keep theirs once one is taken.
        const float dislike = taste.share();
        if (card.Id == card.AdditionId && isOpen(card)) liked.emplace_back(dislike, card.Id);
    }
    std::sort(liked.begin(), liked.end());
    std::vector<int> towers;
    for (std::size_t i = 0; i < std::min(liked.size(), most); ++i) towers.push_back(liked[i].second);
    return towers;
}

void TowerChoices::offerAnotherTower(std::vector<int>& drawn, const std::vector<int>& rest,
                                     Random& chance) const {
    const auto towerOf = [](int card) {
        const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card);
        return row ? row->AdditionId : 0;
    };
    const int tower = towerOf(drawn.front());
    // If the tower of the first card isn't taken yet, the draw has a new tower in it anyway.
    if (timesOf(tower) == 0 || !std::ranges::all_of(drawn, [&](int card) { return towerOf(card) == tower; }))
        return;
    std::vector<int> others;
    std::ranges::copy_if(rest, std::back_inserter(others),
                         [&](int card) { return card == towerOf(card) && card != tower; });
    if (!others.empty()) drawn.back() = others[chance.below(static_cast<int>(others.size()))];
}

int TowerChoices::newestTower() {
    const int progress = SettingMng::Get(settings::highestStageOrder);
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (progress > 0 && tower.UnlockLevel == progress) return tower.Id;
    }
    return 0;
}

std::vector<int> TowerChoices::draw(int count, Random& chance, int toTake) const {
    std::vector<int> open = all(), drawn;
    const std::size_t wanted = static_cast<std::size_t>(std::max(count, 0));
    const bool isFirstTower = taken.empty() && !open.empty() && toTake == 1;  // of several, one would be lost
    // Nobody chooses from a page: before what only adds to a tower, it brings what changes one.
    const auto isPrize = [this](int card) {
        const TowerSkillTable* const row = canBuild ? nullptr : ExcelDB::Instance().TowerSkillTable(card);
        return row && row->Times == 1;
    };
    // Chosen before the news leaves the list, since that may be the only open tower. With one
    // tower open and three cards wanted, all three show it.
    const int filler = isFirstTower ? open.front() : skillChoices::tea;
    if (const auto news = std::ranges::find(open, newestTower()); isFirstTower && news != open.end()) {
        drawn.push_back(*news);
        open.erase(news);
    }
    open.resize(std::max(open.size(), wanted), filler);
    while (drawn.size() < wanted) {
        const auto others = std::partition(open.begin(), open.end(), isPrize);
        // As long as there are prizes, only they are in the draw; otherwise the whole list is.
        const auto end = others == open.begin() ? open.end() : others;
        const auto card = open.begin() + chance.below(static_cast<int>(end - open.begin()));
        drawn.push_back(*card);
        open.erase(card);
        // With one free ground and two cards to take, a second tower makes 2 > 1 and is dropped.
        // It has left `open` too, so the loop goes on to other cards.
        if (std::min(towersIn(drawn), toTake) > freeGrounds) drawn.pop_back();
        // Dropped cards can use up the list before enough are drawn, and chance.below() needs
        // something to choose from.
        if (open.empty()) open.push_back(skillChoices::tea);
    }
    if (drawn.size() > 1) offerAnotherTower(drawn, open, chance);
    std::sort(drawn.begin(), drawn.end(), std::greater());
    return drawn;
}
