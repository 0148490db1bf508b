/*
 * Serves both the panel of pets and that of clothes, told apart by isOfClothes. The list comes
 * from all(), and curSelect holds the one whose details are shown. A tap on a cell goes through
 * choose, which sets the texts and the figure, then to RefreshUI for whatever can change with the
 * save. The buttons change the companion itself; the panel follows through redrawWithSave. Red
 * dots for both kinds are set up here as well.
 */
#include "game/ui/pets/PetInfo2Ctrl.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/petTables.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/sources.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/pets.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/skins.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/tour/marks.h"
#include "game/growth/PetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/battle/skillLooks.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/pets/PetItemCtrl.h"
#include "game/ui/pets/StarRow.h"
#include "game/ui/pets/companionLooks.h"

COMPONENT(PetInfo2Ctrl);

namespace {
// What the player is asked and told, by kind.
struct Words {
    // The question before paying, the news after it, and what is said when one is taken along or
    // left. The constants below are filled in this order.
    int ask, joined, comes, stays;
};
constexpr Words ofPets{tips::activatePet, tips::petJoined, tips::petGoesAlong, tips::petStaysHome};
constexpr Words ofClothes{tips::activateSkin, tips::skinJoined, tips::skinWorn, tips::skinTakenOff};
const Words& wordsOf(Companion companion) { return companion.kind == Companion::Pet ? ofPets : ofClothes; }

// True if the price of at least one can be paid; that may be its first star or a further one.
bool canAnyRise(Companion::Kind kind) {
    return std::ranges::any_of(Companion::all(kind),
                               [](Companion one) { return ItemMng::canPay(one.price()); });
}

RED_DOT(redDots::clothes) { return canAnyRise(Companion::Skin); }
RED_DOT(redDots::pets) {
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::PetPasture)) return false;
    // The dot also reminds a player who owns pets but takes none into battle.
    const bool isAlone = SettingMng::Get(settings::battlePet) == 0 && !PetMng::GetPetList().empty();
    return isAlone || canAnyRise(Companion::Pet);
}

// Only the first item of the price is shown. An empty price becomes a free one, so begin() is not
// touched on an empty map.
Price priceOf(Companion companion) {
    const OrderedMap<int, int> cost = ItemMng::GetSureItem(companion.price());
    return cost.empty() ? Price::free() : Price::things(cost.begin()->first, cost.begin()->second);
}
}  // namespace

void PetInfo2Ctrl::onStarted() {
    // The panel of clothes has no such button.
    if (btnGarden) btnGarden->onClick([] { open(panels::pasture); });
    btnRequire->onClick([this] { RequirePet(true); });
    btnUnReq->onClick([this] { RequirePet(false); });
    btnRiseStar->find<Button>()->onClick(  // also while tags are missing: there stands what for
        [this] { open(panels::petStar, curSelect.id, curSelect.kind); });
    const std::vector<Companion> companions = all();
    const auto chosen = std::ranges::find_if(companions, &Companion::isChosen);
    // Shows the one in use, or else the first. front() needs at least one companion of the kind.
    choose(chosen == companions.end() ? companions.front() : *chosen);
    redrawWithSave(*this, &PetInfo2Ctrl::RefreshUI);
}

// A newcomer whose guide has just led here gets the first tag, unless the road has brought it.
void PetInfo2Ctrl::onEnabled() {
    const Companion crumb = Companion::pet(1);
    if (isOfClothes || GuideMng::Instance().CurrentGuide() != "15|3") return;
    // This runs at each opening during that guide step. Whoever has the pet, or can already pay
    // for it, gets nothing more.
    if (crumb.star() > 0 || ItemMng::canPay(crumb.price())) return;
    GameMng::ShowRewardPanel(crumb.price(), sources::spent);
}

std::vector<Companion> PetInfo2Ctrl::all() const {
    return Companion::all(isOfClothes ? Companion::Skin : Companion::Pet);
}

