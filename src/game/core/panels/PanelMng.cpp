/*
 * Holds the stack of open panels and the queue of those asked for. A request waits until the next
 * frame begins; then its template is built on a canvas, told its facts and, if it is stacked, put
 * on top of the list. Closing takes a panel off the list at once, while its object fades out a
 * little longer. The list holds references that may have become empty, so whoever walks through it
 * has to check each entry.
 */
#include "game/core/panels/PanelMng.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/sounds/panels.h"
#include "game/core/panels/Panel.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/arena.h"
#include "game/core/panels/BackKey.h"
#include "game/core/panels/orders.h"

namespace {
constexpr float leaveSeconds = 0.1f;

bool opensOrCloses(const Animator& animator) {
    return animator.hasParameter("close", Machine::Kind::Trigger);
}

// Whoever steers looks at the field. Whatever comes up below his thumb hears only what he does once he could
// have seen it; a finger that is down already belongs to the joystick.
void giveSteererTimeToLook() {
    constexpr float seconds = 0.8f;
    if (findInScene<Joystick>()) Pointers::current().rest(seconds);
}

// A new panel is seen once its pictures are there, so that it comes as a whole. Slow ones follow.
class ComesWhole : public Component {
private:
    static constexpr double patience = 1.0;  // seconds

    // Pictures that take longer than this no longer hold the panel back.
    void onCreated() override { latest = World::current().realSeconds() + patience; }
    void onLateFrame(float) override {
        CanvasGroup& all = object().findOrAdd<CanvasGroup>();
        // isHidden tells whether the frame before was still waiting. If the pictures are there at
        // the first look, the alpha is never touched and no animation is started again.
        const bool isHidden = std::exchange(
            isWaiting, Pictures::current().isLoading() && World::current().realSeconds() < latest);
        giveSteererTimeToLook();
        if (isWaiting) return all.setAlpha(0.0f);
        if (isHidden) {
            all.setAlpha(1.0f);
            for (Animator* animator : object().findAllInChildren<Animator>()) {
                // The opening has been running unseen, so it plays again from its state now that
                // the panel shows.
                if (opensOrCloses(*animator)) animator->play(animator->state());
            }
        }
        destroy(this);
    }

    double latest = 0.0;
    bool isWaiting = false;
};

// What is open, the lowest first, and what has been asked for since the last frame. Any of them may have
// ended by itself.
class PanelStack : public WorldPart {
public:
    static PanelStack& current() { return World::current().part<PanelStack>(); }

    // Before fingers are looked at: a second tap meets the panel, and no longer what has opened it.
    int order() const override { return -85; }
    void beforeFrame(float) override;
    void onSceneEnd() override { panels.clear(); }  // they were a part of it

    // Closes it and shows again what it has hidden.
    void leave(std::vector<Ref<Object>>::iterator panel);

