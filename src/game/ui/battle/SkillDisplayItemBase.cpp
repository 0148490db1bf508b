#include "game/ui/battle/SkillDisplayItemBase.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/template/Assets.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/colours.h"
#include "game/core/names/icons.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/cards.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/names/tips/stages.h"
#include "game/core/panels/PanelMng.h"

COMPONENT(SkillDisplayItemBase);

namespace {
constexpr float effectScale = 100.0f;
constexpr std::string_view tallCard = "card";
constexpr Vec2 plainStar{32.0f, 32.0f}, newStar{44.0f, 44.0f};
}  // namespace

void SkillDisplayItemBase::onCreated() {
    btn->onClick([this] { onClick(); });
}

UiRect& SkillDisplayItemBase::foot() const { return note->rect(); }

void SkillDisplayItemBase::ShowLightEffect() {
    if (Object* const light = PanelMng::ShowEffect("cardLight", {}, object(), effectScale))
        light->setLocalPosition({});
}

void SkillDisplayItemBase::mark(bool isPicked) { pitchOn->setActive(isPicked); }

void SkillDisplayItemBase::onClick() {
    if (m_IsScroll) return;
    if (m_isChallenge) return whenPicked();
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
    btn->image().setPicture(Assets::get<Picture>("theme/" + card + "-" + quality));
    peek->setPicture(Assets::get<Picture>("peeks/" + face.peek));
    wren->setActive(face.hasWren);
    subject->object().setActive(face.subject);
    subject->setPicture(face.subject);
    deed->object().setActive(face.deed);
    deed->setPicture(face.deed);
    subject->rect().setSize(face.hasWren ? Vec2{112.0f, 112.0f} : Vec2{148.0f, 148.0f});
    subject->rect().setAnchoredPosition(face.hasWren ? Vec2{44.0f, -8.0f} : Vec2{-36.0f, -12.0f});
    slot->setPicture(Assets::get<Picture>("theme/slot-" + quality));
    icon->setPicture(face.icon);
    showGain(face.gain);
    showNote(face);
    showUse(face);
    placeEffect(face);
    txtName->setText(face.name);
    txtEffect->setText(face.effect);
    txtQuality->setText(face.rank);
    TextStyle rankStyle = txtQuality->style();
    rankStyle.outlineColor = Theme::color("deep" + quality).value_or(rankStyle.outlineColor);
    txtQuality->setStyle(rankStyle);
    newImage->setActive(face.isNew);
    showStars(face.level, face.had);
    for (std::size_t i = 0; i < damageLayout.size(); ++i) {
        const bool isShown = i < face.elements.size();
        damageLayout[i]->object().parent()->setActive(isShown);
        if (isShown)
            damageLayout[i]->setPicture(AssetMng::LoadIcon(std::to_string(face.elements[i]), icons::damage));
    }
    showRelated(face);
}

void SkillDisplayItemBase::showRelated(const Face& face) {
    const std::vector<Related> related = tellsFuture(face) ? std::vector<Related>() : face.related;
    refTitle->object().setActive(!related.empty());
    refTitle->setText(LocalLanguage::GetTips(face.isHelped ? tips::goesWith : tips::helps));
    refName->setText(related.size() == 1 ? skillLooks::skill(related.front().skill).name : "");
    for (std::size_t i = 0; i < refSkillImage.size(); ++i) {
        const bool isShown = i < related.size();
        refSkillImage[i]->object().setActive(isShown);
        if (!isShown) continue;
        refSkillImage[i]->setPicture(AssetMng::LoadSkillIcon(related[i].skill));
        refFlagImage[i]->setPicture(
            Assets::get<Picture>(related[i].isLastStep ? "icons/great-star" : "icons/star"));
    }
}

void SkillDisplayItemBase::showGain(const cardGains::Gain& gain) {
    const skillLooks::Change& change = gain.change;
    txtWhat->setText(change.what);
    txtNow->object().setActive(!change.now.empty());
    txtNow->setText(change.now);
    arrow->setActive(!change.now.empty());
    txtNext->setText(change.next);
    growth->object().setActive(gain.had >= 0.0f);
    growth->setValue(gain.had);
}

// On a tall card it fills what the number leaves above and the notes below. A wide one has its picture there.
void SkillDisplayItemBase::placeEffect(const Face& face) {
    constexpr float alone = 38.0f, belowNumber = -48.0f, belowBar = -62.0f;
    constexpr float aboveNote = -137.0f, aboveStars = -196.0f, aboveRank = -238.0f;
    if (card != tallCard) return;
    const float top = face.gain.change.next.empty() ? alone : face.gain.had < 0.0f ? belowNumber : belowBar;
    const float foot = noteGround->isSelfActive() ? aboveNote : face.level > 0 ? aboveStars : aboveRank;
    txtEffect->rect().setHeight(top - foot);
    txtEffect->rect().setAnchoredPosition({0.0f, (top + foot) / 2.0f});
}

bool SkillDisplayItemBase::tellsFuture(const Face& face) const {
    return card == tallCard && !face.future.empty();
}

// What belongs together is worth more than a word about the element.
void SkillDisplayItemBase::showNote(const Face& face) {
    const int less =
        face.elements.empty() || !face.hurts ? 0 : skillLooks::resistanceHere(face.elements.front());
    const bool isShown = tellsFuture(face) || (less != 0 && face.related.empty());
    noteGround->setActive(isShown || !face.related.empty());
    note->object().setActive(isShown);
    if (Object* const nearer = noteGround->child("nearer"))
        nearer->setActive(tellsFuture(face) && face.isNearer);
    if (!isShown) return;
    if (tellsFuture(face)) return note->setText(face.future);
    const std::string words = LocalLanguage::GetTipsFormat(
        tips::resistances, localNumbers::percent((less > 0 ? "-" : "+") + std::to_string(std::abs(less))));
    note->setText(Util::GetRichText(words, less > 0 ? colours::bad : colours::good));
}

// All numbers count the damage to a usual crowd: this says where there is more. On a tall card.
void SkillDisplayItemBase::showUse(const Face& face) {
    Object* const sign = object().child("use");
    if (!sign) return;
    sign->setActive(face.use > 0);
    if (face.use == 0) return;
    sign->find<Image>()->setColor(*Theme::color(face.isMissing ? "honey" : "paperLine"));
    sign->child("words")->find<Text>()->setText(LocalLanguage::GetTips(tips::goodFor(face.use)));
}

// Up to five; a skill that has evolved has a great one instead.
void SkillDisplayItemBase::showStars(int level, int had) {
    const int most = static_cast<int>(starImage.size());
    starLayout->setActive(level > 0);
    for (int i = 0; i < most; ++i) {
        Image& star = *starImage[i];
        star.object().setActive(i == 0 || level <= most);
        star.setPicture(Assets::get<Picture>(level > most ? "icons/great-star"
                                             : i < level  ? "icons/star"
                                                          : "icons/star-empty"));
        star.rect().setSize(level > most || (i >= had && i < level) ? newStar : plainStar);
    }
}
