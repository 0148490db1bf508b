/*
 * Reveals skills that are already drawn, then adds them to the battle. onStarted() builds a place
 * for each skill, with a card and a reel. When the scroll's animation calls unrolled(), the
 * routine roll() spins the reels and has showCard() reveal the cards in order; a click on the skip
 * area reveals the rest at once through showAll(). Both ways share ShowCount, which is the number
 * of cards shown and also the index of the next one. The last card brings up the button, whose
 * SkillAdd() gives the skills, saves and leaves the panel.
 */
#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/cards/skillChoices.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/pickups.h"
#include "game/core/names/sounds/music.h"
#include "game/core/panels/PanelMng.h"
#include "game/ui/battle/SkillDisplayItemBase.h"
#include "game/ui/battle/cards/RandomSkillEffect.h"
#include "game/ui/parts/moves.h"

// A scroll gives skills without a choice. It unrolls, a reel for each stops at what has been drawn, and that
// flies into its card.
class ScrollPanelCtrl : public Component {
public:
    FIELDS(scroll, cards, place, skip, button)
    OPERATIONS(unrolled)  // its animation calls it
    void init(const std::vector<int>& skills, bool isTowerSkill);

private:
    void onCreated() override;
    void onStarted() override;
    // Reported on destruction and not in leave(), so that it is also sent when the panel goes in
    // some other way.
    void onDestroyed() override { Choices::choiceClosed(); }

    void unrolled();
    // One skill gives 1.3, two or three give 0.84, and four or more give 0.8, since they need a
    // second row.
    float fullScale() const {
        return OwnedSkills.size() == 1            ? scaleOfOne
               : OwnedSkills.size() > cardsInARow ? scaleOfTwoRows
                                                  : scaleOfARow;
    }
    void spread();
    Routine roll();
    void showCard(std::size_t index);
    void showAll();
    std::vector<const Picture*> reelIcons(int skill) const;
    void SkillAdd();
    Routine leave();

    static constexpr std::size_t cardsInARow = 3;
    static constexpr float scaleOfOne = 1.3f, scaleOfARow = 0.84f, scaleOfTwoRows = 0.8f;
    static constexpr float rowsApart = 490.0f * scaleOfTwoRows;

    Object* scroll = nullptr;  // on which the reels stand
    Object* cards = nullptr;
    const Template* place = nullptr;  // of one card and its reel
    Button* skip = nullptr;           // the whole screen
    Button* button = nullptr;

    std::vector<int> OwnedSkills;
    bool m_isTowerSkill = false;
    std::size_t ShowCount = 0;  // cards that can be seen
};
COMPONENT(ScrollPanelCtrl);
PANEL(panels::skillScroll, &ScrollPanelCtrl::init);
PANEL(panels::towerScroll, &ScrollPanelCtrl::init);

namespace {
constexpr float rollSeconds = 3.0f;
constexpr float betweenReels = 0.2f;
constexpr float growSeconds = 0.3f;
constexpr std::size_t iconsOnReel = 29;  // before the last one
}  // namespace

// Must run before onStarted(), which builds the cards from this list.
void ScrollPanelCtrl::init(const std::vector<int>& skills, bool isTowerSkill) {
    OwnedSkills = skills;
    m_isTowerSkill = isTowerSkill;
}

void ScrollPanelCtrl::onCreated() {
    skip->onClick([this] { showAll(); });
    button->onClick([this] { SkillAdd(); });
    // The button stays hidden until showCard() has revealed the last card; until then the skip
    // area takes the clicks.
    button->object().setActive(false);
}

void ScrollPanelCtrl::onStarted() {
    // With nothing to show there is no last card to bring up the button, so the panel goes
    // straight on to leaving.
    if (OwnedSkills.empty()) return SkillAdd();
    SoundManager::Instance().PlayMusic(sounds::scrollMusic);
    for (const int skill : OwnedSkills) {
        Object& made = place->create(cards);
        SkillDisplayItemBase& card = *made.findInChildren<SkillDisplayItemBase>(true);
        card.init(skill, true, false);
        // Whoever takes this for a choice waits for something to happen.
        card.onPick([this] { moves::squash(button->object()); });
        made.findInChildren<RandomSkillEffect>()->init(reelIcons(skill));
    }
    spread();
    // The cards stay invisible until roll() or showAll() scales them up.
    cards->setScale(0.0f);
    if (OwnedSkills.size() <= cardsInARow) return;
    // Each part of the scroll grows by 490 * 0.8 = 392 for the second row.
    for (Object* part : scroll->children())  // the paper holds both rows
        part->find<UiRect>()->setHeight(part->find<UiRect>()->area().height() + rowsApart);
}

// Like a hand of cards: those that one chooses from stand straight.
void ScrollPanelCtrl::spread() {
    constexpr float turned = -4.0f;  // degrees from one to the next
    const int count = static_cast<int>(OwnedSkills.size()), most = static_cast<int>(cardsInARow);
    for (int i = 0; i < count; ++i) {
        // Cards in this card's own row, which may be shorter than three. With five skills the
        // first row is turned by 4, 0 and -4 degrees; the second holds 5 - 3 = 2 cards, turned by
        // 2 and -2. A card alone in its row stays straight.
        const int inRow = std::min(count - i / most * most, most);
        cards->child(i)->setRotation(turned *
                                     (static_cast<float>(i % most) - 0.5f * static_cast<float>(inRow - 1)));
    }
}

