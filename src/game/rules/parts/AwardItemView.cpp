/*
 * Turns one reward into an icon in a frame with its marks, and answers taps on it. Each kind looks
 * up its own table row and then calls show(), which wipes the former content; counts, levels,
 * grades and locks are added after that. A lookup that fails before show() leaves the cell as it
 * was. The kind, id and numbers kept here later decide its name and what a tap opens, while events
 * keep lock and choice marks up to date.
 */
#include "game/rules/parts/AwardItemView.h"

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/petTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/boxes.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/icons.h"
#include "game/core/names/materials/pets.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/orders.h"
#include "game/core/tour/marks.h"
#include "game/growth/Companion.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/lastingGift.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"

COMPONENT(AwardItemView);

namespace {
// Compared with MinQuality of the equipment, not with the quality of the piece shown.
constexpr int specialQuality = 4;  // equipment whose lowest one is that high has a grade

std::string slotIcon(int part) {
    // Slot pictures are numbered from an offset: part 1 uses the file that ends in 44.
    return "Assets/Ui/Sprites/UI/RolePanelUI/baoshi_yuanjian_" + std::to_string(part + 43) + ".png";
}
}  // namespace

// What it takes in return stands first.
const Picture* AwardItemView::deedOf(int entry) {
    constexpr int attackForSeconds = 23;  // no attribute stands for it
    // An unknown entry gives no picture, so callers have to expect null.
    const GemTable* const gem = ExcelDB::Instance().GemTable(entry);
    if (!gem) return nullptr;
    // The dragon is settled before the search for a tower; a target that is neither falls through
    // to the attribute icon.
    if (gem->Target == gemTargets::dragon) return Assets::get<Picture>("icons/dragon");
    if (const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(gem->Target))
        return AssetMng::LoadIcon(tower->Icon + "_1", icons::smallTower);
    // Takes what follows the last bar: \"3|12\" gives 12. Without a bar rfind returns npos, and
    // npos + 1 wraps to 0, so the whole text is taken.
    const std::string given = gem->Attr.substr(gem->Attr.rfind('|') + 1);
    return AssetMng::LoadIcon(entry == attackForSeconds ? std::to_string(attributes::attackRate) : given,
                              icons::attribute);
}

void AwardItemView::InitWithString(std::string_view reward, bool isSelfChoose) {
    // Only the first entry is shown, and a text without entries changes nothing.
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    if (entries.empty()) return;
    const rewards::Entry& entry = entries.front();
    switch (entry.kind) {
        case rewards::Item:
            InitAwardItem(entry.number(0), entry.number(1, 1));  // a drawn count is not known yet
            break;
        case rewards::Equip:
            InitEquipItem(entry.number(0), entry.number(1));
            break;
        case rewards::Artifact:
            InitArtiItem(entry.number(0), entry.number(1));
            break;
        case rewards::Gem:
            InitGemItem(entry.number(0), entry.number(1), entry.number(2));
            break;
        case rewards::Pet:
            InitPetItem(entry.number(0));
            break;
        case rewards::Skin:
            InitSkinItem(entry.number(0));
            break;
        case rewards::Attribute:
            InitAttribute(entry.number(0), entry.number(1));
            break;
        default:
            break;
    }
    // Has to follow the Init call, because show() clears the choice. A filled text also makes the
    // cell listen for choices.
    if (isSelfChoose) selfChooseItem = reward;
}

void AwardItemView::InitAwardItem(int id, int count, bool isPick, bool isLock) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    if (!item) return;
    // Relies on the tokens 1 to 5 having consecutive ids. Their frame is one step higher than the
    // item's own: quality 3 is framed as 4.
    const bool isOfPet = id >= items::petToken(1) && id <= items::petToken(5);  // framed like the pet
    show(rewards::Item, id, AssetMng::LoadIcon(item->Icon, icons::item), item->Quality + (isOfPet ? 1 : 0));
    // A single piece shows no number; show() has already emptied the text.
    if (count > 1) Count->setText(Util::FormatNum(count));
    if (id == items::specialEquipBox) showGrade(2);
    // Comes last because show() switches both marks off.
    SetState(isPick, isLock);
}

void AwardItemView::InitEquipItem(int id, int quality, int uid) {
    const EquipTable* const equip = ExcelDB::Instance().EquipTable(id);
    const EquipQualityTable* const row = ExcelDB::Instance().EquipQualityTable(quality);
    // Both rows are needed, so an unknown quality is refused just like an unknown id.
    if (!equip || !row) return;
    show(rewards::Equip, id, AssetMng::LoadIcon(equip->Icon, icons::equip), row->UpQuality);
    // Keeps the fine quality that the preview panel is opened with, while shownQuality holds the
    // UpQuality of the frame.
    itemCount = quality;
    // The level belongs to the slot for this type of equipment, so every piece of that type shows
    // the same one for a player.
    const int level = SettingMng::Get(settings::equipSlotLevel(equip->Type), uid);
    if (level > 0) Count->setText("+" + std::to_string(level));
    if (equip->MinQuality >= specialQuality) showGrade(equip->Grade);
    // The badge is the parent of the text, so hiding the parent hides both. Without steps above
    // the quality there is no badge.
    subQuality->object().parent()->setActive(row->SubIndex > 0);
    subQuality->setText("+" + std::to_string(row->SubIndex));
}

