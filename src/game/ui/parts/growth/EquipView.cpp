/*
 * Shows all about one piece of equipment: its kind and quality, its type of damage, its main value
 * and what each grade adds. The entry is show, which looks up the tables first and then fills the
 * parts one after another, the cell of the piece before those that read from it. If the piece is
 * our own and another one is worn in its slot, the values of both stand side by side; otherwise
 * the places for the comparison are hidden. The view can be shown again for another piece, so each
 * part is switched on or off anew.
 */
#include "game/ui/parts/growth/EquipView.h"

#include <fmt/format.h>

#include <array>

#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/template/Theme.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/tour/marks.h"
#include "game/growth/EquipManager.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/stages.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/EquipItemCtrl.h"

COMPONENT(EquipView);

namespace {
// One line in the list of what the piece can do. It has either a sign or a coloured dot.
struct Extra {
    int grade;  // from which it counts
    bool isOpen;
    std::string text;
    const Picture* sign = nullptr;  // instead of a dot in the colour of the grade
};

// A weapon first says how it fights.
std::vector<Extra> extrasOf(const EquipTable& kind, int reached) {
    std::vector<Extra> extras;
    if (const SkillTable* const skill = ExcelDB::Instance().SkillTable(kind.SkillId))
        extras.push_back({1, true, std::string(skill->Des), AssetMng::LoadIcon(skill->Icon, icons::skill)});
    const Picture* const lock = Assets::get<Picture>("icons/lock");
    // All grades with a text are listed, also those not reached yet. With 4 reached, 2 to 4 are
    // open and have a dot, while 5 and 6 get the lock.
    for (int grade = 2; grade <= 6; ++grade) {
        const std::string text = EquipView::extraText(kind, grade);
        const bool isOpen = reached >= grade;
        if (!text.empty()) extras.push_back({grade, isOpen, text, isOpen ? nullptr : lock});
    }
    return extras;
}

void fill(UiRect& row, const Extra& extra) {
    const Object& line = row.object();
    // Rows are used again for other extras, so dot and sign are both set each time.
    line.child("dot")->setActive(!extra.sign);
    line.child("dot")->find<Image>()->setColor(*Theme::color("pure" + std::to_string(extra.grade)));
    line.child("sign")->setActive(extra.sign);
    line.child("sign")->find<Image>()->setPicture(extra.sign);
    Text* const words = line.child("words")->find<Text>();
    words->setColor(*Theme::color(extra.isOpen ? "text" : "textSoft"));
    // What is still locked is put together with the name of the quality that opens it.
    words->setText(extra.isOpen ? extra.text
                                : LocalLanguage::GetTipsFormat(
                                      tips::valueOf, LocalLanguage::GetTips(tips::qualityName(extra.grade)),
                                      extra.text));
}
}  // namespace

std::string EquipView::extraText(const EquipTable& kind, int grade) {
    const std::array texts{&kind.Attr2, &kind.Attr3, &kind.Attr4, &kind.Attr5, &kind.Attr6};
    // Grade 2 is the first entry, so the index is grade - 2: 6 leads to 4, the last one. The range
    // is tested before the array is touched, so other grades give an empty text.
    return grade >= 2 && grade <= 6 ? std::string(*texts[grade - 2]) : "";
}

const Picture* EquipView::signOf(const EquipTable& kind) {
    return Assets::get<Picture>(kind.Attr == attributes::attack ? "icons/sword" : "icons/heart");
}

void EquipView::show(const SaveEquipTable& piece, int uid) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(piece.Quality);
    // Without its rows in both tables nothing is changed, and the view keeps what it showed
    // before.
    if (!kind || !quality) return;
    // An Id of 0 means that nobody has this piece, so the cell shows only the kind.
    piece.Id > 0 ? item->Init(piece.Id, uid) : item->Init2(piece.EquipId, piece.Quality);
    // The cell would open a description on a tap, and this view is one already. It comes after
    // Init, which sets up the cell.
    item->view().SetNoTouch(true);
    ribbon->setPicture(AssetMng::LoadQualitySprite2(quality->UpQuality));
    showKind(*kind, piece);
    showDamageType(kind->SkillId);
    showValue(*kind, piece, uid);
    showCopies<UiRect>(*peculs, *pecul, extrasOf(*kind, quality->UpQuality), fill);
}

