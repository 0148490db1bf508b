/*
 * Fills the block that describes one gem, for the panels that show, set, merge or redraw gems.
 * show writes all the parts, showUnknown calls it and then blanks what can't be told yet, and
 * showPower adds the power line afterwards. The static helpers give the same name, colour and
 * attribute picture to callers without a block of their own.
 */
#include "game/ui/gems/GemFacts.h"

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/colours.h"
#include "game/core/names/tips/gems.h"
#include "game/growth/GemMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/lockButton.h"
#include "game/ui/parts/ribbon.h"

COMPONENT(GemFacts);

void GemFacts::show(const SaveGemTable& gem, bool isOurs) {
    const GemMng::Base base = GemMng::GemBaseAttr(gem.Entry, gem.Quality, gem.Part);
    // The lock button reads this when it is tapped, so it has to follow the gem on show.
    seq = gem.Id;
    cell->InitGemItem(gem.Part, gem.Quality, gem.Entry);
    cell->SetNoTouch(true);
    words->setText(GemMng::GetGemDes(gem.Entry, gem.Quality));
    attrIcon->object().setActive(true);
    attrIcon->setPicture(attributeIcon(base.attribute));
    textAttr->setText("+" + Util::FormatPower(base.value));
    // Each show hides the power line with its frame; whoever wants it calls showPower after show,
    // not before.
    power->object().parent()->setActive(false);
    lock->object().setActive(isOurs);
    showLock(*lock, gem.LockSelf == 1);
    lock->onClick([this] { GemMng::ToggleLock(seq); });
}

void GemFacts::showPower(std::int64_t change) {
    power->object().parent()->setActive(true);
    // The plus is put in front from zero up, so no change reads as a gain and has the good colour.
    power->setText(Util::GetRichText((change < 0 ? "" : "+") + Util::FormatPower(change),
                                     change < 0 ? colours::bad : colours::good));
}

void GemFacts::showUnknown(const SaveGemTable& gem) {
    // The slot and the quality stay visible; the lock is hidden, as false says that the gem is not
    // the player's to lock.
    show(gem, false);
    words->setText("??????");
    textAttr->setText("");
    attrIcon->object().setActive(false);
}

Object& GemFacts::picture() const { return *cell->object().child("icon"); }

std::string GemFacts::nameOf(int quality) {
    return LocalLanguage::GetTipsFormat(tips::gemOf, Util::GetGemQualityText(quality, false));
}

void GemFacts::showTitle(Text& ribbon, int quality) {
    ribbon.setText(nameOf(quality));
    // Ribbon colours start one higher than qualities: quality 3 takes colour 4.
    colourRibbon(ribbon, quality + 1);
}

const Picture* GemFacts::attributeIcon(int attribute) {
    // Any attribute other than attack gets the heart.
    return Assets::get<Picture>(attribute == attributes::attack ? "icons/sword" : "icons/heart");
}
