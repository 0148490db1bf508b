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
    for (Pressable* control : object().findAllInChildren<Pressable>()) {
        if (control->name() == "held") Pointers::send(control->object(), PointerHook::Down, {});
    }
    for (DropDown* control : object().findAllInChildren<DropDown>()) {
        if (control->name() == "open") control->open();
    }
}

TOUR_STOP("gallery-colours", 10) { openPage("Colours"); }
TOUR_STOP("gallery-buttons", 11) { openPage("Buttons"); }
