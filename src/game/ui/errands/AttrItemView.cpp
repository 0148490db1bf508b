#include "game/ui/errands/AttrItemView.h"

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/player/rewards.h"
#include "game/rules/ItemDescriptionPanelCtrl.h"

COMPONENT(AttrItemView);

void AttrItemView::Init(std::string_view attrStr) {
    const std::vector<rewards::Entry> entries = rewards::read(attrStr);
    const ChallengeAttrTable* const kind =
        entries.empty() ? nullptr : ExcelDB::Instance().ChallengeAttrTable(entries.front().number(0));
    object().setActive(kind);
    if (!kind) return;
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(kind->AttrId);
    const std::string gain =
        "+" + std::to_string(entries.front().number(1)) + (attribute && attribute->IsRate == 1 ? "%" : "");
    imgIcon->setPicture(AssetMng::LoadIcon(kind->Icon, icons::attribute));
    count->setText(gain);
    const std::string name(attribute ? std::string_view(attribute->Name) : std::string_view(kind->Name));
    Button& button = *find<Button>();
    button.onClick([&button, name, gain] {
        if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(button.rect()))
            note->initText(name, name + " " + gain);
    });
}