void ScrollPanelCtrl::unrolled() {
    // If the player skipped before the scroll was open, cards are already shown and the reels must
    // not start.
    if (ShowCount == 0) start(roll());
}

Routine ScrollPanelCtrl::roll() {
    co_await tween(*cards).scaleTo(fullScale(), growSeconds).ease(Ease::OutBack).inRealTime();
    // The reels start together and run equally long; only the reveals that follow are staggered,
    // by 0.2 seconds.
    for (Object* made : cards->children()) made->findInChildren<RandomSkillEffect>()->StartRoll(rollSeconds);
    co_await waitRealSeconds(rollSeconds);
    while (ShowCount < OwnedSkills.size()) {
        showCard(ShowCount);
        co_await waitRealSeconds(betweenReels);
    }
}

void ScrollPanelCtrl::showCard(std::size_t index) {
    Object& made = *cards->child(static_cast<int>(index));
    SkillDisplayItemBase& card = *made.findInChildren<SkillDisplayItemBase>(true);
    card.object().setActive(true);
    card.ShowLightEffect();
    // The scroll folds flat as soon as the first card appears, while later reels may still wait
    // for their turn.
    if (index == 0) tween(*scroll).scaleTo(Vec2{1.0f, 0.0f}, growSeconds).ease(Ease::In).inRealTime();
    const RandomSkillEffect& reel = *made.findInChildren<RandomSkillEffect>();
    // The last icon is handed over while its reel is still active; the reel is hidden only
    // afterwards.
    moves::putOn(reel.lastIcon(), *card.object().descendant("slot"));
    reel.object().setActive(false);
    // Counting up here is what ends the loops in roll() and showAll(). Past this line the last
    // card has been shown, and the button takes over from the skip area.
    if (++ShowCount < OwnedSkills.size()) return;
    skip->object().setActive(false);
    button->object().setActive(true);
    button->object().setScale(0.0f);
    tween(button->object()).scaleTo(1.0f, growSeconds).ease(Ease::OutBack).inRealTime();
}

// For whoever has seen enough reels.
void ScrollPanelCtrl::showAll() {
    // The routine is stopped first, or roll() could still start the reels behind the finished
    // cards. Killing the tween leaves the cards at whatever scale they had reached, so the full
    // scale is set by hand.
    stopRoutines();
    killTweens(*cards);
    cards->setScale(fullScale());
    while (ShowCount < OwnedSkills.size()) showCard(ShowCount);
}

// Any icons, and last the one that it is about.
std::vector<const Picture*> ScrollPanelCtrl::reelIcons(int skill) const {
    ExcelDB& tables = ExcelDB::Instance();
    const auto ofTower = [](const TowerInfoTable& tower) {
        return AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower);
    };
    std::vector<const Picture*> all, reel;
    if (m_isTowerSkill) {
        for (const TowerInfoTable& tower : tables.TowerInfoTable()) all.push_back(ofTower(tower));
    } else {
        for (const PassiveSkillTable& one : tables.PassiveSkillTable())
            all.push_back(AssetMng::LoadSkillIcon(one.Id));
    }
    // Icons are picked at random and may repeat. With no icons to pick from, the reel still gets
    // its last one below, which lastIcon() relies on.
    while (!all.empty() && reel.size() < iconsOnReel)
        reel.push_back(all[PoolMng::battle.whim.below(static_cast<int>(all.size()))]);
    // For towers the skill is a row of TowerSkillTable, and its AdditionId leads to the tower
    // whose look is shown. If either row is missing, the skill's own icon is used. Ids from
    // skillChoices::tea upwards show the tea item before either case is considered.
    const TowerSkillTable* const card = m_isTowerSkill ? tables.TowerSkillTable(skill) : nullptr;
    const TowerInfoTable* const tower = card ? tables.TowerInfoTable(card->AdditionId) : nullptr;
    reel.push_back(skill >= skillChoices::tea
                       ? AssetMng::LoadIcon(tables.ItemTable(items::tea)->Icon, icons::item)
                   : tower ? ofTower(*tower)
                           : AssetMng::LoadSkillIcon(skill));
    return reel;
}

void ScrollPanelCtrl::SkillAdd() {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    button->setInteractable(false);
    // The list is emptied as it is taken, so a second call would add nothing twice. The game data
    // is written once, after the whole list has been added.
    for (const int skill : std::exchange(OwnedSkills, {})) {
        if (battle)
            m_isTowerSkill ? battle->choices.DoAddTowerSkill(skill) : battle->choices.DoAddSkill(skill);
    }
    if (battle) battle->writeGameData();
    SoundManager::Instance().StopMusic(sounds::scrollMusic);
    start(leave());
}

Routine ScrollPanelCtrl::leave() {
    // The panel stays open until bringNext() has finished, and closes only then.
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) co_await battle->choices.bringNext();
    PanelMng::GoBack(*this);
}
