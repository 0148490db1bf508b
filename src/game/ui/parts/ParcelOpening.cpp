/*
 * Opens a parcel and presents one cell for each reward, with or without a ceremony. open swaps the
 * old cells for new ones, then either lights them all and calls done at once, or starts show,
 * which shakes the box, bursts it and lets throwOut send the things to their cells one after
 * another. Both ways end in light, which marks the better qualities.
 */
#include "game/ui/parts/ParcelOpening.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/LocalLanguage.h"
#include "game/core/SoundManager.h"
#include "game/core/names/sounds.h"
#include "game/core/names/tips.h"
#include "game/rules/AwardItemView.h"

COMPONENT(ParcelOpening);

namespace {
constexpr int epic = 4, highestReveal = 5;
constexpr float shakeSeconds = 0.09f, openSeconds = 0.25f;
constexpr float secondsBetweenThings = 0.3f;

const Picture* parcel(std::string_view kind) { return Assets::get<Picture>("parcels/" + std::string(kind)); }

int qualityOf(const Object& thing) { return thing.child("award")->find<AwardItemView>()->quality(); }
}  // namespace

void ParcelOpening::open(std::string_view kind, const std::vector<std::string>& rewards, bool atOnce,
                         std::function<void()> done) {
    const std::string opened = std::string(kind) + "-open";
    // The kind is also the name of the picture: "gold" leads to parcels/gold, and to
    // parcels/gold-open once it is open.
    box->setPicture(parcel(atOnce ? opened : kind));
    for (Object* former : cells->children()) destroy(former);
    for (const std::string& reward : rewards) addThing(reward);
    if (!atOnce) {
        start(show(opened, std::move(done)));
        return;
    }
    for (Object* one : cells->children()) light(*one);
    done();
}

void ParcelOpening::addThing(const std::string& reward) {
    thing->create(cells).descendant("award")->find<AwardItemView>()->InitWithString(reward);
}

// Takes its arguments by value, since it goes on after open has returned, when the text behind
// kind may be gone.
Routine ParcelOpening::show(std::string opened, std::function<void()> done) {
    // throwOut takes each cell's position as its goal, so the new cells must be laid out before
    // anything flies.
    Layout::arrangeAll();
    const std::vector<Object*> things = cells->children();
    // They keep their places but can't be seen until throwOut lets them grow.
    for (Object* one : things) one->setScale(0.0f);
    SoundManager::Instance().PlaySound(sounds::treasureDraw);
    co_await tween(*box).rotateTo(6.0f, shakeSeconds).rotateTo(-6.0f, shakeSeconds).loop(2).inRealTime();
    co_await tween(*box).rotateTo(0.0f, shakeSeconds).scaleTo({1.1f, 0.85f}, openSeconds / 2).inRealTime();
    box->setPicture(parcel(opened));
    SoundManager::Instance().PlaySound(sounds::parcelBursts);
    tween(*box).scaleTo(1.0f, openSeconds).ease(Ease::OutBack).inRealTime();
    for (const Ref<Object> one : std::vector<Ref<Object>>(things.begin(), things.end())) {
        // A new call of open destroys the former cells, which can happen during one of the waits,
        // so each is tested before its throw.
        if (one) throwOut(*one);
        // As long as one jump, so the next thing leaves when the one before arrives.
        co_await waitRealSeconds(secondsBetweenThings);
    }
    done();
}

void ParcelOpening::throwOut(Object& one) const {
    // Has to be read before the thing is moved into the box, or the goal would be lost.
    const Vec2 place = one.position();
    one.setPosition(box->rect().centre());
    tween(one)
        .jumpTo(place, 120.0f, secondsBetweenThings)
        .with()
        .scaleTo(1.1f, secondsBetweenThings)
        .scaleTo(1.0f, 0.12f)
        .inRealTime()
        .then([&one] {
            // Only the sound is held between 1 and 5, a quality of 7 sounding like 5; light works
            // with the real one.
            const int quality = std::clamp(qualityOf(one), 1, highestReveal);
            SoundManager::Instance().PlaySound(std::string(sounds::reveal) + std::to_string(quality));
            light(one);
        });
}

void ParcelOpening::light(Object& one) {
    const int quality = qualityOf(one);
    if (quality < epic) return;
    const std::string number = std::to_string(quality);
    Image& glow = *one.child("light")->find<Image>();
    // Starts invisible for the fade below. Quality 4 asks for the colour "pure4", and if the theme
    // has none, the template's own stays.
    glow.setColor(Theme::color("pure" + number).value_or(glow.color()).withAlpha(0.0f));
    glow.object().setActive(true);
    tween(glow).fadeTo(0.85f, 0.2f).inRealTime();
    Image& rank = *one.child("rank")->find<Image>();
    rank.setColor(Theme::color("deep" + number).value_or(rank.color()));
    rank.object().setActive(true);
    rank.object().findInChildren<Text>()->setText(LocalLanguage::GetTips(tips::qualityName(quality)));
}
