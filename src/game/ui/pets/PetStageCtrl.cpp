/*
 * Sends pets to dig on the patches and fetches them back. The shared state is curPetId: choose
 * sets it and redraws everything about that pet, and both buttons act on it. Pasture knows who
 * works where; an index of 0 or more from CheckCanReqIndex is taken as digging, a negative one as
 * idle. RefreshUI redraws patches, list and buttons, after a choice and through redrawWithSave.
 * Placing and fetching back both stop while the clock is unknown.
 */
#include <array>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/petTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/tour/marks.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/parts/moves.h"
#include "game/ui/pets/PetItemCtrl.h"
#include "game/ui/pets/companionLooks.h"

// Who digs in the garden. Two patches are free, and each crown opens another one.
class PetStageCtrl : public Component {
public:
    FIELDS(textName, textDes, stand, gifts, patches, cells, cell, btnRequire, btnUnReq)

private:
    void onStarted() override;
    void choose(int pet);
    void RefreshUI();
    void showPatch(int place);
    void touchPatch(int place);
    void RequirePet();

    int curPetId = 0;
    Text* textName = nullptr;
    Text* textDes = nullptr;
    FigureStand* stand = nullptr;
    UpgradeView* gifts = nullptr;
    std::array<Button*, Pasture::places> patches{};
    Object* cells = nullptr;
    const Template* cell = nullptr;
    Button* btnRequire = nullptr;
    Button* btnUnReq = nullptr;
};
COMPONENT(PetStageCtrl);

namespace {
// If not, the player is told.
bool knowsTime() {
    // Zero or less counts as an unknown clock.
    if (TimeMng::Now() <= 0) Util::ShowTip(tips::clockUnknown);
    return TimeMng::Now() > 0;
}

// Who can be put to work; 0: nobody.
int idlePet() {
    const std::vector<int> pets = PetMng::GetPetList();
    // The first idle pet in list order wins. Callers test the result for being above 0, which is
    // why 0 can stand for nobody.
    const auto idle = std::ranges::find_if(pets, [](int pet) { return Pasture::CheckCanReqIndex(pet) < 0; });
    return idle == pets.end() ? 0 : *idle;
}

// The third field stays empty and the rate goes into the fourth, the same form that
// companionLooks::gifts uses when no next star is asked for. Without a table row for gold the name
// is empty.
AttrRow::Facts goldFrom(int pet) {
    const ItemTable* const gold = ExcelDB::Instance().ItemTable(items::gold);
    return {AssetMng::LoadItemIcon(items::gold), gold ? gold->Name : "", "",
            LocalLanguage::GetTipsFormat(tips::perHour, Util::FormatNum(Pasture::goldPerHour(pet)))};
}
}  // namespace

void PetStageCtrl::onStarted() {
    // Reads curPetId at the tap, not now, so it fetches back whichever pet is shown by then.
    const auto fetchBack = [this] {
        if (knowsTime()) Pasture::UnRequirePet(curPetId);
    };
    btnRequire->onClick([this] { RequirePet(); });
    btnUnReq->onClick(fetchBack);
    const std::vector<int> pets = PetMng::GetPetList();
    // Also keeps pets.front() below from being called on an empty list.
    if (pets.empty()) return;  // nobody opens it then
    const int idle = idlePet();
    // An idle pet comes first, so that the panel opens with the button that puts it to work.
    choose(idle > 0 ? idle : pets.front());
    redrawWithSave(*this, &PetStageCtrl::RefreshUI);
}

void PetStageCtrl::choose(int pet) {
    curPetId = pet;
    const Companion companion = Companion::pet(pet);
    textName->setText(companion.name());
    if (const PetTable* const row = ExcelDB::Instance().PetTable(pet)) textDes->setText(row->Des);
    companionLooks::stand(*stand, companion);
    std::vector<AttrRow::Facts> facts = companionLooks::gifts(companion);
    // Gold goes above the pet's own gifts. The empty price passed on below means that nothing is
    // for sale here.
    facts.insert(facts.begin(), goldFrom(pet));
    gifts->show(facts, "");
    // A choice changes nothing but curPetId, so the mark in the list and the two buttons are
    // redrawn by hand.
    RefreshUI();
}

void PetStageCtrl::RefreshUI() {
    for (int place = 0; place < Pasture::places; ++place) showPatch(place);
    showCopies<PetItemCtrl>(*cells, *cell, PetMng::GetPetList(), [this](PetItemCtrl& shown, int pet) {
        shown.Init(Companion::pet(pet));
        if (Pasture::CheckCanReqIndex(pet) >= 0)
            showOwner(shown.object(), Assets::get<Picture>("icons/home"));
        shown.SetSelect(pet == curPetId);
        shown.onTap([this, pet] { choose(pet); });
    });
    // One of the two buttons shows at a time, depending on whether the chosen pet digs.
    const bool digs = Pasture::CheckCanReqIndex(curPetId) >= 0;
    btnRequire->object().setActive(!digs);
    btnUnReq->object().setActive(digs);
}

void PetStageCtrl::showPatch(int place) {
    const PetTable* const pet = ExcelDB::Instance().PetTable(Pasture::petAt(place));
    Object& patch = patches[place]->object();
    // A patch without a digger finds no table row, so its picture is hidden and not set.
    patch.child("who")->setActive(pet);
    if (pet) patch.child("who")->find<Image>()->setPicture(AssetMng::LoadIcon(pet->Icon, icons::pet));
    patch.child("closed")->setActive(!Pasture::isOpen(place));
    patches[place]->onClick([this, place] { touchPatch(place); });
}

// A free one takes the pet that is shown. Where all dig, the list tells where others come from.
void PetStageCtrl::touchPatch(int place) {
    // The order matters: a closed patch names the offer that opens it, a taken one shows its
    // digger, and what is left is open and free.
    if (!Pasture::isOpen(place))
        return Util::ShowTip(
            LocalLanguage::GetTipsFormat(tips::placeNeeds, GameMng::GetIapName(Pasture::offerFor(place))));
    if (const int digger = Pasture::petAt(place); digger > 0) return choose(digger);
    // If the shown pet already digs, an idle one takes its place on the panel. With pet 1 digging
    // and shown and pet 2 idle, choose(2) changes curPetId, so the test below sees pet 2 and
    // places it. With nobody idle, curPetId still digs and the list of pets opens.
    if (const int idle = idlePet(); idle > 0 && Pasture::CheckCanReqIndex(curPetId) >= 0) choose(idle);
    Pasture::CheckCanReqIndex(curPetId) < 0 ? RequirePet() : open(panels::pets);
}

void PetStageCtrl::RequirePet() {
    if (!knowsTime()) return;
    // Pasture is given the pet but no patch, so it picks the patch itself; a refusal is told as a
    // full pasture.
    if (!Pasture::RequirePet(curPetId)) return Util::ShowTip(tips::pastureFull);
    Util::ShowTip(tips::petPlaced);
}
