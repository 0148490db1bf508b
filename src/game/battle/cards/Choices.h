#pragma once
#include <array>
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "engine/object/Routine.h"
#include "game/battle/cards/skillChoices.h"
#include "game/core/panels/Panel.h"

class BaseGameCtrl;

// Each level and each scroll of a battle brings cards to choose from. They come at once, unless the player
// has just read a page or can't take his eyes off the field.
class Choices {
public:
    explicit Choices(BaseGameCtrl& of) : battle(of) {}

    int ScrollPanelCount = 0;    // of those that are open
    static void choiceClosed();  // told by its panel, also when that goes with the battle

    // ---- still to come ----
    static constexpr int oneLevel = -1;   // in a queue; other numbers are scrolls with so many skills
    static constexpr int hadBefore = -2;  // only in a record: the next level, whose card has come early
    std::deque<int> skillUpgradeQuene;
    std::deque<int> towerSkillUpgradeQuene;
    float breath = 9.0f;     // seconds between two pauses, as the player feels them: he may play faster
    bool pagesWait = false;  // for the next level of the towers, so that both hold up the battle once
    float nearly = 0.55f;    // so far on its way, a level comes along if the pause has room for it
    int mostInPause = 1;     // a second page right after the first is a chore

    void LevelUp(int lv);
    void CrystalLevelUp(int lv, bool check);
    void showScroll(int count, bool isTowerScroll);
    bool hasComeEarly(bool isForTowers) const { return early[isForTowers] > 0; }
    // As a record has them: what is still to come, and what has come early.
    std::vector<int> left(bool isForTowers) const;
    void chooseLater(const std::vector<int>& skills, const std::vector<int>& towerSkills);
    void showSkillPanelCheck();
    void goOn();           // after the one that has been made
    void noteOtherPage();  // that has just been closed: cards wait after it, too
    // Before a page closes: the next one covers the field first.
    Routine bringNext();
    // If more cards of that kind come now: they are dealt onto the page that is open.
    bool takeNextLevel(bool isForTowers);
    // Before a panel asks. Answers with what to do when it can't be shown.
    OwnedCall<> waitForChoice(std::function<void()> chooseAny);
    // The levels whose choice has been offered.
    int GetShowLevel() const;
    int GetShowCrystalLevel() const;

    // ---- who chooses ----
    bool Skip_RoleSkill = false;  // chosen by themselves
    bool Skip_TowerSkill = false;
    void skipAll();  // nobody is there to choose
    // Who then chooses one of three cards. Nobody: the first card that comes is taken.
    std::function<int(const std::vector<int>& cards, bool isForTowers)> adviser;
    void RefreshAutoState(int petId, bool isSingle);

    // ---- what is offered ----
    int adsCount = 0, adsCountTower = 0, refreshCount = 0;  // used in this battle
    bool hasPaidForOthers = false;
    skillChoices::Pages pages;  // of Wren's cards
    // Of the choice that is open: these cards were paid for, and are offered again after a restart.
    std::vector<int> keptCards, keptPlans;
    void keepOffer(const std::vector<int>& cards, bool isForTowers);
    std::vector<int> takeKeptOffer(bool isForTowers);

    bool CanUpgradeTowerSkill() const { return !openTowerSkills().empty(); }
    std::vector<int> openTowerSkills() const;  // all that may be drawn
    std::vector<int> getRandomTowerSkills(int count, bool needNewTower, int toTake = 1);
    bool hasGroundsFor(const std::vector<int>& cards) const;  // if all of them are taken

    // ---- what has been chosen ----
    static constexpr float heroHealing = 0.3f, dragonHealing = 0.1f;  // by one tea, as shares of their health
    static void drinkTea(float heroShare = heroHealing, float dragonShare = dragonHealing);
    void DoAddSkill(int skillId);
    void DoAddTowerSkill(int skillId);
    static std::string GetSkillName(int skillId);
    static std::string GetTowerSkillName(int skillId);

private:
    bool isTimeToAsk() const;
    bool comesByItself(bool isForTowers) const;  // and holds up nobody
    bool isDue(bool isForTowers) const;
    void notePause();
    void bringAlong(bool isForTowers);
    int notHadBefore(int levels, bool isForTowers);
    std::deque<int>& queueOf(bool isForTowers) {
        return isForTowers ? towerSkillUpgradeQuene : skillUpgradeQuene;
    }
    void promise(const std::string& words) const;  // that cards will come
    void offerNext();
    void offerSkill();
    void offerSkillScroll(int count);
    void offerTowerSkill();
    void offerTowerScroll(int count);
    void openScroll(const Panel<std::vector<int>, bool>& panel, const std::vector<int>& skills,
                    bool isAutomatic, bool isForTowers);
    int cardsDrawn() const;
    int advised(const std::vector<int>& cards, bool isForTowers) const;
    Routine learn(std::vector<int> skills, bool isForTowers);  // one after the other

    BaseGameCtrl& battle;
    bool isNobodyThere = false;
    bool hadHerTurn = false;  // the last page was one of Wren's
    int inPause = 0;
    std::array<int, 2> early{};  // levels whose cards have come before them: the hero's, the towers'
    double lastPause = -1e9;     // second of the world, which stands meanwhile
};
