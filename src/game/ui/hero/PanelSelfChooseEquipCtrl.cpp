/*
 * Lets the player choose one of six kinds of gear and trade boxes for pieces of it, all of one
 * quality. choose keeps the chosen kind and redraw shows it along with the number of boxes left,
 * which is read from the save each time. OnConfirm then takes the boxes and hands the pieces over
 * as a reward text.
 */
#include <array>

#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sources/draws.h"
#include "game/core/tour/marks.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/HowMany.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/growth/EquipView.h"

// A box from which the player takes the gear that he wants, one piece for each box.
class PanelSelfChooseEquipCtrl : public Component {
public:
    FIELDS(choices, countCtrl, btnConfirm)

private:
    void onStarted() override;
    void choose(int kind);
    void redraw();
    void OnConfirm();
    static int owned() { return ItemMng::ItemCount(items::chosenEquipBox); }

    static constexpr int quality = 4;
    int chooseEquipId = 0;
    bool hasTaken = false;

    std::array<EquipItemCtrl*, 6> choices{};
    HowMany* countCtrl = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(PanelSelfChooseEquipCtrl);

void PanelSelfChooseEquipCtrl::onStarted() {
    for (int i = 0; i < static_cast<int>(choices.size()); ++i) {
        // The choices stand for the kinds 6, 12, 18 and so on to 36. choose works with the same
        // formula, so both must change together.
        const int kind = 6 * (i + 1);  // the best of each slot
        choices[i]->SetTouchCallback([this, kind] { choose(kind); });
        choices[i]->Init2(kind, quality);
    }
    btnConfirm->onClick([this] { OnConfirm(); });
    // A first choice is made before anything is drawn, since chooseEquipId starts at 0, which is
    // none of the six.
    choose(6);
    redrawWithSave(*this, &PanelSelfChooseEquipCtrl::redraw);
}

void PanelSelfChooseEquipCtrl::choose(int kind) {
    chooseEquipId = kind;
    for (int i = 0; i < static_cast<int>(choices.size()); ++i)
        showMark(choices[i]->object(), Mark::Chosen, kind == 6 * (i + 1));
    redraw();
}

// What is worn there may be changed from here, too.
void PanelSelfChooseEquipCtrl::redraw() {
    // The piece shown is not in the save: its id is 0, and only its kind and quality are filled
    // in.
    find<EquipView>()->show({0, chooseEquipId, quality, 0});
    countCtrl->limit(owned());
    countCtrl->object().setActive(owned() > 1);
}

void PanelSelfChooseEquipCtrl::OnConfirm() {
    GameMng::GoBack(panels::chooseEquip);
    const int count = countCtrl->count();
    // The stock is checked first, so a refusal for want of boxes leaves hasTaken as it was.
    if (owned() < count || std::exchange(hasTaken, true)) return;  // a second tap takes nothing
    const std::string piece = rewards::text(rewards::Equip, {chooseEquipId, quality});
    std::string all = piece;
    // The first piece is already in the text, so three boxes add two more, with commas between
    // them.
    for (int i = 1; i < count; ++i) all += "," + piece;
    ItemMng::AddItem(items::chosenEquipBox, -count, sources::chest, false);
    GameMng::ShowRewardPanel(all, sources::chest);
}
