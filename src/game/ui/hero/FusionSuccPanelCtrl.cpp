/*
 * Presents the piece that a fusion has made, found by its id in the save. init fills in the texts
 * from the piece and its table row, then chooses between the pair of buttons for a better piece
 * and the single one for the rest. What has been gained is worked out by comparing the piece's
 * quality with the one a step below it, so no record of the fused pieces is needed. celebrate runs
 * only when nothing else owned reaches the same grade.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/phrases.h"
#include "game/growth/EquipManager.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/hero/HeroSlot.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"
#include "game/ui/parts/growth/EquipView.h"

// What has come out of a fusion. If it is better than what is worn, it can be put on here.
class FusionSuccPanelCtrl : public Component {
public:
    FIELDS(dusk, rays, glow, title, item, equipName, value, gift, btnKeep, btnPutOn, btnGood)
    void init(int seq);

private:
    void celebrate(int grade);

    Image* dusk = nullptr;
    Image* rays = nullptr;
    Image* glow = nullptr;
    Text* title = nullptr;
    EquipItemCtrl* item = nullptr;
    Text* equipName = nullptr;
    Text* value = nullptr;      // by how much its attack or health has grown
    Text* gift = nullptr;       // what else it has gained
    Button* btnKeep = nullptr;  // only lays it into the bag
    Button* btnPutOn = nullptr;
    Button* btnGood = nullptr;
};
COMPONENT(FusionSuccPanelCtrl);
PANEL(panels::equipMerged, &FusionSuccPanelCtrl::init);

namespace {
// Several qualities may share one grade, so a higher quality need not mean a higher grade. A
// quality without a row counts as grade 0, below every positive one.
int gradeOf(const SaveEquipTable& piece) {
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(piece.Quality);
    return quality ? quality->UpQuality : 0;
}

// The piece may be in the list itself, so it is left out by its Id. An equal grade is enough to
// spoil the occasion: with a grade 3 in the bag another grade 3 is not a first, but a grade 4 is.
bool isFirstOfItsGrade(const SaveEquipTable& piece) {
    return std::ranges::none_of(EquipManager::GetEquipList(0, 0, true, false),
                                [&piece](const SaveEquipTable& other) {
                                    return other.Id != piece.Id && gradeOf(other) >= gradeOf(piece);
                                });
}

std::string gainOf(const SaveEquipTable& piece, const EquipTable& kind) {
    const auto valueAt = [&piece](int quality) {
        return EquipManager::GetEquipAttrFromEquipId(piece.EquipId, quality).value;
    };
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(kind.Attr);
    if (!attribute) return "";
    // Only the last step counts. If quality 3 gives 100 and quality 4 gives 120, a piece of
    // quality 4 shows +20.
    const int more = valueAt(piece.Quality) - valueAt(piece.Quality - 1);
    return LocalLanguage::GetTipsFormat(tips::valueOf, std::string(attribute->Name),
                                        "+" + Util::FormatPower(more));
}

// A property that comes with its grade; the steps between two grades only make its value grow.
std::string propertyOf(const SaveEquipTable& piece, const EquipTable& kind) {
    const int grade = gradeOf(piece);
    // A piece that is not in the save is made up here, one quality lower, just to ask for its
    // grade. If qualities 3 and 4 are of grades 2 and 3, a piece of quality 4 gets the text; if
    // both are of grade 3, the text stays empty.
    return grade > gradeOf({0, piece.EquipId, piece.Quality - 1, 0}) ? EquipView::extraText(kind, grade) : "";
}
}  // namespace

void FusionSuccPanelCtrl::init(int seq) {
    const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
    const EquipTable* const kind = piece ? ExcelDB::Instance().EquipTable(piece->EquipId) : nullptr;
    // Without the piece or its table row nothing is filled in and no click is set.
    if (!kind) return;
    item->Init(seq);
    item->view().SetNoTouch(true);
    equipName->setText(LocalLanguage::GetTipsFormat(tips::together, std::string(kind->Name),
                                                    Util::GetQualityText(piece->Quality, true)));
    value->setText(gainOf(*piece, *kind));
    gift->setText(propertyOf(*piece, *kind));
    if (isFirstOfItsGrade(*piece)) celebrate(gradeOf(*piece));
    const bool isBetter = EquipManager::isBetterThanWorn(*piece);
    for (const Button* button : {btnKeep, btnPutOn}) button->object().setActive(isBetter);
    btnGood->object().setActive(!isBetter);
    btnPutOn->onClick([this, seq, slot = kind->Type] {
        // The flight starts from the cell on this panel, so it has to begin before GoBack closes
        // the panel.
        HeroSlot::flyHere(item->object(), slot);
        EquipManager::ChangeRoleEquip(slot, seq);
        GameMng::GoBack(panels::equipMerged);
    });
}

// Nothing that she has had was as good: its colour fills the screen.
void FusionSuccPanelCtrl::celebrate(int grade) {
    constexpr int loudest = 5;
    constexpr float seconds = 0.5f, small = 0.3f;
    const auto shade = [grade](const char* name) {
        // The grade is the end of the colour's name, as in deep3. A name that the theme lacks
        // gives a default Color instead of failing.
        return Theme::color(name + std::to_string(grade)).value_or(Color{});
    };
    title->setText(
        LocalLanguage::GetTipsFormat(tips::firstOfGrade, LocalLanguage::GetTips(tips::qualityName(grade))));
    dusk->setColor(shade("deep"));
    rays->setColor(shade("light").withAlpha(0.35f));
    glow->setColor(shade("pure").withAlpha(0.8f));
    for (const Image* light : {rays, glow}) {
        light->object().setScale(small);
        // Each light grows from 0.3 to its full size in half a second, and OutBack carries it a
        // little beyond before it settles.
        tween(light->object()).scaleTo(1.0f, seconds).ease(Ease::OutBack).inRealTime();
    }
    // Only the sound is capped: grade 7 plays the reveal that ends in 5, while the title and the
    // colours above still ask for 7.
    SoundManager::Instance().PlaySound(std::string(sounds::reveal) +
                                       std::to_string(std::min(grade, loudest)));
}
