/*
 * Shows a task in one of its three states and passes taps on either button to the same callback.
 * show replaces that callback and sets every part anew, so a row can be used again for another
 * task.
 */
#include "game/ui/parts/ClaimRow.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/tour/marks.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(ClaimRow);

void ClaimRow::onCreated() {
    for (Button* button : {btnTake, btnGo}) {
        // Reads tap only when the button is pressed, so it is always the one from the latest show.
        button->onClick([this] { tap(); });
    }
}

void ClaimRow::show(const Facts& facts, std::function<void()> tapped) {
    tap = std::move(tapped);
    const bool isDone = facts.state == Done;
    setLook(*find<Image>(), isDone ? RowLook::done : facts.state == Ready ? RowLook::ready : RowLook::plain);
    words->setText(facts.words);
    words->setStyle(isDone ? "bodySoft" : "body");
    words->setAlign(Align::Left);
    // A finished row has no bar, so its words move from 22 down to the middle.
    words->rect().setAnchoredPosition({words->rect().anchoredPosition().x, isDone ? 0.0f : 22.0f});
    reward->InitWithString(facts.reward);
    showMark(reward->object(), Mark::Taken, isDone);
    progress->object().setActive(!isDone);
    progress->setEnds(0.0f, static_cast<float>(facts.most));
    progress->setValue(static_cast<float>(facts.value));
    // Never counts beyond the goal: 12 of 10 reads as 10/10.
    counted->setText(fmt::format("{}/{}", Util::FormatPower(std::min(facts.value, facts.most)),
                                 Util::FormatPower(facts.most)));
    // Shown without asking for tap, unlike btnGo, so whoever passes Ready passes a callback as
    // well.
    btnTake->object().setActive(facts.state == Ready);
    btnGo->object().setActive(facts.state == GoingOn && tap);
    done->setActive(isDone);
}
