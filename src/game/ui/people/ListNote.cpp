/*
 * Switches the note on and off and sets its texts; each form of show ends up in say, which sets
 * the plain state.
 */
#include "game/ui/people/ListNote.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/people.h"

COMPONENT(ListNote);

void ListNote::hide() { object().setActive(false); }

void ListNote::say(const std::string& text) {
    object().setActive(true);
    words->setText(text);
    btnHelp->object().setActive(false);
}

void ListNote::show(int tip) { say(LocalLanguage::GetTips(tip)); }

void ListNote::show(int tip, int help, std::function<void()> call) {
    show(tip);
    // Must come after show(tip), because say hides the button that an earlier note may have left.
    btnHelp->object().setActive(true);
    helpText->setText(LocalLanguage::GetTips(help));
    btnHelp->onClick(std::move(call));
}

void ListNote::showSilence(std::function<void()> askAgain) {
    show(tips::noAnswer, tips::askAgain, std::move(askAgain));
}
