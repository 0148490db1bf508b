/*
 * Starts a chosen fight for the tours and can fill a running battle with a harmless crowd.
 * playForPictures sets the fight and the seed, loads the scene and leaves a Chooser behind, which
 * skips the choices once the scene is loaded and then calls `begun`. gatherCrowd needs a battle
 * that has already begun.
 */
#include "game/battle/trial/stageForPictures.h"

#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"

namespace {
// Lives under the kept root, so that the change of scene does not take it along. It serves one
// load and then destroys itself, or it would answer the next one too.
class Chooser : public Component {
public:
    void wait(std::function<void(GameCtrl&)> begun) {
        listen(Scenes::loaded, [this, begun](const std::string&) {
            if (GameCtrl* const battle = GameCtrl::Instance) {
                battle->choices.skipAll();
                if (begun) begun(*battle);
            }
            destroy(&object());
        });
    }
};
}  // namespace

void playForPictures(const Fight& fight, std::uint64_t luck, std::function<void(GameCtrl&)> begun) {
    if (GameCtrl* const last = GameCtrl::Instance) last->SetPlaying(false);  // or it writes one more record
    SettingMng::Set(settings::cardPetExplained, 1);  // a guide would lie over the pictures
    CacheUserData::UpdateGameData("");
    chosenFight = fight;
    BaseGameCtrl::nextChance = Random(luck);
    Scenes::load("GameScene");
    // The load is asked for first, so the Chooser hears of it only if the scene is finished after
    // this line.
    Object::create("chooser", &World::current().keptRoot()).add<Chooser>().wait(std::move(begun));
}

GameCtrl& gatherCrowd() {
    GameCtrl& battle = *GameCtrl::Instance;
    battle.waves = {};
    for (Object* last : battle.enemys->children()) destroy(last);
    for (Object* last : battle.bullets->children()) last->setActive(false);
    playerCtrl::Instance->RemoveAllSkills();
    for (int i = 0; i < 24; ++i) {
        // Odd numbers stand at 3.6 and even ones at 4.8, which makes two rings of twelve. Every
        // third monster is a 5, the others are 1.
        const Vec2 place = direction(15.0f * static_cast<float>(i)) * (i % 2 ? 3.6f : 4.8f);
        enemyCtrl* const one = battle.CreateOneEnemy(place, i % 3 ? 1 : 5, 1, "", false, 0);
        if (!one) continue;
        one->maxHp = one->curHp = 2000.0f;
        one->pose(100.0f);
    }
    return battle;
}
