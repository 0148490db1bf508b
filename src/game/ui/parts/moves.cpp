/*
 * Plays the short movements that follow something the player did, all of them in real time.
 * claim() also gives the rewards: it grants them first, and only then decides whether pictures fly
 * to the counters or a panel lists everything. Pictures that travel are copies on the top canvas,
 * so the cells they come from stay where they are. Such copies take no touches and are destroyed
 * when their flight ends.
 */
#include "game/ui/parts/moves.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/base/lists.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "game/core/AssetMng.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/rewards.h"
#include "game/rules/grantRewards.h"
#include "game/ui/parts/ItemCounter.h"

namespace {
constexpr int mostCopies = 5;
constexpr float flightSeconds = 0.45f, secondsBetweenCopies = 0.04f;
constexpr float secondsBetweenGains = 0.08f, secondsForAll = 0.8f;
constexpr float arc = 40.0f;  // each copy flies so much higher than the one before
constexpr float copySize = 62.0f;

Image& copyAt(Vec2 place, const Picture* picture, float size) {
    Image& copy = Object::create("flying", PanelMng::GetTopCanvas()).add<Image>();
    copy.setPicture(picture);
    copy.setCatchesTouches(false);
    copy.rect().setSize({size, size});
    copy.object().setPosition(place);
    return copy;
}

// Scale 0 hides the copy until its delay is over. Copy 0 jumps with height 0, copy 3 with 120.
void fly(Vec2 from, Vec2 to, const Picture* picture, float delay, int number) {
    Object& copy = copyAt(from, picture, copySize).object();
    copy.setScale(0.0f);
    tween(copy)
        .wait(delay)
        .scaleTo(1.0f, 0.1f)
        .with()
        .jumpTo(to, arc * static_cast<float>(number), flightSeconds)
        .ease(Ease::In)
        .inRealTime()
        .then([&copy] { destroy(&copy); });
}

void pop(Object& cell, float delay) {
    tween(cell).wait(delay).scaleTo(1.12f, 0.08f).ease(Ease::Out).scaleTo(1.0f, 0.14f).inRealTime();
}

struct Flight {
    const Object* cell;
    ItemCounter* counter;  // none: nobody counts such things
    int item, count;
    float delay;
};

// Only the first entry is looked at. What is no item gives an empty Flight, whose null counter
// makes claim() open the panel.
Flight flightOf(const std::string& reward, const Object& cell, float delay) {
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    if (entries.empty() || !entries.front().isItem()) return {};
    const int item = entries.front().number(0);
    return {&cell, ItemCounter::of(item), item, entries.front().number(1, 1), delay};
}

// Needs a counter: claim() makes sure that every flight has one before it starts the first.
void start(const Flight& flight) {
    const Vec2 from = flight.cell->find<UiRect>()->centre(), to = flight.counter->place().centre();
    // A count of 3 sends 3 copies, 0.04 seconds apart; 500 sends 5, the last one 0.16 seconds
    // after the first.
    for (int i = 0; i < std::clamp(flight.count, 1, mostCopies); ++i)
        fly(from, to, AssetMng::LoadItemIcon(flight.item),
            flight.delay + static_cast<float>(i) * secondsBetweenCopies, i);
    // Timed for the first copy, which needs flightSeconds after its delay; the others are still in
    // the air.
    flight.counter->land(flight.delay + flightSeconds);
}
}  // namespace

void moves::claim(const std::vector<Gain>& gains) {
    // 10 gains follow each other at 0.08 seconds, 20 at 0.04, so a long list starts within 0.8
    // seconds.
    const float step = std::min(secondsBetweenGains, secondsForAll / static_cast<float>(gains.size()));
    std::vector<std::string> given;
    std::vector<Flight> flights;
    for (std::size_t i = 0; i < gains.size(); ++i) {
        const float delay = static_cast<float>(i) * step;
        pop(*gains[i].cell, delay);
        // What grantRewards() returns is shown, not the string that was asked for, so the two may
        // differ without misleading the player.
        for (const std::string& reward : grantRewards(gains[i].rewards, gains[i].source)) {
            flights.push_back(flightOf(reward, *gains[i].cell, delay));
            given.push_back(reward);
        }
    }
    // The panel covers the counters: what flew there below it would seem to be missing.
    if (!std::ranges::all_of(flights, &Flight::counter)) return open(panels::rewards, given, "", {});
    // Started only when all have been looked at: a single one without a counter, and none of them
    // flies.
    for (const Flight& flight : flights) start(flight);
}

// Quick taps squash it again before it is back, and still it keeps its size.
void moves::squash(Object& figure) {
    // The second pair of factors undoes the first, as 1.08 * (1 / 1.08) is 1, whatever scale the
    // figure had.
    constexpr Vec2 flat{1.08f, 0.92f};
    tween(figure)
        .scaleBy(flat, 0.07f)
        .ease(Ease::Out)
        .scaleBy({1.0f / flat.x, 1.0f / flat.y}, 0.18f)
        .ease(Ease::OutBack)
        .inRealTime();
}

void moves::upgraded(Object& thing) {
    squash(thing);
    // As a child of the thing it is squashed along with it, and as it catches no touches, the
    // thing can still be tapped.
    Image& flash = Object::create("flash", &thing).add<Image>();
    flash.setPicture(Assets::get<Picture>("theme/slot-shade"));
    flash.setCatchesTouches(false);
    flash.rect().fillParent();
    tween(flash).fadeTo(0.0f, 0.25f).inRealTime().then([&flash] { destroy(&flash.object()); });
}

void moves::putOn(const Object& thing, const Object& place, Object* wearer) {
    const Image* const picture = thing.find<Image>();
    const UiRect* const target = place.find<UiRect>();
    // Only the width is taken over, so the copy is square.
    Object& copy =
        copyAt(thing.find<UiRect>()->centre(), picture->picture(), picture->rect().size().x).object();
    // The wearer may be gone when the copy arrives 0.3 seconds later; the Ref tells, where a bare
    // pointer could not. Without a wearer only the picture flies.
    tween(copy)
        .moveTo(target->centre(), 0.3f)
        .ease(Ease::InOut)
        .inRealTime()
        .then([&copy, wearer = Ref<Object>(wearer)] {
            destroy(&copy);
            if (wearer)
                tween(*wearer).moveLocalBy({0.0f, 30.0f}, 0.125f).ease(Ease::Out).swing(1).inRealTime();
        });
}
