#include <algorithm>
#include <array>

#include "engine/ui/Button.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
struct PeopleDoor {
    const Panel<>& panel;
    int feature;
};

// In the order of prefabs/people/Doors.
constexpr std::array<PeopleDoor, 3> peopleDoors{{
    {panels::mails, features::mail},
    {panels::ranking, features::ranking},
    {panels::friends, features::friends},
}};
}  // namespace

// Beside the map: leads to the post, the rankings and friends.
class PeopleDoors : public Component {
public:
    FIELDS(btnPeople, shelf, doors)

private:
    void onCreated() override;
    void onStarted() override { redrawWithSave(*this, &PeopleDoors::Refresh); }
    void unfold();
    void Refresh();

    Button* btnPeople = nullptr;
    Button* shelf = nullptr;  // unfolds below the other; a tap beside the doors, or the back key, folds it
    std::array<Button*, peopleDoors.size()> doors{};
};
COMPONENT(PeopleDoors);

void PeopleDoors::onCreated() {
    btnPeople->onClick([this] { unfold(); });
    shelf->onClick([this] { shelf->object().setActive(false); });
    for (std::size_t i = 0; i < doors.size(); ++i) {
        doors[i]->onClick([this, &door = peopleDoors[i]] {
            shelf->object().setActive(false);
            open(door.panel);
        });
    }
}

void PeopleDoors::unfold() {
    const auto isOpen = [](const PeopleDoor& door) { return UnlockFuncMng::isOpen(door.feature); };
    if (std::ranges::count_if(peopleDoors, isOpen) == 1)  // newcomers have nothing to choose from
        return open(std::ranges::find_if(peopleDoors, isOpen)->panel);
    shelf->object().setActive(!shelf->object().isSelfActive());
}

void PeopleDoors::Refresh() {
    bool isAny = false;
    for (std::size_t i = 0; i < doors.size(); ++i) {
        const bool isOpen = UnlockFuncMng::isOpen(peopleDoors[i].feature);
        doors[i]->object().parent()->setActive(isOpen);
        isAny = isAny || isOpen;
    }
    btnPeople->object().setActive(isAny);
    if (!isAny) shelf->object().setActive(false);
}