void AwardItemView::InitEquip(const SaveEquipTable& equip, int uid) {
    InitEquipItem(equip.EquipId, equip.Quality, uid);
}

void AwardItemView::InitArtiItem(int id, int quality) {
    if (const ArtifactTable* const row = ExcelDB::Instance().ArtifactTable(id))
        show(rewards::Artifact, id, AssetMng::LoadIcon(row->Icon, icons::artifact), quality);
}

void AwardItemView::InitArtiItem(const SaveArtiTable& arti) {
    InitArtiItem(arti.ArtiId, arti.Quality);
    // Level and lock are known only for a saved artifact; by id and quality alone the cell shows
    // neither.
    if (arti.SLevel > 0) Count->setText("+" + std::to_string(arti.SLevel));
    lockIcon->setActive(arti.LockState > 0);
}

void AwardItemView::InitGemItem(int part, int quality, int entry) {
    // Gem qualities count from 0, frames and icons from 1: quality 0 gets icon 01 and frame 1.
    // itemCount below keeps the number that starts at 0, for the preview.
    show(rewards::Gem, entry, AssetMng::LoadIcon("0" + std::to_string(quality + 1), icons::gem), quality + 1);
    itemCount = quality;
    itemArg = part;
    // The coloured ground is looked up from the parent of the slot picture, the object that show()
    // hides for all kinds.
    Image* const ground = img_part->object().parent()->find<Image>();
    ground->object().setActive(true);
    ground->setPicture(AssetMng::LoadQualitySprite5(quality + 1));
    img_part->setPicture(slotIcon(part));
    deed->object().setActive(true);
    deed->setPicture(deedOf(entry));
}

void AwardItemView::InitGem(const SaveGemTable& gem) {
    InitGemItem(gem.Part, gem.Quality, gem.Entry);
    // Set after InitGemItem, since show() resets it to 0. With it a tap opens this very gem
    // instead of a preview, and gemLocked finds the cell.
    m_OwnSeq = gem.Id;
    lockIcon->setActive(gem.LockSelf == 1);
}

void AwardItemView::InitPetItem(int id) {
    const PetTable* const pet = ExcelDB::Instance().PetTable(id);
    if (!pet) return;
    show(rewards::Pet, id, AssetMng::LoadIcon(Companion::pet(id).icon(), icons::pet), pet->Quality);
    // Replaces the ordinary frame that show() has just set; pets have frames of their own.
    frame->setPicture(AssetMng::LoadPetQualitySprite(pet->Quality));
}

void AwardItemView::InitSkinItem(int id) {
    // The quality of a skin comes from its token among the items, so without that item the skin is
    // not shown.
    const ItemTable* const thread = ExcelDB::Instance().ItemTable(items::skinToken(id));
    if (thread)
        show(rewards::Skin, id, AssetMng::LoadIcon(Companion::skin(id).icon(), icons::skin), thread->Quality);
}

void AwardItemView::InitAttribute(int id, int value) {
    const LastingGift gift(id, value);
    // Attribute 0 means there is no such gift, and the cell stays unchanged.
    if (gift.attribute == 0) return;
    show(rewards::Attribute, id, gift.icon, 1);
    itemCount = value;
    Count->setText(gift.value);
}

// Without all that only some kinds have: the cell may have shown something else before.
void AwardItemView::show(rewards::Kind kind, int id, const Picture* picture, int quality) {
    // Kind and id have to be set before the title is written, because name() reads them.
    itemType = kind;
    itemId = id;
    shownQuality = quality;
    // Marks left from the former content go as well, since cells are used again.
    hideMarks(object());
    // These start at 0 for every kind, so Init methods that need them fill them in after show().
    itemCount = itemArg = m_OwnSeq = 0;
    selfChooseItem.clear();
    frame->setPicture(AssetMng::LoadQualitySprite(quality));
    icon->setPicture(picture);
    // Undoes the fading of SetMissing, so that has to be called again after each Init, as do
    // SetCount and SetNoTouch. The tap handler and CanUse survive.
    icon->setAlpha(1.0f);
    Count->setText("");
    // Cells without a title have none to fill.
    if (title) title->setText(name());
    grade->object().setActive(false);
    img_part->object().parent()->setActive(false);
    deed->object().setActive(false);
    subQuality->object().parent()->setActive(false);
    SetState(false, false);
    SetNoTouch(false);
}

