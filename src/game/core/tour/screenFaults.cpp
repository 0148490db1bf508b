/*
 * Searches the visible interface for what a player would notice and answers with one line for each
 * finding. An Inspection walks down from the canvases of the screen, parents before children, and
 * hands texts, pictures and controls to their own checks. Two things are carried along the way:
 * the list or mask that currently surrounds the part, and the texts met so far, with which each
 * new one is compared. Tags in the templates excuse what is meant, and partName turns an object
 * into something that can be found again.
 */
#include "game/core/tour/screenFaults.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/input/Input.h"
#include "engine/render/Pictures.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pressable.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/language/isEnglishElsewhere.h"

namespace {
constexpr float tolerance = 5.0f;  // units beyond the edge that nobody misses
constexpr float largestThing =
    300.0f;                    // a picture without words that is larger is scenery, and may be cut off
constexpr float seen = 0.05f;  // from this much alpha or size on

// The panel, or whatever else hangs on the canvas.
const Object& panelOf(const Object& part) {
    // Climbs until the parent carries a Canvas or there is no parent, so a part directly on the
    // canvas is its own panel.
    const Object* top = &part;
    while (top->parent() && !top->parent()->find<Canvas>()) top = top->parent();
    return *top;
}

Rect placeOf(Text& text) {
    const Rect area = text.rect().area();
    const Vec2 size = text.layout().size(), room = area.size() - size;
    // Turns the alignment into a share of the free room. In an area 200 wide, words 80 wide leave
    // 120; an align of 1 gives one half, so their centre lies at 60 + 40 = 100. Vertical values
    // count the other way round, so 0 gives the full share.
    const Vec2 share{static_cast<float>(text.style().align) / 2.0f,
                     1.0f - static_cast<float>(text.style().vertical) / 2.0f};
    const Vec2 centre = area.min + room * share + size / 2.0f;
    const Vec2 scale = text.object().worldScale();
    // A mirrored object has a negative scale; without the absolute value its size would be
    // negative.
    return Rect::around(text.object().toWorld(centre), Vec2{std::abs(scale.x), std::abs(scale.y)} * size);
}

bool contains(const Rect& outer, const Rect& inner) {
    return outer.contains(inner.min) && outer.contains(inner.max);
}

// Whether a finger meets it, or a part of it, nearly wherever it comes down: a dialog with all around it. A
// guide leaves one place free.
bool catchesEverything(const Object& panel) {
    const Rect screen = Input::current().screen().canvas();
    int caught = 0;
    for (const Vec2 corner :
         {Vec2{0.01f, 0.01f}, Vec2{0.99f, 0.01f}, Vec2{0.01f, 0.99f}, Vec2{0.99f, 0.99f}}) {
        const std::vector<Object*> hits = Pointers::hitsAt(screen.at(corner));
        caught +=
            std::any_of(hits.begin(), hits.end(), [&](const Object* hit) { return hit->isBelow(panel); });
    }
    // Three corners of four are enough, so a panel that leaves one corner free still counts as a
    // dialog.
    return caught >= 3;
}

// Does its whole work while it is constructed, so one object stands for one look at the screen.
class Inspection {
public:
    std::vector<std::string> faults;

    Inspection() {
        for (const Canvas* canvas : Canvas::all()) {
            if (!canvas->isInWorld() && !canvas->isInner()) visit(canvas->object());
        }
    }

private:
    void visit(Object& object) {
        // Ends the walk here for everything below as well.
        if (!object.isActive() || !isSeen(object)) return;
        const bool cuts = object.find<ScrollView>() || object.find<RectMask>();
        // Set before the object's own checks, so a list's own frame counts as inside the list too.
        // The former value is kept for the way back.
        const Object* const around = std::exchange(window, cuts ? &object : window);
        if (Text* const text = object.find<Text>(); text && !text->text().empty() && text->alpha() > seen)
            look(*text);
        if (const Image* const image = object.find<Image>(); image && image->alpha() > seen) look(*image);
        if (const Pressable* const control = object.find<Pressable>()) look(*control);
        for (Object* part : object.children()) visit(*part);
        // Without this the siblings that follow would pass for parts of the list.
        window = around;
    }
    static bool isSeen(const Object& object) {
        const CanvasGroup* const group = object.find<CanvasGroup>();
        const Vec2 scale = object.scale();
        return (!group || group->alpha() > seen) && std::abs(scale.x) > seen && std::abs(scale.y) > seen;
    }

    void look(Text& text) {
        checkEdge(text.object(), placeOf(text));
        if (!text.layout().fits()) report(text.object(), "does not fit");
        if (text.text().starts_with('#')) report(text.object(), "shows the number of a text");
        checkOthers(text);
        if (text.layout().missingLetters() > 0) report(text.object(), "has letters that no font knows");
        if (isEnglishElsewhere(text.text()) && !isMeant(text.object(), "asItIs"))
            report(text.object(), "is English");
    }
    void look(const Image& image) {
        if (image.picture() == &Pictures::current().standIn()) report(image.object(), "has no picture");
        const Rect place = image.rect().bounds(), screen = Input::current().screen().canvas();
        // A wordless picture 400 wide is scenery and may be cut off, while one with words in it is
        // checked at that size. Whatever spans the full width or height of the screen is left out
        // in either case.
        const bool isScenery = std::max(place.width(), place.height()) > largestThing;
        const bool hasWords = image.object().findInChildren<Text>();
        const bool isBar = place.width() >= screen.width() || place.height() >= screen.height();
        if (image.picture() && !isBar && (hasWords || !isScenery)) checkEdge(image.object(), place);
    }
    void look(const Pressable& control) {
        // A control that can't be used may be covered.
        if (control.isInteractable()) checkCover(control);
    }

