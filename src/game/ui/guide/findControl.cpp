/*
 * Finds controls by a path of panel and part, and tells whether a player could use them now. The
 * finders search the objects under each canvas, or the whole scene for a name alone, while
 * isKnownControl looks in the panel's template instead. A control that was found can then be
 * tested with isFree, scrolled to with bringIntoView and clicked with press.
 */
#include "game/ui/guide/findControl.h"

#include <algorithm>

#include "engine/template/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiRect.h"
#include "engine/ui/touch/Pointers.h"

namespace {
// The first one that is shown, else the first one.
Object* findPart(Object& top, Name name) {
    Object* hidden = nullptr;
    for (Object* part : top.children()) {
        // Depth first. A part with the right name is taken as it is, and nothing beneath it is
        // searched.
        Object* const found = part->nameId() == name ? part : findPart(*part, name);
        if (found && found->isActive()) return found;
        // A hidden match does not end the search, since an active one may follow; only the first
        // is kept.
        if (!hidden) hidden = found;
    }
    return hidden;
}

bool hasPart(const Element& top, std::string_view name) {
    return top.text("name") == name ||
           std::ranges::any_of(top.parts, [name](const Element& part) { return hasPart(part, name); });
}

bool isPanel(const Object& object, std::string_view name) {
    // "Panel_Role" matches "Panel_Role(Clone)" but not "Panel_RoleInfo". The sizes are compared
    // first, so the index stays within the name.
    return object.name().starts_with(name) &&
           (object.name().size() == name.size() || object.name()[name.size()] == '(');  // "(Clone)"
}
}  // namespace

Object* findControl(std::string_view path) {
    // "Panel_Role/slot1" is cut at 10 into "Panel_Role" and "slot1".
    const std::size_t slash = path.find('/');
    if (slash == path.npos) return findPart(sceneRoot(), path);
    const std::string_view panel = path.substr(0, slash);
    const Name part = path.substr(slash + 1);
    Object* hidden = nullptr;
    for (const Canvas* canvas : Canvas::all()) {
        std::vector<Object*> places = canvas->object().children();
        // The canvas may itself be the panel, so it is tried too, after its children.
        places.push_back(&canvas->object());
        for (Object* place : places) {
            Object* const found = isPanel(*place, panel) ? findPart(*place, part) : nullptr;
            if (found && found->isActive()) return found;
            if (!hidden) hidden = found;
        }
    }
    return hidden;
}

// Only an active panel counts here, whereas findControl also looks into hidden ones.
bool isPanelThere(std::string_view path) {
    const std::size_t slash = path.find('/');
    return slash == path.npos || std::ranges::any_of(Canvas::all(), [&](const Canvas* canvas) {
               const auto isIt = [&](const Object* place) {
                   return place->isActive() && isPanel(*place, path.substr(0, slash));
               };
               return isIt(&canvas->object()) || std::ranges::any_of(canvas->object().children(), isIt);
           });
}

bool isKnownControl(std::string_view path) {
    const std::size_t slash = path.find('/');
    if (slash == path.npos) return true;
    const std::string file = "Assets/prefabs/UIPanel/" + std::string(path.substr(0, slash)) + ".prefab";
    const Template* const panel = Template::find(file);
    const std::string_view part = path.substr(slash + 1);
    return panel && (!part.starts_with("btn") || hasPart(panel->root(), part));
}

bool isLeftOut(const Object& control) {
    const Toggle* const page = control.find<Toggle>();
    const Object* const cityPage = control.child("open");  // tabs of the city's menu show it
    if (control.isActive()) return (page && page->isOn()) || (cityPage && cityPage->isSelfActive());
    // It must be switched off itself, under a parent that is shown. One that is hidden only
    // because its panel is hidden does not count as left out.
    return !control.isSelfActive() && control.parent() && control.parent()->isActive();
}

bool isFree(const Object& control, const Object* pointer) {
    const UiRect* const rect = control.find<UiRect>();
    if (!rect || !control.isActive() || !CanvasGroup::allowsUse(control)) return false;
    for (const Object* met : Pointers::hitsAt(rect->centre())) {
        // Hits that belong to the pointer are passed over, and the first other one decides. It may
        // lie inside the control or be something that holds it; any other object covers it. No
        // such hit means not free.
        if (!pointer || !met->isBelow(*pointer)) return met->isBelow(control) || control.isBelow(*met);
    }
    return false;
}

bool bringIntoView(const Object& control) {
    if (isFree(control)) return true;
    ScrollView* const list = control.findInParents<ScrollView>();
    const UiRect* const rect = control.find<UiRect>();
    // Scrolls only if the middle lies outside the visible part. A control that is in view but
    // covered stays where it is, and the answer is false.
    if (list && rect && !list->viewport().contains(rect->centre())) list->showPart(*rect);
    return isFree(control);
}

void press(Object& control) {
    // The click goes to a Pressable found in the control, else to the control itself, but its
    // place is always taken from the control's own middle, if that has a rect.
    Pressable* const inner = control.findInChildren<Pressable>();
    Object& pressed = inner ? inner->object() : control;
    Pointer finger;
    if (const UiRect* const rect = control.find<UiRect>()) finger.place = finger.pressedAt = rect->centre();
    finger.pressed = &pressed;
    Pointers::send(pressed, PointerHook::Click, finger);
}
