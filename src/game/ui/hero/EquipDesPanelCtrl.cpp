/*
 * Shows one piece of gear in detail, our own or another player's, and lets us act on our own.
 * Refresh decides from the owner and from what is worn which buttons and which half appear: the
 * slot's level with its prices for ours, the gems for somebody else's. Putting on and taking off
 * change the save and close the panel. Raising belongs to the slot, not to the piece: both buttons
 * get a priced raise from EquipManager, and a successful purchase ends in the same small
 * celebration while the panel stays open.
 */
#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "engine/base/numbers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/hero/HeroSlot.h"
#include "game/ui/parts/copies.h"
#include "game/ui/parts/growth/EquipView.h"
#include "game/ui/parts/growth/UpgradeView.h"
#include "game/ui/parts/moves.h"

// One piece of equipment that somebody has. Ours can be put on and taken off, and its slot raised.
class EquipDesPanelCtrl : public Component {
public:
    FIELDS(equipName, item, value, levels, slotName, upgrade, btnIntensify, btnTopIntensify, nextGain,
           topText, topGain, topOffer, topPattern, topPatterns, topCoin, topGold, gems, gem, btnPutOn,
           btnPutOnWorse, btnTakeOff, btnGood)
    void init(int seq, int uid, int slot);

private:
    void onStarted() override;
    void pointOnce();
    void Refresh();
    void showLevels(const SaveEquipTable& piece, const EquipTable& kind);
    void showTop(const SaveEquipTable& piece, int level);
    void PutOn();
    void TakeOff();
    void Intensify();
    void TopIntensify();
    void ExecuteIntensify(const EquipManager::Raise& levels);
    void celebrate();
    void showGems();
    void showOnlyGems();
    const SaveEquipTable* piece() const { return EquipManager::GetEquip(m_Seq, Uid); }

    int m_Seq = 0;
    int Uid = 0;            // 0: it is ours
    // First what init was given, then the slot of the piece itself. The given one matters where
    // somebody wears nothing, as his gems are still looked up by slot.
    int type = 0;           // its slot
    // Set by celebrate and used up by the next showLevels, so that one raise is passed to the view
    // just once.
    bool hasRisen = false;  // since it was drawn last

    Text* equipName = nullptr;
    Object* item = nullptr;
    Object* value = nullptr;   // against what is worn
    Object* levels = nullptr;  // of the slot, with all that raises it
    Text* slotName = nullptr;
    UpgradeView* upgrade = nullptr;
    Button* btnIntensify = nullptr;
    Button* btnTopIntensify = nullptr;
    Text* nextGain = nullptr;
    Text* topText = nullptr;
    Text* topGain = nullptr;
    Object* topOffer = nullptr;  // that button, and what all these levels take
    Image* topPattern = nullptr;
    Text* topPatterns = nullptr;
    Image* topCoin = nullptr;
    Text* topGold = nullptr;
    Object* gems = nullptr;  // that somebody else has set there
    const Template* gem = nullptr;
    Button* btnPutOn = nullptr;
    Button* btnPutOnWorse = nullptr;  // in its place, and quiet
    Button* btnTakeOff = nullptr;
    Button* btnGood = nullptr;  // for somebody else's, which is only looked at
};
COMPONENT(EquipDesPanelCtrl);
PANEL(panels::equip, &EquipDesPanelCtrl::init);

