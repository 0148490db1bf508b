/*
 * Makes a cell for each reward, then either plays the ceremony or goes straight to the final
 * picture. The ceremony is the routine show(): the box bursts, then one thing after another is
 * thrown out and lands, and what is epic or better gets its own light. Both ways meet in
 * showAll(), which brings everything to its end state from wherever it was, and calls `done`. A
 * tap on `hurry` takes the same road. The rewards are only shown here, not granted.
 */
#include "game/ui/parts/offers/ParcelOpening.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/panels/secondsToSee.h"
#include "game/core/tour/marks.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(ParcelOpening);

namespace {
constexpr int epic = 4, legend = 5;
constexpr float shakeSeconds = 0.09f, openSeconds = 0.25f;
constexpr float secondsBetweenThings = 0.3f, secondsToSettle = 0.5f;
constexpr float sizeOfOne = 1.5f;

const Picture* parcel(std::string_view kind) { return Assets::get<Picture>("parcels/" + std::string(kind)); }

AwardItemView& awardOf(const Object& thing) { return *thing.descendant("award")->find<AwardItemView>(); }

// The number of the quality is part of the colour's name: "pure" and 5 give "pure5", and anything
// above 7 uses 7. A colour that the theme lacks becomes a default Color.
Color colour(const char* shade, int quality) {
    return Theme::color(shade + std::to_string(std::min(quality, 7))).value_or(Color{});
}

// The image keeps its own alpha, so the strength of each light stays as it was set up.
void tint(Image& image, const Color& color) { image.setColor(color.withAlpha(image.alpha())); }

// The gem has no place in the save's list that could be compared, so it counts as better if one of
// the better gems for its part has the same quality and entry.
bool isGemForWren(const rewards::Entry& gem) {
    const int part = gem.number(0), quality = gem.number(1), entry = gem.number(2);
    return std::ranges::any_of(GemMng::betterGems(part), [=](const SaveGemTable* one) {
        return one->Quality == quality && one->Entry == entry;
    });
}

// What Wren would put on now: the best for its slot, and better than what she wears.
bool isForWren(const std::string& reward, const std::vector<std::string>& others) {
    // The first gem among the entries settles it; gear is compared further down.
    for (const rewards::Entry& entry : rewards::read(reward)) {
        if (entry.kind == rewards::Gem) return isGemForWren(entry);
    }
    const auto pieceOf = [](const std::string& thing) {
        const std::vector<rewards::Entry> entries = rewards::read(thing);
        const bool isGear = !entries.empty() && entries.front().kind == rewards::Equip;
        return isGear ? SaveEquipTable{0, entries.front().number(0), entries.front().number(1), 0}
                      : SaveEquipTable{};
    };
    const auto slotOf = [](const SaveEquipTable& piece) {
        const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
        return kind ? kind->Type : 0;
    };
    const SaveEquipTable piece = pieceOf(reward);
    // `others` contains the piece itself, which a strict comparison lets pass. Of qualities 3 and
    // 5 for one slot only the 5 can be marked; two pieces of quality 4 can both be.
    return EquipManager::isBetterThanWorn(piece) &&
           std::ranges::none_of(others, [&](const std::string& thing) {
               const SaveEquipTable other = pieceOf(thing);
               return slotOf(other) == slotOf(piece) && other.Quality > piece.Quality;
           });
}
}  // namespace

// `call` must hold a function, since showAll() calls it without asking.
void ParcelOpening::open(std::string_view kind, const std::vector<std::string>& rewards, bool atOnce,
                         std::function<void()> call) {
    opened = parcel(std::string(kind) + "-open");
    done = std::move(call);
    landed = 0;
    isAnyBetter = false;
    box->setPicture(parcel(kind));
    leak->setAlpha(0.0f);
    for (Image* light : lights) light->setAlpha(0.0f);
    for (Object* part : {cells, glories}) {
        for (Object* former : part->children()) destroy(former);
    }
    // Each is compared with the whole parcel, so that a piece is not praised beside a better one
    // for the same slot.
    for (const std::string& reward : rewards) addThing(reward, isForWren(reward, rewards));
    introduce(rewards.size() == 1 ? rewards.front() : "");
    stage->setScale(rewards.size() == 1 ? sizeOfOne : 1.0f);
    hurry->object().setActive(!atOnce);
    hurry->onClick([this] { showAtOnce(); });
    // The new cells need their places now: throwOut() reads them as the goal of the flight, and
    // honour() puts the light there.
    Layout::arrangeAll();
    // Here `done` is called before open() returns, so the caller has to be ready for it
    // beforehand.
    if (atOnce) return showAtOnce();
    start(show());
}

