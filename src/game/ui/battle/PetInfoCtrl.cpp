/*
 * Shows who a pet is, either for plain reading or as an offer to take it along. Init looks the pet
 * up by id and fills in name, description, figure and attribute rows. Whether the layout has a
 * btnTry decides what onStarted wires up: without it closing just goes back, with it both buttons
 * lead through answer, which closes the panel and hands the choice to the battle.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/petTables.h"
#include "game/core/names/panels/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/FigureStand.h"
#include "game/growth/Companion.h"
#include "game/ui/parts/offers/gifts.h"

// Who a pet is and what it does for the hero. On a stage that lends one, the player also says whether it may
// come along.
class PetInfoCtrl : public Component {
public:
    FIELDS(nameText, desText, textAttrs, textAttrDatas, stand, btnClose, btnTry)
    void Init(int id);

private:
    void onStarted() override;
    void showAttributes(int id);
    void answer(void (GameCtrl::*wish)());

    Text* nameText = nullptr;
    Text* desText = nullptr;
    std::vector<Text*> textAttrs, textAttrDatas;
    FigureStand* stand = nullptr;
    Button* btnClose = nullptr;
    Button* btnTry = nullptr;  // only for one on trial
};
COMPONENT(PetInfoCtrl);

PANEL(panels::pet, &PetInfoCtrl::Init);
PANEL(panels::petTrial, &PetInfoCtrl::Init);

namespace {
constexpr float figureSize = 190.0f;  // of a unit, in pixels
}

void PetInfoCtrl::Init(int id) {
    const PetTable* const pet = ExcelDB::Instance().PetTable(id);
    // An unknown id leaves the panel as its layout made it.
    if (!pet) return;
    nameText->setText(pet->Name);
    desText->setText(pet->Des);
    stand->show(pet->Prefab, figureSize * pet->Scale);
    showAttributes(id);
}

void PetInfoCtrl::showAttributes(int id) {
    const Companion pet = Companion::pet(id);
    const std::vector<Gift> given = readGifts(pet.gifts(pet.star()));
    // The layout sets how many rows there are. With four rows and two gifts, the last two are
    // hidden; gifts beyond the last row are not shown. Both text lists share the index, so they
    // must be equally long.
    for (std::size_t i = 0; i < textAttrs.size(); ++i) {
        const bool isUsed = i < given.size();
        textAttrs[i]->object().parent()->setActive(isUsed);
        if (!isUsed) continue;
        textAttrs[i]->setText(given[i].name);
        textAttrDatas[i]->setText(given[i].value);
    }
}

void PetInfoCtrl::onStarted() {
    if (!btnTry) return btnClose->onClick([] { PanelMng::GoBack(panels::pet); });
    btnTry->onClick([this] { answer(&GameCtrl::TryPet); });
    btnClose->onClick([this] { answer(&GameCtrl::NoTryPet); });
}

// Only the first one counts.
void PetInfoCtrl::answer(void (GameCtrl::*wish)()) {
    // The state of btnTry doubles as the flag for both buttons: btnClose stays tappable, but a
    // second tap on either ends here.
    if (!btnTry->isInteractable()) return;
    btnTry->setInteractable(false);
    PanelMng::GoBack(panels::petTrial);
    // Without a battle the panel still closes, and the answer is dropped.
    if (GameCtrl* const battle = GameCtrl::Instance) (battle->*wish)();
}