namespace {
// Each kind of weapon has its own, other things one for their slot.
std::string_view soundOf(const EquipTable& kind) {
    static const std::map<int, std::string_view> weapons{
        {1, sounds::bow},   {2, sounds::blade}, {3, sounds::crossbow}, {4, sounds::staff},
        {5, sounds::blade}, {6, sounds::blade}, {37, sounds::blade}};
    // Starts with slot 2, so slot 4 reads index 2, a coat sound. A slot outside 2 to 6 makes at()
    // throw; a new slot needs an entry here.
    constexpr std::array others{sounds::hat, sounds::coat, sounds::coat, sounds::boots, sounds::ring};
    if (kind.Type != EquipManager::weaponSlot) return others.at(kind.Type - 2);
    const auto found = weapons.find(kind.Id);
    // A weapon that is not listed gets an empty name.
    return found == weapons.end() ? std::string_view() : found->second;
}

// After a defeat a guide gives one level away.
bool isPresent() { return GuideMng::IsGuiding && GuideMng::Instance().CurrentGuide() == "18|3"; }

void fillGem(UiRect& row, const SaveGemTable* gem) {
    // Icon names count from one and start with a zero: quality 2 becomes "03".
    row.object().child("icon")->find<Image>()->setPicture(
        AssetMng::LoadIcon("0" + std::to_string(gem->Quality + 1), icons::gem));
    row.object().child("words")->find<Text>()->setText(GemMng::GetGemDes(gem->Entry, gem->Quality));
}

constexpr float untilStill = 0.4f;  // while the panel pops up

// Two rewards joined by a comma. The upgrade view and the question before a large expense both
// take this form.
std::string costOf(int slot, const EquipManager::Raise& raise) {
    return rewards::text(EquipManager::patternOf(slot), raise.patterns) + "," +
           rewards::text(items::gold, raise.gold);
}

// "+92 (4%)", "+104 (0.3%)"
std::string gainOf(const SaveEquipTable& piece, int level, int next) {
    // For instance, from 2300 to 2392 is 92 more, and 100 * 92 / 2300 gives 4%. The division uses
    // at least 1, so a value of 0 does no harm.
    const int now = EquipManager::mainValueAt(level, piece.EquipId, piece.Quality).value,
              more = EquipManager::mainValueAt(next, piece.EquipId, piece.Quality).value - now;
    const double percent = 100.0 * more / std::max(now, 1);
    const std::string gain = "+" + Util::FormatPower(more);
    // Less than this would be rounded to 0.0%, so the percentage is left out. Below 1 one decimal
    // is kept, above it only whole numbers.
    if (percent < 0.05) return gain;
    const std::string number =
        percent < 1.0 ? fmt::format("{:.1f}", percent) : std::to_string(roundHalfEven(percent));
    return fmt::format("{} ({}%)", gain, localNumbers::text(number));
}
}  // namespace

void EquipDesPanelCtrl::init(int seq, int uid, int slot) {
    m_Seq = seq;
    Uid = uid;
    type = slot;
}

void EquipDesPanelCtrl::onStarted() {
    for (Button* button : {btnPutOn, btnPutOnWorse}) button->onClick([this] { PutOn(); });
    btnTakeOff->onClick([this] { TakeOff(); });
    btnIntensify->onClick([this] { Intensify(); });
    btnTopIntensify->onClick([this] { TopIntensify(); });
    redrawWithSave(*this, &EquipDesPanelCtrl::Refresh);
    after(untilStill, [this] { pointOnce(); });
}

// Whoever opens something better for the first time learns how to wear it, unless a guide shows him.
void EquipDesPanelCtrl::pointOnce() {
    // The active button already tells that the piece is ours, not worn and advised. Refresh has to
    // have run before.
    const SaveEquipTable* const shown = btnPutOn->object().isActive() ? piece() : nullptr;
    if (GuideMng::IsGuiding || SettingMng::Get(settings::equipGuided) > 0) return;
    if (!shown || !EquipManager::isBetterThanWorn(*shown)) return;
    // Noted only when the finger really appears, so a worse piece opened first does not use up the
    // lesson.
    SettingMng::Set(settings::equipGuided, 1);
    open(panels::finger, btnPutOn);
}

