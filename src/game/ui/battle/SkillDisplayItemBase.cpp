/*
 * Draws one card from a Face and turns a tap on it into a choice. setUp stores the skill and the
 * kind of panel and clears what an earlier use left behind; show then spreads the Face over
 * pictures, stars, elements and badges. A tap either goes to the call set by onPick or marks the
 * card as chosen and ends in tellChosen, which heirs define.
 */
#include "game/ui/battle/SkillDisplayItemBase.h"

#include "engine/animation/Animator.h"
#include "engine/template/Assets.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/panels/PanelMng.h"
#include "game/ui/battle/skillLooks.h"

COMPONENT(SkillDisplayItemBase);

namespace {
constexpr float effectScale = 100.0f;
constexpr Vec2 plainStar{36.0f, 36.0f}, newStar{46.0f, 46.0f};
}  // namespace

void SkillDisplayItemBase::onCreated() {
    btn->onClick([this] { onClick(); });
}

// A golden one comes with a flash. On a scroll all do.
void SkillDisplayItemBase::onEnabled() {
    // Reads golden as the last show left it, so a card that is filled only after it was enabled
    // doesn't flash by itself.
    if (golden->isSelfActive() && !m_IsScroll) ShowLightEffect();
}

UiRect& SkillDisplayItemBase::foot() const { return *starLayout->find<UiRect>(); }

void SkillDisplayItemBase::ShowLightEffect() {
    if (Object* const light = PanelMng::ShowEffect("cardLight", {}, object(), effectScale))
        light->setLocalPosition({});
}

void SkillDisplayItemBase::mark(bool isPicked) { pitchOn->setActive(isPicked); }

void SkillDisplayItemBase::onClick() {
    // Here wasTapped stays false, so isChosen doesn't report such a tap.
    if (m_IsScroll || m_isChallenge) return whenPicked();
    // Set before tellChosen, so that isChosen is already true while the heir reacts.
    wasTapped = true;
    SoundManager::Instance().PlaySound(sounds::cardTaken);
    find<Animator>()->trigger("choose");
    tellChosen();
}

void SkillDisplayItemBase::setUp(int skill, bool onScroll, bool onChallenge) {
    m_SkillId = skill;
    m_IsScroll = onScroll;
    m_isChallenge = onChallenge;
    wasTapped = false;
    mark(false);
}

void SkillDisplayItemBase::show(const Face& face) {
    const std::string quality = std::to_string(face.quality);
    btn->image().setPicture(Assets::get<Picture>("theme/card-" + quality));
    band->setPicture(Assets::get<Picture>("theme/band-" + quality));
    slot->setPicture(Assets::get<Picture>("theme/slot-" + quality));
    icon->setPicture(face.icon);
    peek->setPicture(Assets::get<Picture>("peeks/" + face.peek));
    wren->setActive(face.hasWren);
    subject->object().setActive(face.subject);
    subject->setPicture(face.subject);
    // Beside her the subject shrinks to 126 and moves right; alone it grows to 164 and sits left
    // of the middle.
    subject->rect().setSize(face.hasWren ? Vec2{126.0f, 126.0f} : Vec2{164.0f, 164.0f});
    subject->rect().setAnchoredPosition(face.hasWren ? Vec2{50.0f, -8.0f} : Vec2{-40.0f, -12.0f});
    deed->object().setActive(face.deed);
    deed->setPicture(face.deed);
    txtName->setText(face.name);
    txtEffect->setText(face.effect);
    txtTower->setText(face.tower);
    showStars(face.level, face.had);
    showElements(face);
    showUse(face);
    if (recipe) recipe->show(face.recipe);
    showNews(face);
    if (isTall) placeWords(face);
}

void SkillDisplayItemBase::showElements(const Face& face) {
    for (std::size_t i = 0; i < damageLayout.size(); ++i) {
        const bool isShown = i < face.elements.size();
        damageLayout[i]->object().parent()->setActive(isShown);
        if (isShown)
            damageLayout[i]->setPicture(AssetMng::LoadIcon(std::to_string(face.elements[i]), icons::damage));
    }
    // Only the first element counts, even if more are shown. Without one, or if the card doesn't
    // hurt more than before, the result is 0 and the sign is hidden. Above 0 it says worse, below
    // 0 better.
    const int less =
        face.elements.empty() || !face.hurts ? 0 : skillLooks::resistanceHere(face.elements.front());
    felt->object().setActive(less != 0);
    felt->setPicture(Assets::get<Picture>(less > 0 ? "theme/worse" : "theme/better"));
}

void SkillDisplayItemBase::showUse(const Face& face) {
    if (!use) return;
    use->object().setActive(face.use > 0);
    if (face.use == 0) return;
    use->setColor(*Theme::color(face.isMissing ? "honey" : "paperShade"));
    use->object().findInChildren<Text>(true)->setText(LocalLanguage::GetTips(tips::goodFor(face.use)));
}

// Nobody should miss what a whole battle leads up to.
void SkillDisplayItemBase::showNews(const Face& face) {
    // A finished recipe lights golden, gilt and omen; one that is merely complete lights only the
    // omen. Either way the omen takes the place of the badge for new cards.
    const bool isThere = face.recipe.isDone, isAwaited = isThere || face.recipe.isCompleted();
    const int words = !isThere ? tips::newFormNext : face.isNew ? tips::neverHeld : tips::newForm;
    golden->setActive(isThere);
    gilt->setActive(isThere);
    omen->setActive(isAwaited);
    omen->findInChildren<Text>(true)->setText(LocalLanguage::GetTips(words));
    newImage->setActive(face.isNew && !isAwaited);
    newImage->child("never")->setActive(!face.wasHeld);
}

void SkillDisplayItemBase::placeWords(const Face& face) {
    constexpr float belowName = 32.0f, aboveRecipe = -196.0f, aboveRim = -304.0f, starHeight = 46.0f;
    // With a recipe the foot is -196: the stars are centred at -173 and the sentence runs from 32
    // down to -150, so it is 182 high around -59. Without one the foot is -304, and the sentence
    // gets 290 around -113. The row of stars keeps its room even when level 0 hides it.
    const float foot = face.recipe.needed.empty() ? aboveRim : aboveRecipe;
    UiRect& stars = *starLayout->find<UiRect>();
    stars.setAnchoredPosition({0.0f, foot + starHeight / 2.0f});
    const float top = belowName, end = foot + starHeight;
    txtEffect->rect().setHeight(top - end);
    txtEffect->rect().setAnchoredPosition({0.0f, (top + end) / 2.0f});
}

// Up to five; a skill that has evolved has a great one instead.
void SkillDisplayItemBase::showStars(int level, int had) {
    const int most = static_cast<int>(starImage.size());
    starLayout->setActive(level > 0);
    for (int i = 0; i < most; ++i) {
        Image& star = *starImage[i];
        // Level 3 with 2 had before gives two plain stars, a larger third one and two empty ones.
        // Level 6 is more than the five images, so only the first stays, as the great star in the
        // larger size.
        star.object().setActive(i == 0 || level <= most);
        star.setPicture(Assets::get<Picture>(level > most ? "icons/great-star"
                                             : i < level  ? "icons/star"
                                                          : "icons/star-empty"));
        star.rect().setSize(level > most || (i >= had && i < level) ? newStar : plainStar);
    }
}
