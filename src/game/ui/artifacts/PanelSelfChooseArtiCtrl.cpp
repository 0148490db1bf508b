/*
 * Lets the player trade boxes for artifacts of one kind with one main entry. A tap on a thing goes
 * through choose(), which moves the mark and has RefreshEntry() offer the entries that this kind
 * may have; OnConfirm() reads the toggles and the count, writes the reward as text, and exchanges
 * the boxes for it. The place of a toggle is the link between both: toggle i stands for
 * entriesOf(kind)[i], when it is shown and when it is read.
 */
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sources/draws.h"
#include "game/core/tour/marks.h"
#include "game/growth/artifactEntries.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/parts/HowMany.h"

// A legendary artifact of one's choice, for an item: any of the fifteen, with any main entry that it may
// have.
class PanelSelfChooseArtiCtrl : public Component {
public:
    FIELDS(things, title, suit, entryTogs, countCtrl, btnConfirm)

private:
    void onCreated() override;
    void onStarted() override;
    void choose(int artiId);
    void RefreshEntry();
    void showCount();
    void OnConfirm();

    int chosen = 1;  // row of ArtifactTable
    bool hasTaken = false;

    std::array<AwardItemView*, 15> things{};
    Text* title = nullptr;
    Text* suit = nullptr;
    std::array<Toggle*, 8> entryTogs{};
    HowMany* countCtrl = nullptr;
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
    // No more than the eight toggles there are, and in their order: a further entry here needs
    // another toggle.
    return {1, 2, 3, 4, 5, 6, 9, 10};
}
}  // namespace

void PanelSelfChooseArtiCtrl::onCreated() {
    btnConfirm->onClick([this] { OnConfirm(); });
}

void PanelSelfChooseArtiCtrl::onStarted() {
    for (int i = 0; i < static_cast<int>(things.size()); ++i) {
        things[i]->InitArtiItem(i + 1, legendary);
        things[i]->onTap([this, i] { choose(i + 1); });
    }
    choose(chosen);
    redrawWithSave(*this, &PanelSelfChooseArtiCtrl::showCount);
}

void PanelSelfChooseArtiCtrl::choose(int artiId) {
    // The old mark goes first: at the start old and new are the same, and the mark has to stay on.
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
        // A kind with a fixed entry leaves just the first toggle in view.
        entryTogs[i]->object().setActive(i < entries.size());
        if (i < entries.size())
            entryTogs[i]->object().child("label")->find<Text>()->setText(nameInList(entries[i]));
    }
    entryTogs[0]->setOn(true);  // whatever was on may be gone
}

void PanelSelfChooseArtiCtrl::showCount() {
    countCtrl->limit(owned());
    countCtrl->object().setActive(owned() > 1);
}

void PanelSelfChooseArtiCtrl::OnConfirm() {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(chosen);
    const int count = countCtrl->count();
    if (!kind || !ItemMng::CheckItem(items::chosenArtifactBox, count, true)) return;
    std::string reward;
    for (std::size_t i = 0; i < entryTogs.size(); ++i) {
        // A hidden toggle may still be on from another kind, and its place could lie beyond the
        // end of entriesOf().
        if (!entryTogs[i]->object().isSelfActive() || !entryTogs[i]->isOn()) continue;
        const std::string one =
            rewards::text(rewards::Artifact, {chosen, legendary, entriesOf(*kind)[i], 0}) + ",";
        // Three boxes give the same piece of text three times, each closed by a comma.
        for (int number = 0; number < count; ++number) reward += one;
    }
    // The order matters: with an empty reward hasTaken stays unset, so a later tap can still
    // succeed.
    if (reward.empty() || std::exchange(hasTaken, true)) return;  // a second tap takes nothing
    GameMng::GoBack(*this);
    // Uses nothing but locals and statics, now that the panel has been told to close.
    ItemMng::AddItem(items::chosenArtifactBox, -count, sources::chest, false);
    GameMng::ShowRewardPanel(reward, sources::chest);
}