void EquipDesPanelCtrl::Refresh() {
    const SaveEquipTable* const shown = piece();
    const EquipTable* const kind = shown ? ExcelDB::Instance().EquipTable(shown->EquipId) : nullptr;
    // Somebody else's empty slot may still hold gems. Without a piece of our own nothing is
    // redrawn.
    if (!kind && Uid > 0) showOnlyGems();
    if (!kind) return;
    type = kind->Type;
    find<EquipView>()->show(*shown, Uid);
    const bool isOurs = Uid == 0, isWorn = isOurs && EquipManager::IsEquipWeared(m_Seq);
    // While a guide runs, the prominent button is shown even for a worse piece. Exactly one of the
    // next three buttons is active for ours.
    const bool isAdvised = GuideMng::IsGuiding || EquipManager::isBetterThanWorn(*shown);
    btnPutOn->object().setActive(isOurs && !isWorn && isAdvised);
    btnPutOnWorse->object().setActive(isOurs && !isWorn && !isAdvised);
    btnTakeOff->object().setActive(isWorn);
    value->setActive(!isWorn);
    btnGood->object().setActive(!isOurs);
    levels->setActive(isOurs);
    gems->setActive(false);
    isOurs ? showLevels(*shown, *kind) : showGems();
}

void EquipDesPanelCtrl::showGems() {
    // Only filled sockets are gathered, so the copies have no gaps and fillGem never gets a null
    // gem.
    GemMng::List set;
    for (int socket = 1; socket <= GemMng::sockets; ++socket) {
        if (const SaveGemTable* const one = GemMng::gemIn(type, socket, Uid)) set.push_back(one);
    }
    gems->setActive(!set.empty());
    showCopies<UiRect>(*gems, *gem, set, fillGem);
}

// Others may have set some where they wear nothing.
void EquipDesPanelCtrl::showOnlyGems() {
    // Hides the whole group including the gems themselves, so showGems has to come afterwards to
    // bring them back.
    for (Object* group : gems->parent()->children()) group->setActive(false);
    for (const Button* button : {btnPutOn, btnPutOnWorse, btnTakeOff}) button->object().setActive(false);
    equipName->setText(LocalLanguage::GetTips(tips::emptySlot));
    showGems();
}

void EquipDesPanelCtrl::showLevels(const SaveEquipTable& shown, const EquipTable& kind) {
    const int level = EquipManager::GetEquipLevelOfType(type);
    const EquipManager::Raise next = EquipManager::nextRaise(shown);
    const AttrTable* const attribute = ExcelDB::Instance().AttrTable(kind.Attr);
    const auto valueAt = [&](int at) {
        return Util::FormatPower(EquipManager::mainValueAt(at, shown.EquipId, shown.Quality).value);
    };
    // At the end of the slot's levels there is no next raise: the next value and the price become
    // blank, and both rows with buttons vanish.
    const bool canRise = next.levels > 0;
    slotName->setText(
        LocalLanguage::GetTipsFormat(tips::slotLevel, LocalLanguage::GetTips(tips::slotName(type)), level));
    const std::string name(attribute ? std::string_view(attribute->Name) : "");
    upgrade->show({{EquipView::signOf(kind),
                    canRise ? LocalLanguage::GetTipsFormat(tips::valueAtLevel, name, level + 1) : name,
                    valueAt(level), canRise ? valueAt(level + 1) : "", "", std::exchange(hasRisen, false)}},
                  canRise && !isPresent() ? costOf(type, next) : "");
    for (Object* row : {btnIntensify->object().parent(), topOffer->parent()}) row->setActive(canRise);
    // During the gift the button is not greyed for want of means, and no price is shown above,
    // because Intensify takes nothing then.
    btnIntensify->setGrey(!isPresent() && !EquipManager::canPay(type, next));
    nextGain->setText(canRise ? gainOf(shown, level, level + 1) : "");
    showTop(shown, level);
}

// Whoever learns what the first button does isn't offered another one beside it.
void EquipDesPanelCtrl::showTop(const SaveEquipTable& shown, int level) {
    // As many levels as can be had at once. With 0 or 1 this offer adds nothing to the first
    // button, so it is greyed and its gain and price are hidden.
    const EquipManager::Raise most = EquipManager::largestRaise(shown);
    const bool isMore = most.levels > 1;
    topOffer->setActive(!GuideMng::pointsAt("Panel_EquipDescrip/btnIntensify"));
    btnTopIntensify->setGrey(!isMore);
    // Names at least the next level: at level 12 with nothing affordable it says 13, not 12.
    topText->setText(LocalLanguage::GetTipsFormat(tips::upToLevel, level + std::max(most.levels, 1)));
    topGain->object().setActive(isMore);
    topGain->setText(gainOf(shown, level, level + most.levels));
    topPattern->object().parent()->setActive(isMore);
    topPattern->setPicture(AssetMng::LoadItemIcon(EquipManager::patternOf(type)));
    topPatterns->setText(Util::FormatNum(most.patterns));
    topCoin->setPicture(AssetMng::LoadItemIcon(items::gold));
    topGold->setText(Util::FormatNum(most.gold));
}

