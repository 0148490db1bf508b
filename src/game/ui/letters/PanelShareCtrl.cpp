/*
 * Wires the share button straight to GameMng::Share; the panel keeps no state of its own.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/rules/GameMng.h"

// Tells others of the game.
class PanelShareCtrl : public Component {
public:
    FIELDS(btnShare)

private:
    void onCreated() override { btnShare->onClick(&GameMng::Share); }

    Button* btnShare = nullptr;
};
COMPONENT(PanelShareCtrl);
