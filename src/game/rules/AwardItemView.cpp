/*
 * Fills one reward cell with an icon, a frame and, for items, a count. InitWithString reads a
 * reward text and hands its first entry to the Init method of its kind; these find the icon and
 * the quality, mostly in the ExcelDB tables, and end in show(). Where a table has no such row, the
 * cell keeps what it showed before.
 */
#include "game/rules/AwardItemView.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/player/rewards.h"

COMPONENT(AwardItemView);

void AwardItemView::InitWithString(std::string_view reward) {
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    if (entries.empty()) return;
    const rewards::Entry& entry = entries.front();
    switch (entry.kind) {
        case rewards::Item:
            // A count that is missing or can't be read becomes 1, for which InitAwardItem writes
            // no label.
            return InitAwardItem(entry.number(0), entry.number(1, 1));  // a drawn count is not known yet
        case rewards::Equip:
            return InitEquipItem(entry.number(0), entry.number(1));
        case rewards::Artifact:
            return InitArtiItem(entry.number(0), entry.number(1));
        case rewards::Gem:
            return InitGemItem(entry.number(0), entry.number(1), entry.number(2));
        case rewards::Pet:
            return InitPetItem(entry.number(0));
        default:
            return;
    }
}

void AwardItemView::InitAwardItem(int id, int count) {
    const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
    if (!item) return;
    // The ids of the five tokens have to follow each other for this test. A token of quality 3
    // gets frame 4.
    const bool isOfPet = id >= items::petToken(1) && id <= items::petToken(5);  // framed like the pet
    show(icons::item, item->Icon, item->Quality + (isOfPet ? 1 : 0), count > 1 ? Util::FormatNum(count) : "");
}

void AwardItemView::InitEquipItem(int id, int quality) {
    const EquipTable* const equip = ExcelDB::Instance().EquipTable(id);
    // The quality picks a row here, and the row's UpQuality chooses the frame.
    const EquipQualityTable* const row = ExcelDB::Instance().EquipQualityTable(quality);
    if (equip && row) show(icons::equip, equip->Icon, row->UpQuality);
}

void AwardItemView::InitArtiItem(int id, int quality) {
    if (const ArtifactTable* const row = ExcelDB::Instance().ArtifactTable(id))
        show(icons::artifact, row->Icon, quality);
}

void AwardItemView::InitGemItem(int, int quality, int) {
    // The quality counts from 0: 2 gives the icon "03" in frame 3. Part and entry don't change the
    // look.
    show(icons::gem, "0" + std::to_string(quality + 1), quality + 1);
}

void AwardItemView::InitPetItem(int id) {
    if (const PetTable* const pet = ExcelDB::Instance().PetTable(id))
        show(icons::pet, pet->Icon, pet->Quality);
}

void AwardItemView::show(std::string_view family, std::string_view iconName, int quality,
                         std::string_view label) {
    // All three fields must be set by now. An empty label is written too, so that a cell used
    // again loses its old count.
    frame->setPicture(AssetMng::LoadQualitySprite(quality));
    icon->setPicture(AssetMng::LoadIcon(iconName, family));
    Count->setText(label);
}
