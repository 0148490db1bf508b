/*
 * Opens a quiet battle on stage 5 in which the keys change what is shown: skills of the hero, or
 * one monster after the other. tryOut prepares data and player, starts the stage and leaves a Keys
 * object under the kept root. That one waits for the scene and half a second more before its begin
 * touches the battle, and afterwards reads the keys on every frame.
 */
#include "game/battle/trial/tryOut.h"

#include "engine/input/Input.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/names/settings/progress.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int quietStage = 5;
constexpr float secondsToBegin = 0.5f;  // for the battle itself

// Holds the waiting that both kinds of keys share; what happens then is up to begin. Unlike the
// Chooser it stays after the load, since its keys are needed all the time.
class Keys : public Component {
public:
    void wait(int number) {
        listen(Scenes::loaded, [this, number](const std::string&) {
            after(secondsToBegin, [this, number] { begin(number); });
        });
    }

private:
    virtual void begin(int number) = 0;
};

class SkillKeys : public Keys {
    void begin(int skill) override {
        gatherCrowd();
        playerCtrl::Instance->addTestSkill(skill);
    }

    void onFrame(float) override {
        const bool isNext = Input::current().wasPressed(Key::Tab);
        // There is no hero until the battle is loaded, and the keys are ignored so long. If both
        // are pressed in one frame, Tab wins.
        if (!playerCtrl::Instance || (!isNext && !Input::current().wasPressed(Key::Enter))) return;
        gatherCrowd();
        isNext ? playerCtrl::Instance->AddNextSkill() : playerCtrl::Instance->UpgradeSkill();
    }
};

class TestEnemysCtrl : public Keys {
    static constexpr float health = 1e6f;
    static constexpr Vec2 besideWren{-2.5f, 4.0f};
    static constexpr float hiddenByWren = 0.8f;  // then it comes once more

    void begin(int enemyId) override {
        gatherCrowd();  // which leaves at once, and nobody else comes
        // One before the wanted number, so that step(1) lands on it. If there is no such monster,
        // the next one that exists is shown.
        showingId = enemyId - 1;
        step(1);
    }

    void onFrame(float) override {
        const Input& keys = Input::current();
        if (keys.wasPressed(Key::Right)) step(1);
        if (keys.wasPressed(Key::Left)) step(-1);
        // Empty until the first monster comes, and again when it is gone; the lines below need a
        // living one.
        if (!enemyGo) return;
        if (keys.wasPressed(Key::Enter)) enemyGo->addHp(-health);
        const Vec2 hero = playerCtrl::Instance->position();
        if (distance(enemyGo->position(), hero) < hiddenByWren)
            enemyGo->object().setPosition(hero + besideWren);
    }

    // To the next one that there is; after the last one the first comes again.
    void step(int by) {
        const auto& all = ExcelDB::Instance().EnemyTable();
        const int last = std::prev(all.end())->Id;
        // Numbers run from 1 to last, and gaps in the table are passed over. With last = 80, one
        // step from 80 gives 161 % 80 = 1, and one step back from 1 gives 0, which becomes 80.
        // Adding last keeps the sum from falling below zero, where % would give a negative number.
        do {
            showingId = (showingId + by + last) % last;
            if (showingId == 0) showingId = last;
        } while (!ExcelDB::Instance().EnemyTable(showingId));
        InitEnemy();
    }

    void InitEnemy() {
        GameCtrl& battle = *GameCtrl::Instance;
        playerCtrl& hero = *playerCtrl::Instance;
        // Clears away the monster shown before, and at the beginning the whole crowd, so that only
        // one is seen.
        for (Object* last : battle.enemys->children()) destroy(last);
        hero.maxHp = hero.curHp = health;
        enemyGo = battle.CreateOneEnemy(hero.position() + besideWren, showingId, 1, "", false, 0);
        if (enemyGo) enemyGo->maxHp = enemyGo->curHp = health;
        PanelMng::ShowHint(
            std::to_string(showingId) + ": " + ExcelDB::Instance().EnemyTable(showingId)->Image, 2.0f);
    }

    int showingId = 0;
    LifeRef<enemyCtrl> enemyGo;
};

template <class WhoseKeys>
void tryOut(int number) {
    // The tables come first, because the player's attributes and the stage are set up after them.
    ExcelDB::Instance().LoadDataDB();
    SettingMng::Set(settings::highestStage, quietStage);  // no guide lies over it
    PlayerAttr::Init();
    playForPictures(quietStage, 1);
    Object::create("keys", &World::current().keptRoot()).add<WhoseKeys>().wait(number);
}
}  // namespace

void trySkill(int skill) { tryOut<SkillKeys>(skill); }
void tryMonster(int id) { tryOut<TestEnemysCtrl>(id); }