    std::vector<Ref<Object>> panels;
    std::vector<PanelRequest> requests;

private:
    void show(const PanelRequest& request);
    void goBackByKey();
    bool closeNoteByKey() const;
};

void dropDeadTop(std::vector<Ref<Object>>& panels) {
    while (!panels.empty() && !panels.back()) panels.pop_back();
}

void PanelStack::beforeFrame(float) {
    std::vector<PanelRequest> now;
    now.swap(requests);  // what a panel asks for comes with the next frame
    // Before the key is looked at, so that a press in the same frame meets the panel that has just
    // come up.
    for (const PanelRequest& request : now) show(request);
    if (!Input::current().wasPressed(Key::Back)) return;
    World::current().startWaiting();
    goBackByKey();
}

void PanelStack::goBackByKey() {
    dropDeadTop(panels);
    if (closeNoteByKey()) return;
    if (!panels.empty()) {
        // The result is not used: a panel without such a button keeps the key from the scene and
        // from the question whether to quit.
        BackKey::press(*panels.back());
    } else if (!BackKey::press(sceneRoot())) {
        PanelMng::Exit();
    }
}

// What explains a thing lies over all panels, but is none.
bool PanelStack::closeNoteByKey() const {
    const std::vector<Object*>& parts = PanelMng::GetCanvas(orders::popUp).children();
    return std::ranges::any_of(parts, [this](const Object* part) {
        // Panels of the stack can share this canvas; they are left to goBackByKey, which presses
        // only the top one.
        return std::ranges::count(panels, part) == 0 && BackKey::press(*part);
    });
}

// Whoever asks for a panel shall see it, also from a higher one. Pages, guides and covers keep their place.
int orderOf(const PanelRequest& request, const std::vector<Ref<Object>>& panels) {
    // If 999 is asked for while an active panel lies at 1005, and messageBox is no lower than
    // that, the new one gets 1005 as well. Panels that are switched off don't count, nor do those
    // above messageBox.
    int order = request.order;
    if (!request.isStacked || request.isSilent || request.hidesLast) return order;
    for (const Object* panel : panels) {
        const Canvas* const sheet = panel && panel->isActive() ? panel->findInParents<Canvas>() : nullptr;
        if (sheet && sheet->order() <= orders::messageBox) order = std::max(order, sheet->order());
    }
    return order;
}

void PanelStack::show(const PanelRequest& request) {
    const Template* const source = Assets::get<Template>("prefabs/UIPanel/" + request.name);
    // Either there is no such template, or the scene that asked has ended in the meantime. Nothing
    // has been built yet, so failed has nothing to clear away.
    if (!source || !request.scene) return request.failed();
    Object& panel = source->create(&PanelMng::GetCanvas(orderOf(request, panels)));
    if (!request.isSilent) SoundManager::Instance().PlaySound(sounds::panelOpens);
    panel.setName(request.isStacked ? request.name + "(Clone)" : request.name);
    panel.setScale(1.0f);
    panel.findOrAdd<UiRect>().fillParent();
    if (request.isStacked) panel.findOrAdd<LocalLanguage>();
    // The panel is not in the list yet, so GetPanel can't find it from within this call.
    request.opened(panel);
    if (!request.isStacked) return;
    giveSteererTimeToLook();
    if (!request.isSilent) panel.add<ComesWhole>();
    // Must come before the new panel is added, as back() is still the one below.
    if (request.hidesLast && !panels.empty() && panels.back()) panels.back()->setActive(false);
    panels.emplace_back(&panel);
}

// Dialogs shrink away; by then they take neither touches nor keys.
void close(Object* panel) {
    fire(events::panelCloses);
    // One that is switched off can't be seen, so it goes without a fade.
    if (!panel || !panel->isActive()) return destroy(panel);
    for (Animator* animator : panel->findAllInChildren<Animator>()) {
        if (opensOrCloses(*animator)) animator->trigger("close");
    }
    // It sets the alpha of the same group and would work against the fade.
    destroy(panel->find<ComesWhole>());
    for (BackKey* key : panel->findAllInChildren<BackKey>(true)) destroy(key);
    CanvasGroup& all = panel->findOrAdd<CanvasGroup>();
    all.setCatchesTouches(false);
    tween(all).fadeTo(0.0f, leaveSeconds).inRealTime().then([panel] { destroy(panel); });
}

void PanelStack::leave(std::vector<Ref<Object>>::iterator panel) {
    SoundManager::Instance().PlaySound(sounds::panelCloses);
    close(*panel);
    // Empty entries right below go too, so that the panel shown again is a living one. With A, an
    // empty one and C, closing C leaves A alone and switches it on.
    auto above = panels.erase(panel);
    while (above != panels.begin() && !*(above - 1)) above = panels.erase(above - 1);
    if (above != panels.begin()) return (*(above - 1))->setActive(true);
    // Only when nothing is left; closing the lowest while others lie above it fires nothing.
    if (panels.empty()) fire(events::panelsClosed);
}
}  // namespace

