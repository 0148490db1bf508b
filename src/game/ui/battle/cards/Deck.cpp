/*
 * Lets a choice page work with skills of the hero or plans for his towers without knowing which.
 * Both decks hold only fixed keys and names; what is open, drawn, learned or counted is asked of
 * the running battle at each call. That is why one object of each is enough for every page and
 * every battle.
 */
#include "game/ui/battle/cards/Deck.h"

#include <algorithm>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/adverts.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/techs.h"

namespace {
// Looked up anew each time, because the decks outlive a battle and must not hold on to its parts.
Choices& choices() { return PoolMng::GetGameCtrl()->choices; }
playerCtrl& hero() { return *playerCtrl::Instance; }

struct HeroDeck final : Deck {
    HeroDeck() {
        firstHint = "sh1";
        refreshSource = sources::skillRefresh;
        refreshAdvert = adverts::otherCards;
    }
    // How many will be taken makes no difference here; only the tower deck passes that on.
    std::vector<int> draw(int cards, int) const override { return hero().getRandomSkills(cards); }
    std::vector<int> open() const override { return hero().openSkills(); }
    void learn(int card) const override { choices().DoAddSkill(card); }
    // Active skills first, habits behind them, in a list of its own that the caller may change.
    std::vector<int> learned() const override {
        std::vector<int> skills = hero().skillList;
        skills.insert(skills.end(), hero().passiveSkillList.begin(), hero().passiveSkillList.end());
        return skills;
    }
    bool hasElement(int element) const override {
        return std::ranges::any_of(open(),
                                   [element](int card) { return skillChoices::isOfElement(card, element); });
    }
    // May fall below 0, as every change of cards is counted, paid ones too: 2 from the tech less 3
    // gives -1. So callers ask whether it is above 0.
    int freeRefreshes() const override {
        return roundHalfEven(TowerMng::GetTechValue(techs::moreWind)) - choices().refreshCount;
    }
    void countRefresh() const override { ++choices().refreshCount; }
};

struct TowerDeck final : Deck {
    TowerDeck() {
        isForTowers = true;
        firstHint = "sh2";
        refreshSource = sources::towerSkillRefresh;
        refreshAdvert = adverts::otherTowerCards;
    }
    std::vector<int> draw(int cards, int toTake) const override {
        return choices().getRandomTowerSkills(cards, true, toTake);
    }
    std::vector<int> open() const override { return choices().openTowerSkills(); }
    void learn(int card) const override { choices().DoAddTowerSkill(card); }
    bool hasElement(int element) const override {
        return std::ranges::any_of(open(), [element](int card) {
            const TowerSkillTable* const plan = ExcelDB::Instance().TowerSkillTable(card);
            // The element belongs to the tower, not to the card: the plan's AdditionId leads to
            // the tower, whose DamageType is compared. A missing row counts as no match.
            const TowerInfoTable* const tower =
                plan ? ExcelDB::Instance().TowerInfoTable(plan->AdditionId) : nullptr;
            return tower && tower->DamageType == element;
        });
    }
};
}  // namespace

// Built at the first call, so pages may ask for it at any time. They keep the reference, which
// stays good until the program ends.
const Deck& heroDeck() {
    static const HeroDeck deck;
    return deck;
}

const Deck& towerDeck() {
    static const TowerDeck deck;
    return deck;
}
