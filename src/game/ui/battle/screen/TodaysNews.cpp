/*
 * Shows today's changes to the battle, first as lines of text and then as small signs. The
 * changes, lines and signs share one index, so entry i of each belongs together. onStarted() fills
 * them all through write(), then either starts tell(), which stamps the lines in and sends them
 * off through keep(), or shows the signs at once when the battle is already under way. From then
 * on beat() answers each bad day that is felt.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/stage/today.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/icons.h"
#include "game/core/names/sounds/battle.h"

// What is different today. It is told line by line as the battle begins. Then its signs stay, and each beats
// whenever it is felt.
class TodaysNews : public Component {
public:
    FIELDS(title, lines, signs)

private:
    void onStarted() override;
    void write();
    Routine tell();
    void keep(std::size_t line);
    void showSign(std::size_t place);
    void beat(int badDay);

    Text* title = nullptr;
    std::vector<Image*> lines;  // each with its icon, its name and what it does
    std::vector<Image*> signs;
    std::vector<TodaysChange> changes;
};
COMPONENT(TodaysNews);

namespace {
constexpr float breath = 0.5f, stampSeconds = 0.14f, betweenStamps = 0.4f, reading = 3.2f;
constexpr float leavingSeconds = 0.3f, betweenLeaving = 0.1f;
constexpr float stampFrom = 1.5f, sizeOfSign = 0.12f;
constexpr float newsBeat = 0.12f, swollenSign = 1.5f;
constexpr Color burden{0.56f, 0.08f, 0.2f, 0.88f}, consolation{0.09f, 0.4f, 0.2f, 0.88f};
}  // namespace

void TodaysNews::onStarted() {
    changes = changesOfToday();
    // Changes beyond the number of lines are dropped. The signs are reached by the same index, so
    // there must be at least as many of them as lines.
    changes.resize(std::min(changes.size(), lines.size()));
    if (changes.empty()) return;
    listen(events::badDayFelt, [this](int badDay) { beat(badDay); });
    write();
    const bool goesOn = PoolMng::GetGameCtrl()->gameTime > 1.0f;  // after a restart
    if (!goesOn) start(tell());
    for (std::size_t i = 0; goesOn && i < changes.size(); ++i) showSign(i);
}

void TodaysNews::write() {
    title->setText(PoolMng::GetGameCtrl()->GetStageName());
    for (std::size_t i = 0; i < changes.size(); ++i) {
        const TodaysChange& change = changes[i];
        const Picture* const icon = AssetMng::LoadIcon(change.icon, icons::challengeEffect);
        Object& line = lines[i]->object();
        lines[i]->setColor(change.isBurden ? burden : consolation);
        line.child("icon")->find<Image>()->setPicture(icon);
        line.child("name")->find<Text>()->setText(change.name);
        line.child("words")->find<Text>()->setText(change.words);
        signs[i]->setPicture(icon);
    }
}

// With two changes the lines stay until 0.5 + 2 × (0.14 + 0.4) + 3.2 = 4.78 seconds have passed.
Routine TodaysNews::tell() {
    co_await waitSeconds(breath);
    title->object().parent()->setActive(true);
    for (std::size_t i = 0; i < changes.size(); ++i) {
        Object& line = lines[i]->object();
        line.setActive(true);
        line.setScale(stampFrom);
        tween(line).scaleTo(1.0f, stampSeconds).ease(Ease::In);
        co_await waitSeconds(stampSeconds);
        // Played after the shrinking time, so that the sound falls together with the line's
        // landing.
        SoundManager::Instance().PlaySound(sounds::stamp);
        co_await waitSeconds(betweenStamps);
    }
    co_await waitSeconds(reading);
    title->object().parent()->setActive(false);
    for (std::size_t i = 0; i < changes.size(); ++i) {
        keep(i);
        // Shorter than the 0.3 seconds of one flight, so the lines leave overlapping.
        co_await waitSeconds(betweenLeaving);
    }
}

// The line becomes its sign.
void TodaysNews::keep(std::size_t place) {
    Object& line = lines[place]->object();
    tween(line)
        .moveTo(signs[place]->object().position(), leavingSeconds)
        .ease(Ease::In)
        .with()
        .scaleTo(sizeOfSign, leavingSeconds)
        .then([this, &line, place] {
            // Only on arrival does the line give way to its sign, so the two are not seen side by
            // side.
            line.setActive(false);
            showSign(place);
        });
}

void TodaysNews::showSign(std::size_t place) { signs[place]->object().setActive(true); }

void TodaysNews::beat(int badDay) {
    const auto felt = std::ranges::find(changes, badDay, &TodaysChange::badDay);
    // A bad day that was not announced, or was cut off with the surplus changes, has no sign.
    if (felt == changes.end()) return;
    Object& sign = signs[felt - changes.begin()]->object();
    // Also passes over signs whose line has not arrived yet. A beat lasts 0.12 + 0.24 seconds, and
    // whatever is felt meanwhile is dropped, not queued.
    if (!sign.isActive() || sign.scale().x != 1.0f) return;  // one beat after the other
    tween(sign).scaleTo(swollenSign, newsBeat).scaleTo(1.0f, 2.0f * newsBeat);
}
