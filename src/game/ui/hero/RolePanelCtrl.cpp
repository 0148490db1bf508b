/*
 * Runs the hero's page, where the six places, the bags and the figures for strength follow one
 * another. Taps and events all end in choose, which keeps curClickPart and tells the places and
 * the gear bag about it, while SwitchPackage changes the bag. The open bag is also kept in
 * GameMng::PackageType, which the places read when they draw themselves, so it has to be set
 * before they are redrawn. redraw is tied to the save and brings the gear, the figure and the
 * numbers up to date.
 */
#include <algorithm>
#include <vector>

#include "engine/base/numbers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/bags.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/parts/FigureStand.h"
#include "game/growth/EquipManager.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/parts/heroFigure.h"
#include "game/ui/hero/EquipBagCtrl.h"
#include "game/ui/hero/HeroSlot.h"
#include "game/ui/parts/RunningNumber.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/moves.h"

// The hero's page: she herself with what she wears, and below one of her bags. Each bag is a template of its
// own, see prefabs/hero/Bag.
class RolePanelCtrl : public Component {
public:
    FIELDS(hero, stand, slots, atk, hp, fightPowerText, btnDressUp, btnTotalGems, btnFailTips, tabs, bags,
           gear)

private:
    void onStarted() override;
    // The bag shown last is opened again, which also sets PackageType anew in case it was changed
    // while the page was hidden.
    void onEnabled() override { SwitchPackage(shownBag); }
    void SwitchPackage(int tab);
    void redraw();
    void showFigure();
    void RefreshPlayerAttr();
    void OnClickEquipBg(int slot);
    void showChange(int slot);
    void choose(int slot);

    int shownBag = 0;
    int curClickPart = 0;      // the slot that is chosen; 0 for none
    Object* figure = nullptr;  // who stands there
    std::string figureName;

    Object* hero = nullptr;  // she and all around her
    FigureStand* stand = nullptr;
    std::vector<HeroSlot*> slots;
    Text* atk = nullptr;
    Text* hp = nullptr;
    Text* fightPowerText = nullptr;
    Button* btnDressUp = nullptr;
    Button* btnTotalGems = nullptr;
    Button* btnFailTips = nullptr;  // what her skills need
    Tabs* tabs = nullptr;
    std::vector<Object*> bags;
    EquipBagCtrl* gear = nullptr;
};
COMPONENT(RolePanelCtrl);

namespace {
// Indexed by tab, just as the bags are, so a new tab needs an entry here and in the template at
// the same position.
constexpr int bagOfTab[]{bags::equip, bags::gems, bags::pets};
constexpr float heroSize = 90.0f;
}  // namespace

void RolePanelCtrl::onStarted() {
    for (HeroSlot* slot : slots) slot->button().onClick([this, slot] { OnClickEquipBg(slot->number()); });
    btnDressUp->onClick([] { open(panels::skins); });
    btnTotalGems->onClick([] { open(panels::gemAttributes); });
    btnFailTips->onClick([] { open(panels::skillAdvice); });
    gear->onWantsAll([this] { choose(0); });
    tabs->onOpen([this](int tab) { SwitchPackage(tab); });
    listen(events::guideLeavesGems, [this] { tabs->open(0); });
    listen(events::equipWorn, [this](int slot) { showChange(slot); });
    redrawWithSave(*this, &RolePanelCtrl::redraw);
}

void RolePanelCtrl::SwitchPackage(int tab) {
    shownBag = tab;
    GameMng::PackageType = bagOfTab[tab];
    fire(events::redDotChanged, redDots::equip);  // it speaks of what is shown
    // PackageType already names the new bag here. On the way from gear to gems with slot 3 chosen,
    // the gem bag is thus told that the choice is now 0; on the way back it is told nothing.
    choose(0);
    for (HeroSlot* slot : slots) slot->redraw();  // their arrows speak of what a tap does now
    for (int i = 0; i < static_cast<int>(bags.size()); ++i) bags[i]->setActive(i == tab);
    const Object* const room = bags[tab]->child("room");
    // A bag may have a room of its own. As soon as anything stands in it, the hero and all around
    // her give way; a bag without one leaves her in view.
    hero->setActive(!room || room->childCount() == 0);
}

void RolePanelCtrl::redraw() {
    const bool hasGems = UnlockFuncMng::isOpen(UnlockFuncIdx::Gem);
    for (HeroSlot* slot : slots) {
        slot->redraw();
        slot->showGems(hasGems);
    }
    btnTotalGems->object().setActive(hasGems);
    showFigure();
    RefreshPlayerAttr();
}

void RolePanelCtrl::showFigure() {
    const std::string wanted = heroFigure::nameOf(0);
    // The figure is put up anew only when its name changes, but it is dressed on each redraw,
    // since her gear may change while the figure stays.
    if (std::exchange(figureName, wanted) != wanted) figure = stand->show(wanted, heroSize);
    if (figure) heroFigure::dress(*figure, 0);
}

void RolePanelCtrl::RefreshPlayerAttr() {
    PlayerAttr& own = PlayerAttr::Instance();
    const int attack = roundDown(own.Attr(attributes::attack));
    // The rate is a share on top of the plain health: 1000 with a rate of 0.25 gives 1250. Attack
    // is taken as it is.
    const int health = roundDown(own.Attr(attributes::health) * (1.0f + own.Attr(attributes::healthRate)));
    // The first pair sets the type for the whole list, so the two int values are widened to the 64
    // bits that the power may need.
    for (const auto& [text, value] : {std::pair<Text*, std::int64_t>(atk, attack),
                                      {hp, health},
                                      {fightPowerText, GameMng::GetTotalPower()}})
        text->object().findOrAdd<RunningNumber>().runTo(Util::FormatPower(value));
}

// The bag shows what belongs there, and a worn piece tells about itself.
void RolePanelCtrl::OnClickEquipBg(int slot) {
    // A second tap on the same place gives up the choice: tapping 3 twice leads to 3 and then to
    // 0.
    choose(slot == curClickPart ? 0 : slot);
    const SaveEquipTable* const worn = EquipManager::wornIn(slot);
    if (worn && GameMng::PackageType == bags::equip) open(panels::equip, worn->Id, 0, slot);
}

// What has been taken off leaves a place to fill.
void RolePanelCtrl::showChange(int slot) {
    const bool isWorn = EquipManager::wornIn(slot) != nullptr;
    // With 0 the gear bag goes back to showing all, while an empty place is chosen so that the bag
    // offers what fits it.
    choose(isWorn ? 0 : slot);
    if (isWorn && object().isActive()) moves::squash(stand->object());
}

void RolePanelCtrl::choose(int slot) {
    // Nothing is told twice. This also means that switching bags with nothing chosen sends no
    // event about gems.
    if (slot == curClickPart) return;
    curClickPart = slot;
    for (HeroSlot* one : slots) one->setChosen(one->number() == slot);
    // The new choice is stored before anybody hears of it, so a call that comes back into choose
    // with the same slot ends at once.
    gear->showSlot(slot);
    if (GameMng::PackageType == bags::gems) fire(events::equipTouchedForGems, slot);
}