void EquipDesPanelCtrl::PutOn() {
    const SaveEquipTable* const shown = piece();
    const EquipTable* const kind = shown ? ExcelDB::Instance().EquipTable(shown->EquipId) : nullptr;
    if (!kind) return;
    SoundManager::Instance().PlaySound(Name(soundOf(*kind)));
    // Has to start before the panel closes, since the flight begins at the item shown in it.
    HeroSlot::flyHere(*item, kind->Type);
    EquipManager::ChangeRoleEquip(kind->Type, m_Seq);
    GameMng::GoBack(panels::equip);
}

void EquipDesPanelCtrl::TakeOff() {
    SoundManager::Instance().PlaySound(Name(sounds::takenOff));
    // 0 in place of a piece leaves the slot empty.
    EquipManager::ChangeRoleEquip(type, 0);
    GameMng::GoBack(panels::equip);
}

void EquipDesPanelCtrl::Intensify() {
    const SaveEquipTable* const shown = piece();
    // A missing piece is treated like a slot that cannot rise: no levels, so nothing happens.
    const EquipManager::Raise next = shown ? EquipManager::nextRaise(*shown) : EquipManager::Raise{};
    if (next.levels == 0) return;
    // The guide's gift skips the checks and the payment and raises the slot directly.
    if (isPresent()) {
        EquipManager::AddEquipLevel(type, 1);
        return celebrate();
    }
    const int pattern = EquipManager::patternOf(type);
    // Gold is checked only if there are enough patterns, so the player hears of one shortage at a
    // time.
    const bool canPay =
        ItemMng::CheckItem(pattern, next.patterns, true) && ItemMng::CheckItem(items::gold, next.gold, true);
    if (canPay) ExecuteIntensify(next);  // else the player has been told
}

// So much gold never goes by a stray tap: it may have been saved for something else.
void EquipDesPanelCtrl::TopIntensify() {
    constexpr int askedAbove = 3;  // a third of what there is
    const SaveEquipTable* const shown = piece();
    const EquipManager::Raise most = shown ? EquipManager::largestRaise(*shown) : EquipManager::Raise{};
    const int gold = ItemMng::ItemCount(items::gold), level = EquipManager::GetEquipLevelOfType(type);
    // Not even one level can be had. The first button's way is taken, so both report the shortage
    // alike.
    if (most.levels == 0) return Intensify();  // which tells what is missing
    // Whole numbers: with 1000 gold the limit is 333, so a raise for 333 is bought at once and one
    // for 334 asks first.
    if (most.gold <= gold / askedAbove) return ExecuteIntensify(most);
    // The question names both levels and the gold that would remain. The raise is copied into the
    // answer, so he buys just what he was asked about.
    open(panels::spending,
         LocalLanguage::GetTipsFormat(tips::raiseSlotFar, LocalLanguage::GetTips(tips::slotName(type)), level,
                                      level + most.levels, Util::FormatNum(gold - most.gold)),
         costOf(type, most), {this, [this, most] { ExecuteIntensify(most); }});
}

void EquipDesPanelCtrl::ExecuteIntensify(const EquipManager::Raise& levels) {
    // If the purchase fails there is nothing to celebrate, and the panel stays as it is.
    if (EquipManager::buy(type, levels)) celebrate();
}

// Shared by the gift and the purchases, after the level has gone up. The flag is for the next
// redraw, while sound and movement start right away.
void EquipDesPanelCtrl::celebrate() {
    hasRisen = true;
    SoundManager::Instance().PlaySound(Name(sounds::upgraded));
    moves::upgraded(*item);
}