void ParcelOpening::addThing(const std::string& reward, bool isBetter) {
    AwardItemView& award = awardOf(thing->create(cells));
    award.InitWithString(reward);
    showMark(award.object(), Mark::Better, isBetter);
    isAnyBetter = isAnyBetter || isBetter;
}

// Call it after open(), which makes the cells and resets the flag. The number is the place in
// `rewards` and has to be within it.
void ParcelOpening::markBetter(std::size_t number) {
    showMark(awardOf(*cells->child(static_cast<int>(number))).object(), Mark::Better);
    isAnyBetter = true;
}

// The words are set at once but stay invisible until showAll() fades them in. A gem has no name
// here, only a description.
void ParcelOpening::introduce(const std::string& reward) {
    thingName->setText("");
    thingWords->setText("");
    for (const rewards::Entry& entry : rewards::read(reward)) {
        const EquipTable* const gear =
            entry.kind == rewards::Equip ? ExcelDB::Instance().EquipTable(entry.number(0)) : nullptr;
        if (gear) thingName->setText(gear->Name);
        if (gear) thingWords->setText(gear->Des);
        if (entry.kind == rewards::Gem)
            thingWords->setText(GemMng::GetGemDes(entry.number(2), entry.number(1)));
    }
    for (Text* words : {thingName, thingWords}) words->setAlpha(0.0f);
}

Routine ParcelOpening::show() {
    // Things may be destroyed while the routine waits, so it holds Refs and asks each one before
    // use. Only the inner "flies" is shrunk; the cell around it keeps its place in the layout.
    std::vector<Ref<Object>> things;
    for (Object* one : cells->children()) things.emplace_back(one->child("flies"))->setScale(0.0f);
    co_await burst();
    for (const Ref<Object>& one : things) {
        if (!one) continue;
        const int quality = awardOf(*one).quality();
        if (quality >= epic) co_await tremble(quality);
        throwOut(*one);
        // The flight takes just as long, so the next thing sets off as this one arrives.
        co_await waitRealSeconds(secondsBetweenThings);
    }
    // A thing lands 0.42 seconds after it is thrown: 0.3 of flight and 0.12 to shrink back. The
    // last has 0.3 + 0.5 = 0.8 seconds, so it lands before showAll() stops all movement.
    co_await waitRealSeconds(secondsToSettle);
    showAll();
}

Routine ParcelOpening::burst() {
    SoundManager::Instance().PlaySound(sounds::treasureDraw);
    co_await tween(*box).rotateTo(6.0f, shakeSeconds).rotateTo(-6.0f, shakeSeconds).loop(2).inRealTime();
    co_await tween(*box).rotateTo(0.0f, shakeSeconds).scaleTo({1.1f, 0.85f}, openSeconds / 2).inRealTime();
    // The picture changes while the box is squashed flat, and the spring back hides the swap.
    // Nothing waits for that spring, so the first thing may come out during it.
    box->setPicture(opened);
    SoundManager::Instance().PlaySound(sounds::parcelBursts);
    tween(*box).scaleTo(1.0f, openSeconds).ease(Ease::OutBack).inRealTime();
    for (Image* light : lights) tween(*light).fadeTo(1.0f, openSeconds).inRealTime();
}