void askFor(PanelRequest request) {
    // Nothing is built here. Until the next frame begins, GetPanel does not know the panel and the
    // methods that close panels don't reach it.
    PanelStack::current().requests.push_back(std::move(request));
    Pointers::current().rest();
}

void reportUntold(const Object& panel) { Log::errorOnce(panel.name() + ": nobody takes what it is told"); }

void PanelMng::ShowPanel(std::string_view name, OwnedCall<Object&> opened, std::optional<int> sortingOrder,
                         bool hidePrePanel, bool hideSound, OwnedCall<> failcb) {
    askFor({std::string(name), sortingOrder.value_or(orders::panel), hidePrePanel, hideSound,
            std::move(opened), std::move(failcb)});
}

void PanelMng::ShowPanelNoAdd(std::string_view name, OwnedCall<Object&> opened,
                              std::optional<int> sortingOrder) {
    // Not being stacked, it never enters the list: GetPanel, GoBack and the back key's look at the
    // top panel pass it by.
    askFor({.name = std::string(name),
            .order = sortingOrder.value_or(orders::page),
            .opened = std::move(opened),
            .isStacked = false});
}

Object* PanelMng::GetPanel(std::string_view name) {
    for (Object* panel : PanelStack::current().panels) {
        // Part of the name is enough, which also allows for the "(Clone)" that show appends.
        if (panel && panel->name().find(name) != std::string::npos) return panel;
    }
    return nullptr;
}

void PanelMng::GoBack() {
    std::vector<Ref<Object>>& panels = PanelStack::current().panels;
    if (panels.empty()) return;
    dropDeadTop(panels);
    // The list held only panels that had ended by themselves, so the news is still due. A list
    // that was empty from the start returns above without it.
    if (panels.empty()) return fire(events::panelsClosed);
    PanelStack::current().leave(panels.end() - 1);
}

void PanelMng::GoBack(const Component& part) {
    std::vector<Ref<Object>>& panels = PanelStack::current().panels;
    const auto own = std::ranges::find_if(
        panels, [&part](const Object* panel) { return panel && part.object().isBelow(*panel); });
    // A part that stands in no stacked panel closes nothing.
    if (own != panels.end()) PanelStack::current().leave(own);
}

void PanelMng::GoBack(std::string_view name, bool destroy) {
    std::erase_if(PanelStack::current().panels, [&](Object* panel) {
        // An empty name would be found in every panel, so it is made to match none. Empty entries
        // stay for others to drop.
        if (!panel || name.empty() || panel->name().find(name) == std::string::npos) return false;
        // Goes past leave: there is no sound, and panelsClosed is not fired even if this was the
        // last one.
        if (destroy) close(panel);
        return true;
    });
}

void PanelMng::GoBackAllPanel(const std::function<void()>& done) {
    while (!PanelStack::current().panels.empty()) GoBack();
    if (done) done();
}

void PanelMng::ClearPanels() {
    for (Object* panel : PanelStack::current().panels) destroy(panel);
    PanelStack::current().panels.clear();
}

void PanelMng::RemoveAllPanel() {
    ClearPanels();
    for (const Canvas* canvas : Canvas::all()) {
        const bool isForPanels = canvas->object().tag() == Canvas::madeOnDemand;  // others are a scene's own
        // What lies on the orders of the pages and of the arena stays, as do canvases that a scene
        // brought along.
        if (!isForPanels || canvas->order() == orders::page || canvas->order() == panels::arena.order)
            continue;
        for (Object* part : canvas->object().children()) destroy(part);
    }
}

Object& PanelMng::GetCanvas(int sortingOrder) { return Canvas::at(sortingOrder).object(); }

Object* PanelMng::GetTopCanvas() {
    const std::vector<Canvas*>& all = Canvas::all();
    const auto isLower = [](const Canvas* one, const Canvas* other) { return one->order() < other->order(); };
    const auto top = std::max_element(all.begin(), all.end(), isLower);
    // Null when there is no canvas at all; among equal orders the first in the list wins.
    return top == all.end() ? nullptr : &(*top)->object();
}
