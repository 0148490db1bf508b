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
    const std::string_view language = Config::Language;
    const int number =
        language == "zh" ? 4 : language == "41" ? 5 : language == "23" ? 6 : language == "30" ? 8 : 3;
    return "Ui/Sprites/UI/StartScene/LOGO" + std::to_string(number);
}