Routine ParcelOpening::tremble(int quality) {
    // The colour of the coming quality is set at alpha 0, so that the glow rises from nothing and
    // gives away what follows.
    leak->setColor(colour("pure", quality).withAlpha(0.0f));
    tween(*leak).fadeTo(1.0f, 0.3f).wait(0.2f).fadeTo(0.0f, 0.4f).inRealTime();
    // Quality 4 asks for 3 loops, 5 and above for 5.
    const int shakes = quality >= legend ? 5 : 3;
    co_await tween(*box).rotateTo(3.0f, 0.05f).rotateTo(-3.0f, 0.05f).loop(shakes).inRealTime();
    co_await tween(*box).rotateTo(0.0f, 0.05f).scaleTo({1.12f, 0.86f}, 0.12f).inRealTime();
    tween(*box).scaleTo(1.0f, openSeconds).ease(Ease::OutBack).inRealTime();
}

void ParcelOpening::throwOut(Object& one) {
    SoundManager::Instance().PlaySound(sounds::fireball);
    // Its place has to be read before it is moved into the box, as that is where it jumps back to.
    const Vec2 place = one.position();
    one.setPosition(box->rect().centre());
    tween(one)
        .jumpTo(place, 120.0f, secondsBetweenThings)
        .with()
        .scaleTo(1.15f, secondsBetweenThings)
        .scaleTo(1.0f, 0.12f)
        .inRealTime()
        .then([this, &one] { land(one); });
}

void ParcelOpening::land(Object& one) {
    const int quality = awardOf(one).quality();
    ++landed;
    // Quality 4 plays reveal 4, and 5 or above reveal 5. Lesser things play the combo sound of
    // their turn, in which epic ones count too: the third to land plays combo 3 even if the second
    // was epic.
    SoundManager::Instance().PlaySound(quality >= epic ? std::string(sounds::reveal) +
                                                             std::to_string(std::min(quality, legend))
                                                       : std::string(sounds::combo) + std::to_string(landed));
    if (quality >= epic) honour(one, quality);
}

// Called by land() during the ceremony, or by showAll() for what had not got that far. The active
// "rank" is the sign that it has been done.
void ParcelOpening::honour(Object& one, int quality) {
    Object& shine = glory->create(glories);
    shine.setPosition(one.position());
    shine.child("rays")->setActive(quality >= legend);
    tint(*shine.child("light")->find<Image>(), colour("pure", quality));
    tint(*shine.child("rim")->find<Image>(), colour("light", quality));
    tint(*shine.child("inner")->find<Image>(), colour("pure", quality));
    shine.setScale(0.4f);
    tween(shine).scaleTo(1.0f, 0.25f).ease(Ease::OutBack).inRealTime();
    Image& rank = *one.child("rank")->find<Image>();
    rank.setColor(colour("deep", quality));
    rank.object().setActive(true);
    rank.object().findInChildren<Text>()->setText(LocalLanguage::GetTips(tips::qualityName(quality)));
    for (Object* part : one.children()) {
        if (part->name() == "spark") part->setActive(true);
    }
}

// The next taps of a nervous finger would close it unseen.
void ParcelOpening::showAtOnce() {
    // Only a tap or atOnce comes this way; a ceremony that runs to its end calls showAll()
    // directly and needs no rest.
    Pointers::current().rest(secondsToSee);
    showAll();
}

// As it looks in the end.
void ParcelOpening::showAll() {
    // After a tap the ceremony would otherwise go on throwing out things that already lie in their
    // cells.
    stopRoutines();
    hurry->object().setActive(false);
    // Tweens still running would overwrite the values set next.
    killTweens(box->object());
    box->object().setRotation(0.0f);
    box->object().setScale(1.0f);
    box->setPicture(opened);
    for (Image* light : lights) light->setAlpha(1.0f);
    for (const Object* cell : cells->children()) {
        Object& one = *cell->child("flies");
        killTweens(one);
        // Back into the middle of its cell, from wherever the flight had taken it. This comes
        // before honour(), which places the light by that position.
        one.setLocalPosition({});
        one.setScale(1.0f);
        const int quality = awardOf(one).quality();
        // What landed has its rank already and must not get a second light; with atOnce nothing
        // has landed, so all that is epic is honoured here.
        if (quality >= epic && !one.child("rank")->isSelfActive()) honour(one, quality);
    }
    for (Text* words : {thingName, thingWords}) tween(*words).fadeTo(1.0f, openSeconds).inRealTime();
    // `done` is emptied before the call, so a callback that opens the next parcel can set a new
    // one without losing it.
    std::exchange(done, {})();
}
