/*
 * Lets a tester change the running battle: toggles write straight into the flags of CheatSwitches,
 * typed ids teach the hero a skill or add a tower skill, and a table of deeds becomes buttons.
 * Deeds close the panel and then act on the battle that PoolMng names at that moment. The panel
 * also shows damage a second, worked out from the damage and start time that learn sets back.
 * Without testing or without a battle it closes as soon as it starts.
 */
#include <fmt/format.h>

#include "engine/base/numbers.h"
#include "engine/template/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/names/orbs.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/pickups.h"
#include "game/rules/GameMng.h"
#include "game/ui/debug/addDeed.h"

// Steers the battle that is going on.
class PanelCheat : public Component, public CheatSwitches {
public:
    FIELDS(switches, rate, skillId, skillName, btnSkill, towerId, towerName, btnTower, deeds, deed)

private:
    void onCreated() override;
    void onStarted() override;
    void showRate();
    void showNames();
    void learn();
    void build();

    // In the order of the locks in onCreated, which are matched by index.
    std::array<Toggle*, 4> switches{};
    Text* rate = nullptr;  // damage a second
    InputField* skillId = nullptr;
    Text* skillName = nullptr;
    Button* btnSkill = nullptr;
    InputField* towerId = nullptr;
    Text* towerName = nullptr;
    Button* btnTower = nullptr;
    Object* deeds = nullptr;
    const Template* deed = nullptr;
};
COMPONENT(PanelCheat);

namespace {
constexpr int muchInk = 10000;
constexpr float nearest = 1.0f, farthest = 3.0f;  // from the hero, on each axis

// One offset is drawn for the whole list, so items dropped together land on the same spot. It is
// positive on both axes, 1 to 3 each, which keeps them off the hero himself. Without a hero
// nothing is dropped.
void drop(BaseGameCtrl& battle, std::initializer_list<int> items) {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    const Vec2 away{BaseGameCtrl::chance().between(nearest, farthest),
                    BaseGameCtrl::chance().between(nearest, farthest)};
    for (const int item : items) battle.DropItem(item, hero->getCenterPos() + away);
}

// At night there are only towers.
void offer(BaseGameCtrl& battle) {
    PoolMng::battle.is(Fight::Night) ? battle.choices.CrystalLevelUp(1, true) : battle.choices.LevelUp(1);
}
void offerScroll(BaseGameCtrl& battle) {
    // below(3) gives 0, 1 or 2, so the scroll holds 1, 3 or 5 skills.
    const int skills = 1 + 2 * BaseGameCtrl::chance().below(3);
    battle.choices.showScroll(skills, PoolMng::battle.is(Fight::Night));
}

// The battle is handed in as an argument, since plain function pointers can't carry it. "Next
// monster" ignores it and asks for GameCtrl::Instance, so it does nothing in a battle that has
// none.
constexpr struct {
    std::string_view name;
    void (*act)(BaseGameCtrl& battle);
} battleDeeds[]{
    {"Much ink", [](BaseGameCtrl& battle) { battle.AddItem(items::ink, muchInk); }},
    {"A choice", &offer},
    {"A scroll", &offerScroll},
    {"Drop bomb", [](BaseGameCtrl& battle) { drop(battle, {items::bomb}); }},
    {"Drop scrolls", [](BaseGameCtrl& battle) { drop(battle, {items::skillScroll, items::towerScroll}); }},
    {"Drop overdrive", [](BaseGameCtrl& battle) { drop(battle, {items::towerOverdrive}); }},
    {"Next monster",
     [](BaseGameCtrl&) {
         if (GameCtrl* const stage = GameCtrl::Instance) stage->AddTestEnemy();
     }},
    {"Win", [](BaseGameCtrl& battle) { battle.GameEnd(true); }},
    {"Lose", [](BaseGameCtrl& battle) { battle.GameEnd(false); }}};

// Text that is no number counts as 0, which showNames treats as no skill at all.
int numberIn(const InputField& input) { return parseInt(input.text()).value_or(0); }
void close() { GameMng::GoBack(panels::debugBattle); }
}  // namespace

void PanelCheat::onCreated() {
    // The order decides which toggle steers which flag and has to match the toggles in the panel.
    bool* const locks[]{&lockRoleHp, &lockDragonHp, &lockTowerHp, &roleNoExp};
    for (std::size_t i = 0; i < switches.size(); ++i) {
        // The toggle first takes over the flag as it stands, and only then is the handler attached
        // that writes it.
        switches[i]->setOnQuietly(*locks[i]);
        switches[i]->onChange([lock = locks[i]](bool isOn) { *lock = isOn; });
    }
    const auto redrawNames = [this](const std::string&) { showNames(); };
    for (InputField* const input : {skillId, towerId}) input->onChange(redrawNames);
    // Called once by hand, because until something is typed no change would set the names and the
    // buttons.
    showNames();
    btnSkill->onClick([this] { learn(); });
    btnTower->onClick([this] { build(); });
    for (const auto& [name, act] : battleDeeds) {
        addDeed(*deed, *deeds, name, [act] {
            // Closes first, so that a choice or scroll which the deed brings up doesn't meet this
            // panel still open.
            close();
            // Looked up at the tap rather than when the button is made, as the battle may have
            // ended or changed since.
            if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) act(*battle);
        });
    }
}

void PanelCheat::onStarted() {
    // Returning here also means that the timer below is never started.
    if (!Config::Testing || !PoolMng::GetGameCtrl()) return close();
    showRate();
    every(0.5f, [this] { showRate(); });
}

// Ids from 1 up to just below skillChoices::tea are looked up; others leave the name empty. An
// empty name locks the button, so "abc" becomes 0, shows nothing and can't be learned. This is the
// check that learn and build rely on, since they pass the id on as it is.
void PanelCheat::showNames() {
    const int skill = numberIn(*skillId), plan = numberIn(*towerId);
    skillName->setText(skill > 0 && skill < skillChoices::tea ? Choices::GetSkillName(skill) : "");
    towerName->setText(plan > 0 && plan < skillChoices::tea ? Choices::GetTowerSkillName(plan) : "");
    btnSkill->setInteractable(!skillName->text().empty());
    btnTower->setInteractable(!towerName->text().empty());
}

// Averages over game time since the last learn: 900 damage in 4.5 seconds shows 200. Right after
// learn no time has passed, and the rate is 0 instead of a division by zero.
void PanelCheat::showRate() {
    const float seconds = PoolMng::GetGameCtrl() ? PoolMng::GetGameCtrl()->gameTime - startTime : 0.0f;
    const double perSecond = seconds > 0.0f ? static_cast<double>(damage) / seconds : 0.0;
    rate->setText(fmt::format("Damage a second: {}", roundHalfEven(perSecond)));
}

// Of the damage counts what he deals with it.
void PanelCheat::learn() {
    playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    hero->addTestSkill(numberIn(*skillId));
    // Damage and start time belong together: setting back only one of them would mix the new
    // skill's average with what came before.
    damage = 0;
    startTime = PoolMng::GetGameCtrl()->gameTime;
    close();
}

// Leaves damage and start time alone, unlike learn, so the rate goes on counting from where it
// was.
void PanelCheat::build() {
    if (!PoolMng::GetGameCtrl()) return;
    PoolMng::GetGameCtrl()->AddTowerSkill(numberIn(*towerId), true);
    close();
}
