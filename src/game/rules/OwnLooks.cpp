#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/parts/heroFigure.h"

// Wherever a template shows our own Wren, she has on what the player has chosen.

class OwnPicture : public Component {
public:
    FIELDS(picture)

private:
    void onStarted() override {
        redrawWithSave(*this, [this] {
            find<Image>()->setPicture(Assets::get<Picture>(heroFigure::pictureOf(picture, 0)));
        });
    }

    std::string picture;
};
COMPONENT(OwnPicture);

// In prefabs/figures/OwnHero.
class OwnFigure : public Component {
private:
    void onCreated() override { heroFigure::dress(object(), 0); }
};
COMPONENT(OwnFigure);
