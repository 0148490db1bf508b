#include "engine/ui/Button.h"
#include "game/core/PanelMng.h"

// On a button: closes the panels whose names contain this.
class GoBackCtrl : public Component {
public:
    FIELDS(panelName)

private:
    void onStarted() override {
        object().findOrAdd<Button>().onClick([this] { PanelMng::GoBack(panelName); });
    }

    std::string panelName;
};
COMPONENT(GoBackCtrl);
