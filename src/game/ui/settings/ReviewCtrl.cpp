/*
 * Puts the configured number into the panel's text and opens the store's page at a press, counting
 * the showing and the press alike.
 */
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/language/GString.h"
#include "game/core/names/settings/tasks.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

// Asks for a word in the store.
class ReviewCtrl : public Component {
public:
    FIELDS(content, btnGo)

private:
    void onStarted() override;

    Text* content = nullptr;  // names where help is found
    Button* btnGo = nullptr;
};
COMPONENT(ReviewCtrl);

void ReviewCtrl::onStarted() {
    // The text laid out in the panel is itself the format, and the result replaces it.
    content->setText(GString::Format(content->text(), Config::QQNum));
    // One showing followed by one press adds 2 in all.
    SettingMng::Add(settings::reviewsAsked, 1);
    const std::string store = Settings::text("links.store");
    btnGo->setInteractable(!store.empty());
    btnGo->onClick([store] {
        SettingMng::Add(settings::reviewsAsked, 1);
        Device::openAddress(store);
    });
}
