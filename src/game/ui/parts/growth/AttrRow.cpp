/*
 * Fills one row with a value before and after an upgrade, and notices by itself when the value has
 * risen. For that it compares the new facts with the texts still on show, so the order of reading
 * and writing matters. At the highest level the two places change roles: the value moves to the
 * right and a hint takes the left.
 */
#include "game/ui/parts/growth/AttrRow.h"

#include "engine/animation/Tween.h"
#include "engine/object/Object.h"
#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/common.h"
#include "game/ui/parts/RunningNumber.h"

COMPONENT(AttrRow);

namespace {
void say(Text& text, std::string_view words, bool runs) {
    RunningNumber& number = text.object().findOrAdd<RunningNumber>();
    runs ? number.runTo(words) : number.show(words);
}
}  // namespace

// Beside a long name or a long number that number has to do.
bool AttrRow::hasRoomForHint() const {
    constexpr float iconAndGaps = 80.0f, between = 12.0f;
    // Example: a hint 60 wide and a value 50 wide make 122 with the gap. That must fit their
    // parent, and with a label of 100 the whole row must be at least 302 wide.
    const float values = now->preferredSize(0.0f).x + between + next->preferredSize(0.0f).x;
    return values <= now->object().parent()->find<UiRect>()->size().x &&
           iconAndGaps + label->preferredSize(0.0f).x + values <= object().find<UiRect>()->size().x;
}

void AttrRow::show(const Facts& facts) {
    const bool isHighest = facts.next.empty();
    // Must be read before the texts change. If the row shows 100 and 120 and the facts now say
    // 120, the value has become what was promised, so it has risen.
    const bool hasRisen = facts.hasRisen || (facts.now == next->text() && facts.now != now->text());
    icon->setPicture(facts.icon);
    label->setText(facts.label);
    now->setStyle(isHighest ? "hint" : "before");
    say(*now, isHighest ? LocalLanguage::GetTips(tips::highestLevel) : facts.now, hasRisen);
    arrow->setActive(!isHighest && !facts.now.empty());
    next->setStyle(isHighest ? "reached" : "gain");
    // After setStyle, so that this colour is the one that stays.
    if (facts.isWorse) next->setColor(*Theme::color("bad"));
    // Written at once and not counted up, so that the next call finds the final words to compare
    // with.
    say(*next, isHighest ? facts.now : facts.next, false);
    // Asked only after both texts are set, since the room is measured from them.
    now->object().setActive(isHighest ? hasRoomForHint() : !facts.now.empty());
    gain->object().setActive(!facts.gain.empty());
    gain->setText(facts.gain);
    if (hasRisen) tween(*now).scaleTo(1.3f, 0.08f).ease(Ease::Out).scaleTo(1.0f, 0.17f).inRealTime();
}