void AwardItemView::showGrade(int number) {
    grade->object().setActive(true);
    grade->setPicture(AssetMng::LoadGradeQuality(number));
}

void AwardItemView::SetState(bool isPick, bool isLock) {
    pitchOn->setActive(isPick);
    lockIcon->setActive(isLock);
}

void AwardItemView::SetCount(std::string_view words) { Count->setText(words); }

void AwardItemView::SetMissing() {
    // Only the look changes: quality() still returns the real quality, and a tap still describes
    // the thing.
    frame->setPicture(AssetMng::LoadQualitySprite(1));
    icon->setAlpha(0.45f);
}

// The frame is what catches touches for the cell, so this is also what lets them pass through to
// things behind.
void AwardItemView::SetNoTouch(bool noTouch) { frame->setCatchesTouches(!noTouch); }

void AwardItemView::onStarted() {
    btn->onClick([this] { tapped(); });
    listen(events::gemLocked, [this](int gem) {
        // Cells that do not show this gem skip the lookup. The lock is read from the saved row, as
        // the event brings only the number of the gem.
        const SaveGemTable* const row = gem == m_OwnSeq ? ExcelDB::Instance().SaveGemTable(gem) : nullptr;
        if (row) lockIcon->setActive(row->LockSelf == 1);
    });
    listen(events::choiceTouched, [this](int choice) {
        // Every cell that offers a choice compares the id with its own, so the mark leaves the
        // former choice when another is touched.
        if (!selfChooseItem.empty()) pitchOn->setActive(choice == itemId);
    });
}

// A description stands beside its cell, so it is asked to close when the cell goes.
void AwardItemView::onDestroyed() { fire(events::closeDescription); }

void AwardItemView::tapped() {
    // A handler of the owner replaces everything below, the choice events included.
    if (ownTap) return ownTap();
    describe();
    if (selfChooseItem.empty()) return;
    // This cell listens for the event too and gets its mark the same way as the others lose
    // theirs.
    fire(events::choiceTouched, itemId);
    fire(events::choiceShown, selfChooseItem);
}

std::string AwardItemView::name() const {
    ExcelDB& db = ExcelDB::Instance();
    // A missing row gives an empty name instead of reading through null.
    const auto nameOf = [](const auto* row) { return row ? std::string(row->Name) : ""; };
    switch (itemType) {
        case rewards::Item:
            return nameOf(db.ItemTable(itemId));
        case rewards::Equip:
            return nameOf(db.EquipTable(itemId));
        case rewards::Artifact:
            return nameOf(db.ArtifactTable(itemId));
        case rewards::Pet:
            return Companion::pet(itemId).name();
        case rewards::Skin:
            return Companion::skin(itemId).name();
        case rewards::Attribute:
            return LastingGift(itemId, itemCount).name;
        default:
            return "";
    }
}

// What it is, and what two of its suit do.
void AwardItemView::describeArtifact() const {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(itemId);
    // Each lookup passes null on, so a note exists only if kind and suit do, and both can be read
    // below without further checks.
    const ArtiSuitTable* const suit = kind ? ExcelDB::Instance().ArtiSuitTable(kind->Type) : nullptr;
    ItemDescriptionPanelCtrl* const note =
        suit ? ItemDescriptionPanelCtrl::showBeside(frame->rect()) : nullptr;
    if (note)
        note->initText(kind->Name, LocalLanguage::GetTipsFormat(tips::valueOf, std::string(suit->Name),
                                                                std::string(kind->Artt2)));
}

void AwardItemView::describe() {
    // Boxes to choose from open their own panel, but only where CanUse(true) was called. Elsewhere
    // they are described like other items.
    if (m_CanUse && itemId == items::chosenEquipBox) return open(panels::chooseEquip);
    if (m_CanUse && itemId == items::chosenArtifactBox) return open(panels::chooseArtifact);
    switch (itemType) {
        case rewards::Item:
            if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(frame->rect()))
                note->init(itemId);
            break;
        case rewards::Artifact:
            describeArtifact();
            break;
        case rewards::Equip:
            open(panels::equipPreview.at(orders::popUp), itemId, itemCount);
            break;
        case rewards::Gem:
            // A gem that the player owns is opened by its number, any other by entry, quality and
            // slot.
            m_OwnSeq > 0 ? open(panels::gemInfo.at(orders::popUp), m_OwnSeq, 0)
                         : open(panels::gemPreview.at(orders::popUp), itemId, itemCount, itemArg);
            break;
        case rewards::Pet:
            open(panels::pet.at(orders::messageBox), itemId);
            break;
        case rewards::Attribute:
            if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(frame->rect()))
                note->initText(LastingGift(itemId, itemCount).name, LastingGift(itemId, itemCount).words());
            break;
        // Skins end up here, so a tap on one opens no description.
        default:
            break;
    }
}
