/*
 * Draws a bar of points with chests at even distances and gives each box its state. show turns the
 * points into a way with wayTo, creates the cells that are still missing and touches a box again
 * only when its state has changed.
 */
#include "game/ui/parts/ChestTrack.h"

#include "engine/object/Object.h"
#include "engine/template/Template.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/ui/parts/offers/NormalBoxCtrl.h"

COMPONENT(ChestTrack);

namespace {
constexpr float plainScale = 0.6f, readyScale = 0.78f;
constexpr float beyondLast = 0.05f;  // of the way, so that the last number lies on it, too

// The chests stand at even distances, whatever lies between them: so many of those have been walked.
float wayTo(int value, const std::vector<ChestTrack::Chest>& chests) {
    float walked = 0.0f;
    int from = 0;
    for (const ChestTrack::Chest& next : chests) {
        // With chests at 10, 30 and 60, a value of 20 has passed one and half of the next stretch,
        // which gives 1.5. From 0 points on, the value is never below from, so the divisor here is
        // above zero.
        if (value < next.at)
            return walked + static_cast<float>(value - from) / static_cast<float>(next.at - from);
        from = next.at;
        ++walked;
    }
    return walked;
}
}  // namespace

void ChestTrack::show(int value, const std::vector<Chest>& chests, std::function<void(int index)> claimed) {
    if (chests.empty()) return;
    const auto count = static_cast<float>(chests.size()), end = count * (1.0f + beyondLast);
    const float walked = wayTo(value, chests);
    points->setText(std::to_string(value));
    bar->setEnds(0.0f, end);
    // Past the last chest the bar is filled to its very end: four chests give an end of 4.2, not
    // 4.
    bar->setValue(walked < count ? walked : end);
    states.resize(chests.size(), -1);
    for (std::size_t i = 0; i < chests.size(); ++i) {
        const Chest& one = chests[i];
        const bool isNew = way->childCount() <= static_cast<int>(i);
        Object& cell = isNew ? chest->create(way) : *way->child(static_cast<int>(i));
        // Place and label are given only once, so later calls have to bring the same chests at the
        // same points.
        if (isNew) place(cell, one, static_cast<float>(i + 1) / end);
        const int state = one.isClaimed     ? NormalBoxCtrl::Claimed
                          : value >= one.at ? NormalBoxCtrl::Claimable
                                            : NormalBoxCtrl::Locked;
        // An unchanged box also keeps the callback from the call that last changed its state.
        if (std::exchange(states[i], state) == state) continue;
        cell.child("size")->setScale(state == NormalBoxCtrl::Claimable ? readyScale : plainScale);
        cell.descendant("box")->find<NormalBoxCtrl>()->init(state, one.reward,
                                                            [claimed, i] { claimed(static_cast<int>(i)); });
    }
}

void ChestTrack::place(Object& cell, const Chest& one, float share) const {
    UiRect& rect = cell.findOrAdd<UiRect>();
    rect.setAnchor({share, 0.5f});
    rect.setAnchoredPosition({});
    cell.child("label")->find<Text>()->setText(std::to_string(one.at));
}
