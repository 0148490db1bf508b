/*
 * Starts a stage with a given seed and has its cards chosen without a player. The seed is set
 * before the scene loads, so what the scene draws from chance starts from it.
 */
#include "game/battle/stageForPictures.h"

#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/player/CacheUserData.h"

namespace {
class Chooser : public Component {
public:
    void wait() {
        listen(Scenes::loaded, [this](const std::string&) {
            if (GameCtrl* const battle = GameCtrl::Instance)
                battle->Skip_RoleSkill = battle->Skip_TowerSkill = true;
            destroy(&object());
        });
    }
};
}  // namespace

void playForPictures(int stage, std::uint64_t luck) {
    if (GameCtrl* const last = GameCtrl::Instance) last->SetPlaying(false);  // or it writes one more record
    CacheUserData::UpdateGameData("");
    BaseGameCtrl::stage = stage;
    BaseGameCtrl::chance = Random(luck);
    Scenes::load("GameScene");
    // Hangs on the kept root to outlive the change of scene; once the new GameCtrl has its
    // switches, the chooser removes itself.
    Object::create("chooser", &World::current().keptRoot()).add<Chooser>().wait();
}
