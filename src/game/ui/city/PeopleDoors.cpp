/*
 * Leads to the post, the rankings and the friends, either through a shelf or straight to the post.
 * The table peopleDoors gives each door its panel and the feature that opens it, and hangDoors
 * ties the panels to the buttons by index. Refresh counts the open doors and from that chooses
 * which of the two buttons is seen, if any.
 */
#include <array>

#include "engine/ui/Button.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/panels/people.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/city/doorShelf.h"

namespace {
struct PeopleDoor {
    const Panel<>& panel;
    int feature;
};

// In the order of prefabs/people/Doors.
constexpr std::array<PeopleDoor, 3> peopleDoors{{
    {panels::mails, UnlockFuncIdx::Mail},
    {panels::ranking, UnlockFuncIdx::Ranking},
    {panels::friends, UnlockFuncIdx::Friend},
}};
}  // namespace

// Beside the map: leads to the post, the rankings and friends.
class PeopleDoors : public Component {
public:
    FIELDS(btnPeople, btnMail, shelf, doors)

private:
    void onCreated() override;
    void onStarted() override { redrawWithSave(*this, &PeopleDoors::Refresh); }
    void Refresh();

    Button* btnPeople = nullptr;
    Button* btnMail = nullptr;  // in its place, while newcomers have nothing to choose from
    Button* shelf = nullptr;
    // Takes its size from the table, so one index fits both.
    std::array<Button*, peopleDoors.size()> doors{};
};
COMPONENT(PeopleDoors);

void PeopleDoors::onCreated() {
    btnMail->onClick([] { open(panels::mails); });
    hangDoors(*btnPeople, *shelf, doors,
              [](std::size_t i) -> const Panel<>& { return peopleDoors[i].panel; });
}

void PeopleDoors::Refresh() {
    int openDoors = 0;
    for (std::size_t i = 0; i < doors.size(); ++i) {
        const bool isOpen = UnlockFuncMng::isOpen(peopleDoors[i].feature);
        doors[i]->object().parent()->setActive(isOpen);
        openDoors += isOpen;
    }
    // The count alone is not enough: with only the rankings open it is 1 as well, but then
    // btnPeople has to show. With no door open neither button shows.
    const bool isOnlyMail = openDoors == 1 && UnlockFuncMng::isOpen(UnlockFuncIdx::Mail);
    btnMail->object().setActive(isOnlyMail);
    btnPeople->object().setActive(openDoors > 0 && !isOnlyMail);
    // Closes a shelf that was left open, since the button that belongs to it is gone.
    if (!btnPeople->object().isSelfActive()) shelf->object().setActive(false);
}
