#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/tips/counts.h"
#include "game/growth/EquipManager.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/hero/HeroSlot.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/growth/EquipView.h"

// What has come out of a fusion. If it is better than what is worn, it can be put on here.
class FusionSuccPanelCtrl : public Component {
public:
    FIELDS(item, equipName, gift, btnKeep, btnPutOn, btnGood)
    void init(int seq);

private:
    EquipItemCtrl* item = nullptr;
    Text* equipName = nullptr;
    Text* gift = nullptr;       // what it has gained
    Button* btnKeep = nullptr;  // only lays it into the bag
    Button* btnPutOn = nullptr;
    Button* btnGood = nullptr;
};
COMPONENT(FusionSuccPanelCtrl);
PANEL(panels::equipMerged, &FusionSuccPanelCtrl::init);

namespace {
// A property that comes with its grade; the steps between two grades only make its value grow.
std::string gainOf(const SaveEquipTable& piece, const EquipTable& kind) {
    const EquipQualityTable* const before = ExcelDB::Instance().EquipQualityTable(piece.Quality - 1);
    const EquipQualityTable* const now = ExcelDB::Instance().EquipQualityTable(piece.Quality);
    if (!before || !now) return "";
    const std::string opened =
        now->UpQuality > before->UpQuality ? EquipView::extraText(kind, now->UpQuality) : "";
    if (!opened.empty()) return opened;
    const int value = EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality).value,
              more = value - EquipManager::GetEquipAttrFromEquipId(piece.EquipId, before->Id).value;
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(kind.Attr);
    return attribute ? LocalLanguage::GetTipsFormat(tips::valueOf, std::string(attribute->Name),
                                                    "+" + Util::FormatPower(more))
                     : "";
}
}  // namespace

void FusionSuccPanelCtrl::init(int seq) {
    const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
    const EquipTable* const kind = piece ? ExcelDB::Instance().EquipTable(piece->EquipId) : nullptr;
    if (!kind) return;
    item->Init(seq);
    item->view().SetNoTouch(true);
    equipName->setText(LocalLanguage::GetTipsFormat(tips::together, std::string(kind->Name),
                                                    Util::GetQualityText(piece->Quality, true)));
    gift->setText(gainOf(*piece, *kind));
    const bool isBetter = EquipManager::isBetterThanWorn(*piece);
    for (const Button* button : {btnKeep, btnPutOn}) button->object().setActive(isBetter);
    btnGood->object().setActive(!isBetter);
    btnPutOn->onClick([this, seq, slot = kind->Type] {
        HeroSlot::flyHere(item->object(), slot);
        EquipManager::ChangeRoleEquip(slot, seq);
        GameMng::GoBack(panels::equipMerged);
    });
}
