#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/battle/BaseGameCtrl.h"

// On a picture of the dragon: in the first stage he is still an egg.
class DragonFace : public Component {
    void onStarted() override {
        if (BaseGameCtrl::stage() == 1)
            find<Image>()->setPicture(Assets::get<Picture>("Ui/Sprites/Icon/Head/egg"));
    }
};
COMPONENT(DragonFace);
