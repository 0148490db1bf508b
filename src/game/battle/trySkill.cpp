/*
 * Lets one try the hero's skills in a quiet battle on stage 5. trySkill prepares a player for that
 * stage, starts it and leaves a SkillKeys object under the kept root, where it outlives the change
 * of scene. Once the battle is there, it gathers a crowd and gives the first skill; after that,
 * Tab and Enter decide.
 */
#include "game/battle/trySkill.h"

#include "engine/input/Input.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/stageForPictures.h"

namespace {
constexpr int quietStage = 5;
constexpr float secondsToBegin = 0.5f;  // for the battle itself

class SkillKeys : public Component {
public:
    void begin(int skill) {
        listen(Scenes::loaded, [this, skill](const std::string&) {
            after(secondsToBegin, [skill] {
                gatherCrowd();
                playerCtrl::Instance->addTestSkill(skill);
            });
        });
    }

private:
    void onFrame(float) override {
        const bool isNext = Input::current().wasPressed(Key::Tab);
        if (!playerCtrl::Instance || (!isNext && !Input::current().wasPressed(Key::Enter))) return;
        // The crowd is made anew for each key, so every skill or level meets 24 monsters in full
        // health.
        gatherCrowd();
        isNext ? playerCtrl::Instance->AddNextSkill() : playerCtrl::Instance->UpgradeSkill();
    }
};
}  // namespace

void trySkill(int skill) {
    StageRun player;
    player.stage = quietStage;
    player.prepare();
    playForPictures(quietStage, 1);
    Object::create("skillKeys", &World::current().keptRoot()).add<SkillKeys>().begin(skill);
}
