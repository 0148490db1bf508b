#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/marks.h"
#include "game/core/names/items.h"
#include "game/core/names/panels.h"
#include "game/core/names/sources.h"
#include "game/growth/artifactEntries.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/AwardItemView.h"
#include "game/rules/GameMng.h"
#include "game/ui/artifacts/artifactWords.h"

// A legendary artifact of one's choice, for an item: any of the fifteen, with any main entry that it may
// have.
class PanelSelfChooseArtiCtrl : public Component {
public:
    FIELDS(things, title, suit, entryTogs, countCtrl, countText, btnMinus, btnAdd, btnMax, btnConfirm)

private:
    void onCreated() override;
    void onStarted() override;
    void choose(int artiId);
    void RefreshEntry();
    void changeCount(int to);
    void OnConfirm();

    int chosen = 1;    // row of ArtifactTable
    int useCount = 1;  // so many at once

    std::array<AwardItemView*, 15> things{};
    Text* title = nullptr;
    Text* suit = nullptr;
    std::array<Toggle*, 8> entryTogs{};
    Object* countCtrl = nullptr;
    Text* countText = nullptr;
    Button* btnMinus = nullptr;
    Button* btnAdd = nullptr;
    Button* btnMax = nullptr;
    Button* btnConfirm = nullptr;
};
COMPONENT(PanelSelfChooseArtiCtrl);

namespace {
constexpr int legendary = 5;

int owned() { return ItemMng::ItemCount(items::chosenArtifactBox); }

// The first two of a suit give one thing only, the third all others.
std::vector<int> entriesOf(const ArtifactTable& kind) {
    constexpr int anyEntry = 99;
    if (kind.Value != anyEntry) return {kind.Value};
    return {1, 2, 3, 4, 5, 6, 9, 10};
}
}  // namespace

void PanelSelfChooseArtiCtrl::onCreated() {
    btnMinus->onClick([this] { changeCount(useCount - 1); });
    btnAdd->onClick([this] { changeCount(useCount + 1); });
    btnMax->onClick([this] { changeCount(owned()); });
    btnConfirm->onClick([this] { OnConfirm(); });
}

void PanelSelfChooseArtiCtrl::onStarted() {
    for (int i = 0; i < static_cast<int>(things.size()); ++i) {
        things[i]->InitArtiItem(i + 1, legendary);
        things[i]->onTap([this, i] { choose(i + 1); });
    }
    choose(chosen);
    redrawWithSave(*this, [this] { changeCount(useCount); });
}

void PanelSelfChooseArtiCtrl::choose(int artiId) {
    showMark(things[chosen - 1]->object(), Mark::Chosen, false);
    chosen = artiId;
    showMark(things[chosen - 1]->object(), Mark::Chosen);
    RefreshEntry();
}

void PanelSelfChooseArtiCtrl::RefreshEntry() {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(chosen);
    if (!kind) return;
    title->setText(kind->Name);
    suit->setText(nameOfSuit(kind->Type));
    const std::vector<int> entries = entriesOf(*kind);
    for (std::size_t i = 0; i < entryTogs.size(); ++i) {
        entryTogs[i]->object().setActive(i < entries.size());
        if (i < entries.size())
            entryTogs[i]->object().child("label")->find<Text>()->setText(nameInList(entries[i]));
    }
    entryTogs[0]->setOn(true);  // whatever was on may be gone
}

void PanelSelfChooseArtiCtrl::changeCount(int to) {
    useCount = std::clamp(to, 1, std::max(owned(), 1));
    countText->setText(std::to_string(useCount));
    countCtrl->setActive(owned() > 1);
    btnMinus->setInteractable(useCount > 1);
    btnAdd->setInteractable(useCount < owned());
    btnMax->setInteractable(useCount < owned());
}

void PanelSelfChooseArtiCtrl::OnConfirm() {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(chosen);
    if (!kind || !ItemMng::CheckItem(items::chosenArtifactBox, useCount, true)) return;
    std::string reward;
    for (std::size_t i = 0; i < entryTogs.size(); ++i) {
        if (!entryTogs[i]->object().isSelfActive() || !entryTogs[i]->isOn()) continue;
        const std::string one =
            rewards::text(rewards::Artifact, {chosen, legendary, entriesOf(*kind)[i], 0}) + ",";
        for (int number = 0; number < useCount; ++number) reward += one;
    }
    if (reward.empty()) return;
    GameMng::GoBack();
    ItemMng::AddItem(items::chosenArtifactBox, -useCount, sources::chest, false);
    GameMng::ShowRewardPanel(reward, sources::chest);
}
