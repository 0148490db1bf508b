/*
 * Puts up what comes over the panels for a while: reward lines, hints, speech, the loading cover,
 * a blocking layer, prefabs and effects. Reward lines, hints and speech are handed over as
 * closures that build the object when they run; the PopUps part of the current world holds them
 * and gives them turns in beforeFrame. The loading cover works by a count that both its methods
 * share, so each request needs its own HideLoading. Prefabs, effects and the hand skip the queues
 * and are created at once.
 */
#include <deque>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Assets.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "game/configdb/guideTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/events/loading.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/panels/shop.h"
#include "game/core/panels/HandCtrl.h"
#include "game/core/panels/HintCtrl.h"
#include "game/core/panels/Lines.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/RewardTipCtrl.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/ChatObjCtrl.h"

namespace {
constexpr float usualHintSeconds = 3.0f;

// Shows one thing of a kind at a time. What is over goes back to its pool, or ends with its scene.
class Turns {
public:
    using Show = std::function<Object*()>;
    void add(Show show) { waiting.push_back(std::move(show)); }
    void end() {
        waiting.clear();
        interrupt();
    }
    // What waits comes later.
    void interrupt() {
        if (!shown) return;
        // A reward line's tween ends with a Despawn of its own. It has to go first, or it could
        // fire for an object that is already back in its pool.
        killTweens(*shown);
        PoolMng::Instance().Despawn(*shown);
    }
    void next() {
        if (shown || waiting.empty()) return;
        // Taken out before it runs, so a closure that returns null loses its turn and the next
        // frame tries the one behind it.
        const Show show = std::move(waiting.front());
        waiting.pop_front();
        shown = show();
    }

private:
    // Nothing here resets it: next() goes on once this reference has turned empty by itself,
    // because the object is gone.
    LifeRef<Object> shown;
    std::deque<Show> waiting;
};

class PopUps : public WorldPart {
public:
    static PopUps& current() { return World::current().part<PopUps>(); }

    void beforeFrame(float realSeconds) override {
        // What others have won lies neither over what somebody reads nor over a battle.
        const bool isReading = PanelMng::GetPanel(""), isFighting = PoolMng::GetGameCtrl();
        if (Scenes::active() == "StartScene") {
            rewardTips.end();  // the next player may speak another language
        } else {
            // Runs every frame, so interrupt() has to cope with nothing being shown. It drops the
            // line on the screen but keeps the queue, which goes on when both flags are false
            // again.
            isReading || isFighting ? rewardTips.interrupt() : rewardTips.next();
        }
        // True only for both at once: a panel read outside a battle gives false, and so does a
        // battle with no panel over it.
        lines.takeTurns(realSeconds, isReading && isFighting);
    }
    // What others have won is still news in the next scene.
    void onSceneEnd() override {
        lines.clear();
        // A request whose HideLoading didn't come before the scene ended would otherwise keep the
        // count above zero, and the next scene's first request would open nothing.
        requests = 0;
    }

    Turns rewardTips;
    Lines lines;
    Ref<Object> blockLayer;
    int requests = 0;  // that the player waits for
};

// Spawns from the pool and lets `init` fill the controller before anybody gets the object. Without
// an object `init` isn't called, and the null goes back to the queue.
template <class Controller, class Init>
Object* show(std::string_view prefab, Object& parent, Init init) {
    Object* const object = PoolMng::Instance().Spawn(AssetMng::LoadPrefab(prefab), &parent);
    if (object) init(object->findOrAdd<Controller>());
    return object;
}
}  // namespace

// ---- panels with names of their own ----

void PanelMng::ShowItemBuy(int itemId, int itemCount, std::string price, OwnedCall<> cb) {
    open(panels::buyItem, itemId, itemCount, std::move(price), std::move(cb));
}

void PanelMng::ShowEquipBuy(int equipId, int quality, int diamPrice, OwnedCall<> cb) {
    open(panels::buyEquip, equipId, quality, diamPrice, std::move(cb));
}

void PanelMng::ShowGuideTipPanel(int type, int id, OwnedCall<> cb, OwnedCall<> failcb) {
    // `failcb` stays with openOr, while `cb` travels on to the panel as its last argument.
    openOr(std::move(failcb), panels::guideTip, type, id, std::move(cb));
}

void PanelMng::ShowGuideInsidePanel(const GuideTable& guide, bool isInside, OwnedCall<bool> cb,
                                    OwnedCall<> failcb) {
    // The panel takes the callback before `isInside`, the other way round than this method does.
    openOr(std::move(failcb), panels::guideInside, guide, std::move(cb), isInside);
}

// ---- covers ----

void PanelMng::ShowLoadinguiPanel() {
    // Only the step from 0 to 1 opens the panel; later requests just raise the count.
    if (++PopUps::current().requests > 1) return;
    open(panels::loading);
    fire(events::loadingBegins);
}

