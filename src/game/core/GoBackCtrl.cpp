#include "engine/ui/Button.h"
#include "game/core/PanelMng.h"

// On a button: closes the panel that it stands in, or those whose names contain this.
class GoBackCtrl : public Component {
public:
    FIELDS(panelName)

private:
    void onStarted() override {
        const auto close = [this] { panelName.empty() ? PanelMng::GoBack() : PanelMng::GoBack(panelName); };
        object().findOrAdd<Button>().alsoOnClick({this, close});
    }

    std::string panelName;
};
COMPONENT(GoBackCtrl);
