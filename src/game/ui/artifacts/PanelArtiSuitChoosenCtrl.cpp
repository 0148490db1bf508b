/*
 * Lets the player tick suits and gives the caller the choice as one mask. Init() names the toggles
 * and lights those in the given mask; onSure() builds a new one from the toggles, hands it to the
 * answer and goes back.
 */
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/names/panels/artifacts.h"
#include "game/growth/artifactFlags.h"
#include "game/rules/GameMng.h"
#include "game/ui/artifacts/artifactWords.h"

// Which suits are meant: for a filter, or for boxes. None is every one.
class PanelArtiSuitChoosenCtrl : public Component {
public:
    FIELDS(suits, btnSure)
    void Init(unsigned chosen, OwnedCall<unsigned> done);

private:
    void onSure();

    OwnedCall<unsigned> answer;

    std::array<Toggle*, SuitEum::suits> suits{};
    Button* btnSure = nullptr;
};
COMPONENT(PanelArtiSuitChoosenCtrl);
PANEL(panels::artifactSuits, &PanelArtiSuitChoosenCtrl::Init);

void PanelArtiSuitChoosenCtrl::Init(unsigned chosen, OwnedCall<unsigned> done) {
    answer = std::move(done);
    for (int i = 0; i < SuitEum::suits; ++i) {
        suits[i]->object().child("label")->find<Text>()->setText(nameOfSuit(i + 1));
        suits[i]->object().child("icon")->find<Image>()->setPicture(pictureOfSuit(i + 1));
        // None lights no toggle, although it stands for every suit; onSure() turns no lit toggle
        // back into None, so the choice survives opening the panel again.
        suits[i]->setOn(chosen != SuitEum::None && SuitEum::IsHasSuitType(chosen, i + 1));
    }
    btnSure->onClick([this] { onSure(); });
}

void PanelArtiSuitChoosenCtrl::onSure() {
    unsigned chosen = 0;
    for (int i = 0; i < SuitEum::suits; ++i) {
        if (suits[i]->isOn()) chosen |= SuitEum::of(i + 1);
    }
    answer(chosen == 0 ? SuitEum::None : chosen);
    GameMng::GoBack(*this);
}