void EquipView::showKind(const EquipTable& kind, const SaveEquipTable& piece) {
    equipName->setText(kind.Name);
    des->setText(kind.Des);
    // The quality is read back from the cell, so this relies on show having filled the item first.
    rank->setColor(*Theme::color("deep" + std::to_string(item->view().quality())));
    rankText->setText(Util::GetQualityText(piece.Quality, false));
    slotText->setText(LocalLanguage::GetTips(tips::slotName(kind.Type)));
}

void EquipView::showDamageType(int skill) {
    const SkillTable* const row = ExcelDB::Instance().SkillTable(skill);
    // Only the first type of a list counts: "3,1" gives 3, and a text without a comma is read
    // whole. No skill or no readable number gives 0, which means no type.
    const int type = row ? parseInt(row->DamageType.substr(0, row->DamageType.find(','))).value_or(0) : 0;
    damageTypeImage->object().setActive(type > 0);
    damageTypeText->object().setActive(type > 0);
    slotText->object().parent()->setActive(type <= 0);  // an element has only a weapon
    if (type <= 0) return;
    damageTypeImage->setPicture(AssetMng::LoadIcon(std::to_string(type), icons::damage));
    const std::string name = LocalLanguage::GetTips(tips::damageName(type));
    const int less = stages::resistanceAhead(type);
    // The sign is turned round, since it tells what happens to the damage. A resistance of 20 is
    // written as -20% in the bad colour, one of -15 as +15% in the good colour, and with 0 the
    // name stands alone.
    damageTypeText->setText(less == 0 ? name : fmt::format("{} {:+}%", name, -less));
    damageTypeText->setColor(*Theme::color(less == 0 ? "textSoft" : less > 0 ? "bad" : "good"));
}

// Against the piece that is worn there, if that is another one.
void EquipView::showValue(const EquipTable& kind, const SaveEquipTable& piece, int uid) {
    const EquipManager::MainValue own =
        EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality, uid);
    // Only our own pieces are compared; for somebody else's, with a uid other than 0, there is no
    // other.
    const SaveEquipTable* const other = uid == 0 ? EquipManager::wornIn(kind.Type) : nullptr;
    // The worn piece is not compared with itself. From here on otherKind alone decides whether
    // there is a comparison, so it is also null if the table has no row for it.
    const EquipTable* const otherKind =
        other && other->Id != piece.Id ? ExcelDB::Instance().EquipTable(other->EquipId) : nullptr;
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(own.attribute);
    const std::string name(attribute ? std::string_view(attribute->Name) : "");

    worn->object().setActive(otherKind);
    now->object().setActive(otherKind);
    arrow->setActive(otherKind);
    attrText->setText(otherKind ? LocalLanguage::GetTipsFormat(tips::insteadOf, name, otherKind->Name)
                                : name);
    next->setText(Util::FormatPower(own.value));
    // Put back to the plain colour first, as the last piece may have left good or bad here.
    next->setColor(*Theme::color("text"));
    // A gain of 0 hides the power, so without a comparison nothing of the last one remains.
    showPower(otherKind ? EquipManager::gainOf(piece) : 0);
    if (!otherKind) return;
    worn->Init(other->Id);
    showOwner(worn->object(), Assets::get<Picture>("icons/hero"));
    const int before = EquipManager::GetEquipAttrFromEquipId(other->EquipId, other->Quality).value;
    now->setText(Util::FormatPower(before));
    // Equal values keep the plain colour. With 120 worn, 150 turns good and 90 turns bad.
    if (own.value != before) next->setColor(*Theme::color(own.value < before ? "bad" : "good"));
}

void EquipView::showPower(int more) {
    // No difference is not worth saying: at 0 the swords and the number both go.
    for (Object* part : {swords, &power->object()}) part->setActive(more != 0);
    power->setText((more > 0 ? "+" : "") + Util::FormatPower(more));
    power->setColor(*Theme::color(more < 0 ? "bad" : "good"));
}
