/*
 * Fades in the lines of the last page one after another, then swaps the page-wide tap area for the
 * closing button. The telling runs as a routine whose ticket is kept, so that a tap can stop it.
 * Both ways finish in end().
 */
#include "engine/animation/Tween.h"
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/names/panels/letters.h"
#include "game/core/panels/PanelMng.h"

// How the story ends: line by line, at the pace of somebody who reads. A tap shows all that is left.
class PanelLastPageCtrl : public Component {
public:
    FIELDS(lines, hurry, btnGood)

private:
    void onCreated() override;
    void onStarted() override { telling = start(tell()); }
    Routine tell();
    void showRest();
    void end();

    RoutineTicket telling;
    std::vector<Text*> lines;
    Button* hurry = nullptr;  // the whole page
    Button* btnGood = nullptr;
};
COMPONENT(PanelLastPageCtrl);

namespace {
constexpr float secondsToRead = 2.4f, inkSeconds = 0.5f;
}

void PanelLastPageCtrl::onCreated() {
    for (Text* const line : lines) line->setAlpha(0.0f);
    btnGood->object().setActive(false);
    btnGood->onClick([] { PanelMng::GoBack(panels::lastPage); });
    hurry->onClick([this] { showRest(); });
}

Routine PanelLastPageCtrl::tell() {
    for (Text* const line : lines) {
        // The fade is not awaited: its half second runs inside the 2.4 seconds of reading, so five
        // lines take 12 seconds.
        tween(*line).fadeTo(1.0f, inkSeconds).inRealTime();
        co_await waitRealSeconds(secondsToRead);
    }
    end();
}

void PanelLastPageCtrl::showRest() {
    // The routine has to stop first, or it would go on fading lines that are already shown.
    stop(telling);
    for (Text* const line : lines) {
        // A fade still under way would overwrite the full alpha set next.
        killTweens(line->object());
        line->setAlpha(1.0f);
    }
    end();
}

void PanelLastPageCtrl::end() {
    hurry->object().setActive(false);
    btnGood->object().setActive(true);
}
