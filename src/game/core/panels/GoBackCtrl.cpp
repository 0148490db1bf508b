#include "engine/ui/Button.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/secondsToSee.h"

// On a button: closes the panel that it stands in, or those whose names contain this.
class GoBackCtrl : public Component {
public:
    FIELDS(panelName)

private:
    void onStarted() override {
        const auto close = [this] {
            Pointers::current().lengthenTap(secondsToSee);  // below it lies the door to the shop
            panelName.empty() ? PanelMng::GoBack(*this) : PanelMng::GoBack(panelName);
        };
        object().findOrAdd<Button>().alsoOnClick({this, close});
    }

    std::string panelName;
};
COMPONENT(GoBackCtrl);