void PetInfo2Ctrl::choose(Companion companion) {
    curSelect = companion;
    textName->setText(companion.name());
    // Of clothes, their thread says where it comes from.
    const PetTable* const pet = isOfClothes ? nullptr : ExcelDB::Instance().PetTable(companion.id);
    // Looked up for pets too, but used only when there is no pet row. It may be missing, and the
    // text is then empty.
    const ItemTable* const thread = ExcelDB::Instance().ItemTable(priceOf(companion).id);
    textDes->setText(pet      ? std::string(pet->Des)
                     : thread ? LocalLanguage::GetTipsFormat(tips::valueOf, std::string(thread->Name),
                                                             std::string(thread->Des))
                              : "");
    companionLooks::stand(*stand, companion, isOfClothes ? 0.7f : 1.5f);
    RefreshUI();
}

void PetInfo2Ctrl::RefreshUI() {
    // The companion is captured by value, since the list from all() is gone by the time a cell is
    // tapped.
    showCopies<PetItemCtrl>(*content, *cell, all(), [this](PetItemCtrl& shown, Companion companion) {
        shown.Init(companion);
        shown.object().setName("pet" + std::to_string(companion.id));  // guides point at it
        shown.SetSelect(companion == curSelect);
        showMark(shown.object(), Mark::Better, ItemMng::canPay(companion.price()));
        shown.onTap([this, companion] { choose(companion); });
    });
    stars->show(curSelect.star());
    const companionLooks::Skill skill = companionLooks::skill(curSelect);
    // Only for pets: what the skill amounts to goes in front of its words. Where it is empty, the
    // words stand alone.
    const std::string amount =
        isOfClothes ? "" : skillLooks::change(PetMng::GetPetSkill(curSelect.id, false)).next;
    words->setText(amount.empty() ? skill.words
                                  : LocalLanguage::GetTipsFormat(tips::valueOf, amount, skill.words));
    if (isOfClothes) hint->setText(skill.replaces);
    gifts->show(companionLooks::gifts(curSelect, curSelect.star() > 0), "");
    showButtons();
}

void PetInfo2Ctrl::showButtons() {
    // One that isn't ours shows only the button to activate it. One that is ours shows either the
    // button to take it or the one to leave it, and the one to rise as long as there is still a
    // price.
    const bool isOurs = curSelect.star() > 0, canRise = !curSelect.price().empty();
    btnActive->object().setActive(!isOurs);
    btnRiseStar->object().setActive(isOurs && canRise);
    btnRequire->object().setActive(isOurs && !curSelect.isChosen());
    btnUnReq->object().setActive(isOurs && curSelect.isChosen());
    btnActive->offer(priceOf(curSelect), [this] { ActivePet(); });
    // Gets no call here, because onStarted has set what a tap does.
    btnRiseStar->offer(priceOf(curSelect));
}

void PetInfo2Ctrl::ActivePet() {
    // Nothing is paid yet: activate is handed to the panel that asks.
    open(panels::spending, LocalLanguage::GetTips(wordsOf(curSelect).ask), curSelect.price(),
         {this, [this] { activate(); }});
}

void PetInfo2Ctrl::activate() {
    // Checked again, as time has passed since the question was asked. If raise fails, nothing is
    // worn and no reward is shown.
    if (curSelect.star() > 0 || !curSelect.raise()) return;
    if (isOfClothes) curSelect.choose(true);  // it shall be seen
    const int kind = isOfClothes ? rewards::Skin : rewards::Pet;
    // The reward is written as kind, id and amount, so clothes with id 2 end in "|2|1".
    GameMng::ShowRewardPanel(std::to_string(kind) + "|" + std::to_string(curSelect.id) + "|1", sources::offer,
                             {}, orders::popUp, LocalLanguage::GetTips(wordsOf(curSelect).joined));
}

void PetInfo2Ctrl::RequirePet(bool comesAlong) {
    // Taking along and leaving are the same call for pets and clothes; only the words differ.
    curSelect.choose(comesAlong);
    Util::ShowTip(comesAlong ? wordsOf(curSelect).comes : wordsOf(curSelect).stays);
}
