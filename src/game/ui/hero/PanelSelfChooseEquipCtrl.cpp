#include <algorithm>
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/marks.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/EquipItemCtrl.h"
#include "game/ui/parts/EquipView.h"

// A box from which the player takes the gear that he wants, one piece for each box.
class PanelSelfChooseEquipCtrl : public Component {
public:
    FIELDS(choices, countCtrl, countText, btnMinus, btnAdd, btnMax, btnConfirm)

private:
    void onStarted() override;
    void choose(int kind);
    void take(int count);
    void redraw();
    void OnConfirm();
    static int owned() { return ItemMng::ItemCount(items::chosenEquipBox); }

    static constexpr int quality = 4;
    int chooseEquipId = 0;
    int useCount = 1;

    std::array<EquipItemCtrl*, 6> choices{};
    Object* countCtrl = nullptr;
    Text* countText = nullptr;
    Button* btnMinus = nullptr;
    Button* btnAdd = nullptr;
    Button* btnMax = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(PanelSelfChooseEquipCtrl);

void PanelSelfChooseEquipCtrl::onStarted() {
    for (int i = 0; i < static_cast<int>(choices.size()); ++i) {
        const int kind = 6 * (i + 1);  // the best of each slot
        choices[i]->SetTouchCallback([this, kind] { choose(kind); });
        choices[i]->Init2(kind, quality);
    }
    btnMinus->onClick([this] { take(useCount - 1); });
    btnAdd->onClick([this] { take(useCount + 1); });
    btnMax->onClick([this] { take(owned()); });
    btnConfirm->onClick([this] { OnConfirm(); });
    choose(6);
    redrawWithSave(*this, &PanelSelfChooseEquipCtrl::redraw);
}

void PanelSelfChooseEquipCtrl::choose(int kind) {
    chooseEquipId = kind;
    for (int i = 0; i < static_cast<int>(choices.size()); ++i)
        showMark(choices[i]->object(), Mark::Chosen, kind == 6 * (i + 1));
    find<EquipView>()->show({0, kind, quality, 0});
}

void PanelSelfChooseEquipCtrl::take(int count) {
    useCount = count;
    redraw();
}

void PanelSelfChooseEquipCtrl::redraw() {
    useCount = std::clamp(useCount, 1, std::max(owned(), 1));
    countCtrl->setActive(owned() > 1);
    countText->setText(std::to_string(useCount));
    btnMinus->setInteractable(useCount > 1);
    btnAdd->setInteractable(useCount < owned());
    btnMax->setInteractable(useCount < owned());
}

void PanelSelfChooseEquipCtrl::OnConfirm() {
    GameMng::GoBack(panels::chooseEquip);
    const int count = std::exchange(useCount, 0);  // a second tap takes nothing
    if (count == 0 || owned() < count) return;
    const std::string piece = rewards::text(rewards::Equip, {chooseEquipId, quality});
    std::string all = piece;
    for (int i = 1; i < count; ++i) all += "," + piece;
    ItemMng::AddItem(items::chosenEquipBox, -count, sources::chest, false);
    GameMng::ShowRewardPanel(all, sources::chest);
}
