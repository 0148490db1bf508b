/*
 * Shows sample pages of controls so that the tour can take their pictures. A stop hands a page's
 * name to openGallery, which keeps it in wantedPage before it loads the scene, because the load
 * itself carries no argument. GalleryCtrl then creates the template of that name and, once
 * started, brings its parts into the states that their object names ask for. The second step
 * searches what the first has made, so the page must exist by then.
 */
#include "game/core/tour/gallery.h"

#include <numeric>

#include "engine/animation/Tween.h"
#include "engine/object/Component.h"
#include "engine/render/Trail.h"
#include "engine/template/Assets.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/Util.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/Tour.h"

namespace {
std::string wantedPage;
const std::pair<std::string, Look> looksByName[]{
    {"hit", looks::hit}, {"frozen", looks::frozen}, {"grey", looks::grey}};
}  // namespace

void openGallery(const std::string& page) {
    wantedPage = page;
    Scenes::load("Gallery");
}

namespace {
// Each part of the cell is named for what it shows of the place in the ranking.
void showPlace(Object& cell, int place) {
    // The power falls by 199 with each place: 1,999,801 for the first and 10,000 for place 10,000,
    // so it stays above zero for the whole list.
    const std::pair<const char*, std::string> words[]{{"number", std::to_string(place)},
                                                      {"title", "Wren No. " + std::to_string(place)},
                                                      {"power", Util::FormatNum(2'000'000 - place * 199)}};
    for (const auto& [part, text] : words) {
        // A cell without such a part is passed over, but a part that is there must carry a Text.
        if (Object* const found = cell.descendant(part)) found->find<Text>()->setText(text);
    }
}

void fillList(MyScrollView& list) {
    std::vector<int> places(10'000);
    std::iota(places.begin(), places.end(), 1);
    list.SetParam(std::move(places), showPlace, 5, 5'000);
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
    if (const Template* const page = Assets::get<Template>("prefabs/gallery/" + wantedPage))
        page->create(&object());
}

void GalleryCtrl::onStarted() {
    // The finger goes down in the middle and drags on from there, but no release is sent, so the
    // control is still held when the picture is taken.
    for (UiRect* control : object().findAllInChildren<UiRect>()) {
        if (control->name() != "held") continue;
        Pointer finger;
        finger.place = control->centre();
        Pointers::send(control->object(), PointerHook::Down, finger);
        finger.place += Vec2{26.0f, 34.0f};
        Pointers::send(control->object(), PointerHook::Drag, finger);
    }
    for (Visual* part : object().findAllInChildren<Visual>()) {
        for (const auto& [name, look] : looksByName) {
            // The name is read from the direct parent, so a visual deeper down keeps its own look.
            if (part->object().parent()->name() == name) part->setLook(look);
        }
    }
    for (Trail* shot : object().findAllInChildren<Trail>()) tween(*shot).moveXTo(3.2f, 2.0f).swing();
    for (MyScrollView* list : object().findAllInChildren<MyScrollView>()) {
        if (list->name() == "places") fillList(*list);
    }
    for (DropDown* control : object().findAllInChildren<DropDown>()) {
        if (control->name() == "open") control->open();
    }
}

TOUR_STOP("gallery-colours", 10) { openGallery("Colours"); }
TOUR_STOP("gallery-texts", 11) { openGallery("Texts"); }
TOUR_STOP("gallery-buttons", 12) { openGallery("Buttons"); }
TOUR_STOP("gallery-button-states", 13) { openGallery("ButtonStates"); }
TOUR_STOP("gallery-items", 14) { openGallery("Items"); }
TOUR_STOP("gallery-controls", 15) { openGallery("Controls"); }
TOUR_STOP("gallery-figures", 19) { openGallery("Figures"); }
TOUR_STOP("gallery-effects", 20) { openGallery("Effects"); }
// Opens nothing: it looks at the effects of the stop before once more, 0.3 seconds later, and so
// depends on following it.
TOUR_STOP("gallery-effects-later", 21, 0.3f) {}
TOUR_STOP("gallery-battle", 22, 0.4f) { openGallery("Battle"); }
TOUR_STOP("gallery-battle-later", 23, 0.12f) {}
TOUR_STOP("gallery-friends", 25) { openGallery("Friends"); }
TOUR_STOP("gallery-lists", 26) { openGallery("Lists"); }
