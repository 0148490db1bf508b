#pragma once
#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/input/Input.h"
#include "engine/net/Http.h"
#include "engine/render/Pictures.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pressable.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/GetItemPopupPanelCtrl.h"

// Whoever plays the game for the first time: eyes, one finger, and the back key. Time runs as fast as it can.
class Newcomer {
public:
    explicit Newcomer(World& world) : world(world) {}

    // The server's time is not ours: while it is asked, the game has to wait for it.
    void wait(float seconds) {
        for (float left = seconds; left > 0.0f; left -= frame) {
            world.advance(frame);
            Pictures::current().finishLoading();
            Http::current().waitForAnswers(0.002);
        }
    }

    // A control of that name that a finger would meet.
    static Object* reachable(std::string_view name) {
        for (const Canvas* canvas : Canvas::all()) {
            if (canvas->isInWorld() || canvas->isInner()) continue;
            for (Pressable* control : canvas->object().findAllInChildren<Pressable>()) {
                if (control->name() == name && isReachable(*control)) return &control->object();
            }
        }
        return nullptr;
    }

    void tap(Vec2 place) {
        Input::current().press(place);
        wait(2.0f * frame);
        Input::current().release(place);
        wait(2.0f * frame);
    }
    void drag(Vec2 from, Vec2 to) {
        Input::current().press(from);
        for (const float share : {0.2f, 0.6f, 1.0f}) {
            wait(frame);
            Input::current().move(from + (to - from) * share);
        }
        wait(frame);
        Input::current().release(to);
        wait(frame);
    }

    // Taps the first of these controls that can be reached, or else whatever leads on, until that is so.
    // False when nothing leads there.
    template <class Condition>
    bool goOnUntil(Condition isMet, std::initializer_list<std::string_view> ways, double seconds = 60.0) {
        const double end = world.realSeconds() + seconds;
        while (!isMet() && world.realSeconds() < end) {
            wait(thinkSeconds);
            if (isMet() || GameMng::IsShowingLoading()) continue;
            const bool hasTapped = tapFirst(ways) || keepTwoCards() || tapFirst(waysOn);
            // A single thing that was given covers the middle of what a tap beside it would close.
            if (!hasTapped && seesPresent()) Input::current().tapKey(Key::Back);
        }
        return isMet();
    }

    // "MainCityScene: Panel_Notice(Clone) btnBack", all that is open and what can be tapped there.
    static std::string screen() {
        std::string words = Scenes::active() + ":";
        for (const Canvas* canvas : Canvas::all()) {
            if (canvas->isInWorld() || canvas->isInner()) continue;
            for (const Object* panel : canvas->object().children()) {
                if (!panel->isActive()) continue;
                words += " " + panel->name();
                for (const Pressable* control : panel->findAllInChildren<Pressable>()) {
                    if (isReachable(*control)) words += " [" + control->name() + "]";
                }
            }
        }
        return words;
    }

private:
    static constexpr float frame = 0.04f;
    static constexpr float thinkSeconds = 0.4f;

    // What the game may put in a player's way, and last the map.
    static constexpr std::initializer_list<std::string_view> waysOn{
        "touch",      "hitArea",  "skillItems", "button",   "btnContinue",
        "btnConfirm", "btnGrow",  "btnGoOn",    "btnClaim", "btnAnonymous",
        "btnBack",    "btnClose", "btnStart",   "Button",   "btnCombat"};

    bool tapFirst(std::initializer_list<std::string_view> names) {
        for (const std::string_view name : names) {
            Object* const control = reachable(name);
            if (!control) continue;
            if (!control->find<Pressable>()->isAwake()) return true;  // he reads what it costs
            tap(control->find<UiRect>()->centre());
            return true;
        }
        return false;
    }

    // What an errand begins with. A third card can't be marked.
    bool keepTwoCards() {
        Object* const keep = reachable("btnConfrim");
        if (!keep) return false;
        for (Pressable* card : keep->parent()->parent()->findAllInChildren<Pressable>()) {
            if (card->name() == "skillItems") tap(card->find<UiRect>()->centre());
        }
        tap(keep->find<UiRect>()->centre());
        return true;
    }

    static bool seesPresent() {
        return std::ranges::any_of(Canvas::all(), [](const Canvas* canvas) {
            return canvas->object().findInChildren<GetItemPopupPanelCtrl>() != nullptr;
        });
    }

    static bool isReachable(const Pressable& control) {
        return control.isInteractable() && control.isReachable();
    }

    World& world;
};
