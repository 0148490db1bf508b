#include "engine/ui/Button.h"
#include "game/core/panels/PanelMng.h"

// On a button: opens a panel that is told nothing and lies where most do, opens="Panel_Lantern".
class OpensPanel : public Component {
public:
    FIELDS(opens)

private:
    void onStarted() override {
        object().findOrAdd<Button>().alsoOnClick({this, [this] { PanelMng::ShowPanel(opens); }});
    }

    std::string opens;
};
COMPONENT(OpensPanel);
