#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/core/parts/limbs.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/parts/heroFigure.h"

// Wherever a template shows our own Wren, she has on what the player has chosen. Pictures have a copy for
// each of her coats, with its number.

class OwnPicture : public Component {
public:
    FIELDS(picture)

private:
    void onStarted() override {
        redrawWithSave(*this, [this] {
            const int skin = heroFigure::coatOf(0);
            const std::string worn = skin > 0 ? picture + "-" + std::to_string(skin) : picture;
            find<Image>()->setPicture(Assets::get<Picture>(worn));
        });
    }

    std::string picture;
};
COMPONENT(OwnPicture);

// In prefabs/figures/OwnHero.
class OwnFigure : public Component {
private:
    void onCreated() override {
        const int skin = heroFigure::coatOf(0);
        for (const char* const part :
             {"leg-left", "leg-right", "scarf", "arm-left", "coat", "hat", "feather"})
            dress(part, part, skin);
        dress("arm", "arm-right", skin);
        heroFigure::hold(object(), heroFigure::weaponOf(0));
    }

    void dress(std::string_view part, const std::string& drawing, int skin) {
        Object* const limb = skin > 0 ? object().descendant(part) : nullptr;
        if (limb) limbs::redraw(*limb, "figures/hero-" + std::to_string(skin) + "/" + drawing);
    }
};
COMPONENT(OwnFigure);
