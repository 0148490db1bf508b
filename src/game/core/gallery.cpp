/*
 * Shows sample pages of controls, each as a stop of the tour. A stop stores the page's name and
 * loads the scene, where GalleryCtrl first builds the page from its template and then puts the
 * marked controls into their states.
 */
#include "engine/object/Component.h"
#include "engine/template/Assets.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Pointers.h"
#include "game/core/Tour.h"

namespace {
std::string wantedPage;

void openPage(const std::string& page) {
    // Must be set before the scene loads, as onCreated reads it there.
    wantedPage = page;
    Scenes::load("Gallery");
}
}  // namespace

// Shows one page of the gallery, with those controls held or open that are named so.
class GalleryCtrl : public Component {
private:
    void onCreated() override;
    void onStarted() override;
};
COMPONENT(GalleryCtrl);

void GalleryCtrl::onCreated() {
    if (const Template* const page = Assets::get<Template>("prefabs/gallery/" + wantedPage)) page->create(&object());
}

void GalleryCtrl::onStarted() {
    // Searches the children that onCreated has made from the template.
    for (UiRect* control : object().findAllInChildren<UiRect>()) {
        if (control->name() != "held") continue;
        Pointer finger;
        finger.place = control->centre();
        Pointers::send(control->object(), PointerHook::Down, finger);
        // No Up follows the drag, so the control stays as it is in mid-gesture, 26 to one side and
        // 34 along the other axis.
        finger.place += Vec2{26.0f, 34.0f};
        Pointers::send(control->object(), PointerHook::Drag, finger);
    }
    for (DropDown* control : object().findAllInChildren<DropDown>()) {
        if (control->name() == "open") control->open();
    }
}

TOUR_STOP("gallery-colours", 10) { openPage("Colours"); }
TOUR_STOP("gallery-buttons", 11) { openPage("Buttons"); }
TOUR_STOP("gallery-items", 12) { openPage("Items"); }
TOUR_STOP("gallery-controls", 13) { openPage("Controls"); }
