/*
 * Lists the stages from the first with difficulties up to the highest reached, a row for each. The
 * top row is stored when the list is disabled and read at the next start, where a waiting chest
 * outside the view takes precedence. Later redraws keep the row that is on top. Rows count from 0,
 * so a stage is its row plus firstWithDifficulties.
 */
#include <algorithm>
#include <array>
#include <numeric>

#include "engine/object/Object.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/names/settings/progress.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"
#include "game/ui/errands/StageDiffCtrl.h"
#include "game/ui/errands/difficulties.h"

// One stage with its three difficulties.
class StageChallengeCtrl : public Component {
public:
    FIELDS(title, difficulty)
    void init(int stage) {
        title->setText(difficulties::title(stage));
        // The place in the array is the difficulty, so the three must be filled in from the
        // easiest to the hardest.
        for (std::size_t i = 0; i < difficulty.size(); ++i) difficulty[i]->init(stage, static_cast<int>(i));
    }

private:
    Text* title = nullptr;
    std::array<StageDiffCtrl*, 3> difficulty{};
};
COMPONENT(StageChallengeCtrl);

// The stages that the player has won, once more and worse.
class MainChallengeCtrl : public Component {
public:
    FIELDS(myScrollView)

private:
    void onStarted() override;
    void onDisabled() override { KeyValueStore::instance().set(position, myScrollView->GetStartIndex()); }
    // The rows are made anew, as a victory may have added one; handing back the top row keeps the
    // list from jumping.
    void redraw() { show(myScrollView->GetStartIndex()); }
    void show(int firstRow);
    static int withChestInView(int firstRow);

    static constexpr std::string_view position = "stageChY";  // the row that was seen last

    MyScrollView* myScrollView = nullptr;
};
COMPONENT(MainChallengeCtrl);

void MainChallengeCtrl::onStarted() {
    show(withChestInView(KeyValueStore::instance().number(position)));
    redrawWithSave(*this, &MainChallengeCtrl::redraw);
}

namespace {
bool hasChest(int stage) {
    // A difficulty that has paid is no longer Won, so it does not count.
    for (int difficulty = 0; difficulty < 3; ++difficulty)
        if (difficulties::state(stage, difficulty) == difficulties::Won) return true;
    return false;
}
}  // namespace

// Whoever comes back from a victory finds what it pays without a search.
int MainChallengeCtrl::withChestInView(int firstRow) {
    constexpr int rowsSeen = 3;  // entirely, on the smallest screen
    const int reached = SettingMng::Get(settings::highestStage) - stages::firstWithDifficulties;
    // The lowest stage with a chest decides. If no stage with difficulties has been reached, the
    // bound is negative and firstRow stands.
    for (int row = 0; row <= reached; ++row) {
        if (!hasChest(stages::firstWithDifficulties + row)) continue;
        // With firstRow 4, rows 4 to 6 are in view: a chest in row 5 changes nothing, one in row 9
        // gives 8, one in row 0 gives 0.
        return row < firstRow || row >= firstRow + rowsSeen ? std::max(row - 1, 0) : firstRow;
    }
    return firstRow;
}

void MainChallengeCtrl::show(int firstRow) {
    const int reached = Config::WatchMode ? Config::StageCount : SettingMng::Get(settings::highestStage);
    constexpr int firstStage = stages::firstWithDifficulties;
    // The lower bound leaves one row even for a player who is not that far; without it the size
    // below could turn negative and be cast to a huge number.
    const int last = std::clamp(reached, firstStage, Config::StageCount);
    std::vector<int> rows(static_cast<std::size_t>(last - firstStage + 1));
    std::iota(rows.begin(), rows.end(), firstStage);
    // A stored row beyond the end becomes the last one.
    const int start = std::clamp(firstRow, 0, last - firstStage);
    myScrollView->SetParam(
        rows, [](Object& cell, int stage) { cell.find<StageChallengeCtrl>()->init(stage); }, 1, start);
}
