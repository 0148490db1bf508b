#include "engine/platform/Device.h"
#include "engine/ui/Text.h"
#include "game/core/names/panels/account.h"
#include "game/core/panels/IntroLayerCtrl.h"

// Beside a text: its links open the pages of the agreement, or else the browser.
class HyperlinkHandler : public Component {
private:
    void onCreated() override { object().findOrAdd<TextLinks>().onLink(follow); }
    static void follow(const std::string& id) {
        const auto names = [&id](const char* page) { return id.find(page) != std::string::npos; };
        if (names("myagreement")) return open(panels::agreement, IntroLayerCtrl::Agreement);
        if (names("myprivacy")) return open(panels::agreement, IntroLayerCtrl::Privacy);
        Device::openAddress(id);
    }
};
COMPONENT(HyperlinkHandler);
