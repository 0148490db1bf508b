/*
 * Chooses the logo by the code of the language when the component starts; a code that is not in
 * the list gets number 3, so "zh" ends in LOGO4 and "30" in LOGO8.
 */
#include <utility>

#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/core/Config.h"

// The game's name, in the player's letters where it is translated.
class Logo : public Component {
private:
    void onStarted() override { find<Image>()->setPicture(Assets::get<Picture>(path())); }
    static std::string path();
};
COMPONENT(Logo);

std::string Logo::path() {
    int number = 3;
    for (const auto& [language, own] : {std::pair("zh", 4), {"41", 5}, {"23", 6}, {"30", 8}}) {
        if (Config::Language == language) number = own;
    }
    return "Ui/Sprites/UI/StartScene/LOGO" + std::to_string(number);
}
