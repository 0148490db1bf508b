#include "engine/platform/Device.h"
#include "engine/ui/Text.h"
#include "game/core/IntroLayerCtrl.h"

// Beside a text: its links open the pages of the agreement, or else the browser.
class HyperlinkHandler : public Component {
private:
    void onCreated() override { object().findOrAdd<TextLinks>().onLink(open); }
    static void open(const std::string& id) {
        const auto names = [&id](const char* page) { return id.find(page) != std::string::npos; };
        if (names("myagreement")) return IntroLayerCtrl::show(IntroLayerCtrl::Agreement);
        if (names("myprivacy")) return IntroLayerCtrl::show(IntroLayerCtrl::Privacy);
        Device::openAddress(id);
    }
};
COMPONENT(HyperlinkHandler);