    // What lies in a list or behind a mask may reach beyond it.
    void checkEdge(const Object& part, const Rect& place) {
        if (window || isMeant(part, "sticksOut")) return;
        const Rect screen = Input::current().screen().canvas();
        // Each value says how far one side lies outside, and is negative inside. A part that
        // begins 12 units before the screen's edge gives 12 and is reported; 4 would be within the
        // tolerance.
        const Vec2 low = screen.min - place.min, high = place.max - screen.max;
        const float outside = std::max({low.x, low.y, high.x, high.y});
        if (outside > tolerance) report(part, fmt::format("sticks out of the screen by {:.0f}", outside));
    }

    // Words that run into each other are still whole, each for itself.
    void checkOthers(Text& text) {
        if (isMeant(text.object(), "covers")) return;
        const Rect place = placeOf(text);
        // Looks only at texts met earlier, so a pair is reported once, under the later one.
        for (const auto& [other, taken, otherWindow] : texts) {
            const Vec2 low{std::max(place.min.x, taken.min.x), std::max(place.min.y, taken.min.y)};
            const Vec2 high{std::min(place.max.x, taken.max.x), std::min(place.max.y, taken.max.y)};
            const float lower = std::min(place.height(), taken.height());
            // Boxes may touch a little: for heights of 20 and 30 the overlap must reach 10 in
            // height, half the lower one, and 5 in width.
            if (high.x - low.x < tolerance || high.y - low.y < lower / 2.0f) continue;
            // Equal words may lie on each other, and texts seen through different lists or masks
            // are not compared.
            if (otherWindow != window || other->text() == text.text()) continue;
            if (&panelOf(other->object()) != &panelOf(text.object())) continue;
            report(text.object(), "runs into \"" + other->text() + "\"");
            break;
        }
        // Added after the loop, or the text would meet itself. Texts tagged "covers" return
        // earlier and so are never compared with later ones either.
        texts.push_back({&text, place, window});
    }

    // Also near its edges. A dialog may cover what lies behind it, a small control stand on a large one, and
    // a list pass below the frame of its page.
    void checkCover(const Pressable& control) {
        const Object& own = control.object();
        const Rect area = control.rect().bounds();
        if (window || !Input::current().screen().canvas().contains(area.centre())) return;
        for (const Vec2 share :
             {Vec2{0.5f, 0.5f}, Vec2{0.2f, 0.5f}, Vec2{0.8f, 0.5f}, Vec2{0.5f, 0.2f}, Vec2{0.5f, 0.8f}}) {
            const std::vector<Object*> hits = Pointers::hitsAt(area.at(share));
            const bool isMet =
                std::any_of(hits.begin(), hits.end(), [&](Object* hit) { return hit->isBelow(own); });
            // The first hit is the uppermost. A point where the control isn't hit at all says
            // nothing about a cover, so it is skipped.
            if (!isMet || hits.front()->isBelow(own)) continue;
            const Object& cover = *hits.front();
            const UiRect* const rect = cover.find<UiRect>();
            if (!rect || contains(area, rect->bounds()) || isMeant(cover, "covers")) continue;
            if (&panelOf(cover) != &panelOf(own) && catchesEverything(panelOf(cover))) continue;
            // One covered point is enough; the others would only repeat the finding.
            return report(own, "lies under " + partName(cover));
        }
    }

    void report(const Object& part, const std::string& fault) {
        const Text* const text = part.findInChildren<Text>();
        faults.push_back(partName(part) + (text ? " \"" + text->text() + "\" " : " ") + fault);
    }

    struct Seen {
        // These pointers lead into the living tree and last only for this inspection; what leaves
        // it is plain strings.
        const Text* text;
        Rect place;
        const Object* window;
    };
    std::vector<Seen> texts;
    const Object* window = nullptr;  // a list or mask that what is looked at is seen through
};
}  // namespace

bool isMeant(const Object& part, std::string_view exception) {
    for (const Object* object = &part; object; object = object->parent()) {
        // Searches within the tag, so one tag can hold several exceptions. No exception's name may
        // therefore be part of another's.
        if (object->tag().text().find(exception) != std::string::npos) return true;
    }
    return false;
}

std::vector<std::string> screenFaults() { return Inspection().faults; }

std::string partName(const Object& part) {
    // An object that is merely called after a component type, or "Panel", doesn't tell a reader
    // which one it is.
    const auto hasOwnName = [](const Object& object) {
        return !ComponentType::find(object.nameId()) && object.name() != "Panel";
    };
    const Object& panel = panelOf(part);
    std::string name = hasOwnName(panel) ? panel.name() : Scenes::active();
    // "Panel_Fail(Clone)" is cut to "Panel_Fail". If nothing is found, the position is larger than
    // the size, and the name stays whole.
    name.resize(std::min(name.find("(Clone)"), name.size()));
    const Object* named = &part;
    while (named != &panel && !hasOwnName(*named)) named = named->parent();
    // Reaching the panel means that nothing on the way had a telling name, so the part's own has
    // to do.
    return named == &panel ? name + " " + part.name() : name + " " + named->name();
}