void PanelMng::HideLoading() {
    int& requests = PopUps::current().requests;
    // After two requests the first call leaves 1 and the cover stays; the second reaches 0 and
    // fires. A surplus call must not go below zero: from -1, the next request would count 0 and
    // its end -1, and loadingEnds would not be fired.
    if (requests > 0 && --requests == 0) fire(events::loadingEnds);
}

bool PanelMng::IsShowingLoading() { return PopUps::current().requests > 0; }

void PanelMng::ShowBlock() {
    Ref<Object>& layer = PopUps::current().blockLayer;
    // Not counted as loading is: while a layer exists, further calls do nothing, and a single
    // RemoveBlock answers them all.
    if (!layer) layer = ShowPrefab("prefabs/UIPanel/" + std::string(panels::block), {}, orders::popUp);
}

void PanelMng::RemoveBlock() { fire(events::blockEnds); }

// ---- lines that come and go ----

void PanelMng::ShowRewardTip(std::string text) {
    // The canvas is looked up when the turn comes, not now, since the line may wait into another
    // scene. The inner lambda may capture by reference because show() calls it before returning.
    PopUps::current().rewardTips.add([text = std::move(text)] {
        return show<RewardTipCtrl>("RewardTip", GetCanvas(orders::popUp),
                                   [&](RewardTipCtrl& tip) { tip.Init(text); });
    });
}

void PanelMng::ShowHint(std::string text, float interval) {
    Lines& lines = PopUps::current().lines;
    // For example, a hint that asks for 8 seconds gets 3 if `lines` already has another one.
    if (lines.has(Lines::Kind::Hint)) interval = usualHintSeconds;  // who had to wait is nothing special
    lines.add(Lines::Kind::Hint, Urgency::Usual, [text = std::move(text), interval] {
        return show<HintCtrl>("Hint", GetCanvas(orders::popUp),
                              [&](HintCtrl& hint) { hint.Init(text, interval); });
    });
}

void PanelMng::ShowHintOnce(std::string_view key, std::string text) {
    KeyValueStore& store = KeyValueStore::instance();
    if (store.number(key) > 0) return;
    // Marked when the hint is queued, not when it has been read, so one that doesn't get its turn
    // counts as shown too.
    store.set(key, 1);
    ShowHint(std::move(text));
}

void PanelMng::HideHints() { PopUps::current().lines.end(Lines::Kind::Hint); }

void PanelMng::SpeakChat(ChatContent content) {
    // An aside is Chatter, whatever urgency its content names.
    const Urgency urgency = content.isAside ? Urgency::Chatter : content.urgency;
    PopUps::current().lines.add(Lines::Kind::Speech, urgency, [content = std::move(content)]() -> Object* {
        // Asked when the turn comes, as the speaker may have gone or been hidden since SpeakChat
        // was called.
        if (!content.speaker || (content.isUI && !content.speaker->isActive())) return nullptr;
        // A control carries its bubble as a child, so it moves along with it. A creature's bubble
        // lies on the speech canvas and has to follow by itself.
        Object& parent = content.isUI ? *content.speaker : GetCanvas(orders::speech);
        return show<ChatObjCtrl>("ChatObj", parent, [&](ChatObjCtrl& chat) { chat.Init(content); });
    });
}

void PanelMng::HideSpeech() { PopUps::current().lines.end(Lines::Kind::Speech); }

// ---- single things ----

Object* PanelMng::ShowPrefab(std::string_view path, Vec2 position, std::optional<int> sortingOrder) {
    Object* const object =
        SpwanFromPrefab(Assets::get<Template>(path), &GetCanvas(sortingOrder.value_or(orders::panel)));
    if (object) object->setPosition(position);
    return object;
}

Object* PanelMng::ShowEffect(std::string_view name, Vec2 position, Object& parent, float scale) {
    Object* const effect = SpwanFromPrefab(AssetMng::LoadUIAsset(name), &parent);
    if (!effect) return nullptr;
    effect->setPosition(position);
    // Has to come after SpwanFromPrefab, which sets the scale to 1.
    effect->setScale(scale);
    return effect;
}

// Creates a new object without the pool, at its parent's origin and in plain size, whatever the
// template says. A missing template gives null, which the callers here pass on or skip.
Object* PanelMng::SpwanFromPrefab(const Template* original, Object* parent) {
    if (!original) return nullptr;
    Object& object = original->create(parent);
    object.setLocalPosition({});
    object.setScale(1.0f);
    return &object;
}

void PanelMng::ShowHand(UiRect& target, std::optional<int> sortingOrder) {
    // The usual order, 1029, puts the hand in front of the pop-ups at 1009.
    if (Object* const hand = SpwanFromPrefab(AssetMng::LoadPrefab("hand"),
                                             &GetCanvas(sortingOrder.value_or(orders::messageBox)))) {
        hand->findOrAdd<HandCtrl>().Init(target);
    }
}
