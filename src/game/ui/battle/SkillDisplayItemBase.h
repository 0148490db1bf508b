#pragma once
#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/object/Component.h"
#include "game/ui/battle/cardGains.h"

class Button;
class Image;
class Slider;
class Text;
class UiRect;
struct Picture;

// A card with something to learn, on the panels of a battle. Heirs know what it says.
class SkillDisplayItemBase : public Component {
public:
    FIELDS(btn, peek, wren, subject, deed, icon, slot, txtName, txtWhat, txtNow, arrow, txtNext, growth,
           txtEffect, noteGround, note, txtQuality, starLayout, starImage, newImage, damageLayout, refTitle,
           refName, refSkillImage, refFlagImage, pitchOn, card)

    // On a scroll it can't be chosen, and on a challenge panel that is up to the panel.
    virtual void init(int skillId, bool isScroll, bool isChallenge) = 0;
    void ShowLightEffect();
    Button& button() const { return *btn; }
    UiRect& foot() const;  // seldom has words: a hand may lie there
    void onPick(std::function<void()> call) { whenPicked = std::move(call); }  // on a challenge panel
    void mark(bool isPicked);
    bool isChosen() const { return wasTapped; }
    int skill() const { return m_SkillId; }

protected:
    struct Related {
        int skill;
        bool isLastStep;  // it evolves as soon as both are there
    };
    struct Face {
        std::string name{}, effect{};
        std::string peek{};                // what it does, in a picture
        bool hasWren = false;              // she stands on its left
        const Picture* subject = nullptr;  // what has more looks than there are pictures: a tower, tea
        const Picture* deed = nullptr;     // what a tower learns
        cardGains::Gain gain{};
        const Picture* icon = nullptr;
        int quality = 1;     // of its rim
        std::string rank{};  // below
        int level = 0;       // stars; 0: none
        int had = 0;         // of them, so far
        bool isNew = false;
        std::vector<int> elements{};
        int use = 0;             // what it is good for, see SkillTable::GoodFor ...
        bool isMissing = false;  // ... as nothing else is that she has
        bool hurts = true;       // more than before: then it matters what this land resists
        std::vector<Related> related{};
        bool isHelped = false;  // by them; else it helps them
        std::string future{};   // what becomes of it, where there is room for words
        bool isNearer = false;  // with this card half of what that asks for is there
    };
    void setUp(int skill, bool onScroll, bool onChallenge);
    void show(const Face& face);
    virtual void tellChosen() = 0;

    int m_SkillId = 0;
    bool m_IsScroll = false, m_isChallenge = false;
    bool wasTapped = false;

private:
    void onCreated() override;
    void onClick();
    void showGain(const cardGains::Gain& gain);
    void showNote(const Face& face);
    void showUse(const Face& face);
    void showRelated(const Face& face);
    bool tellsFuture(const Face& face) const;
    void placeEffect(const Face& face);
    void showStars(int level, int had);

    std::function<void()> whenPicked;
    std::string card = "card";  // the pictures of its paper, one for each quality
    Button* btn = nullptr;
    Image* peek = nullptr;
    Object* wren = nullptr;  // in the coat that she wears
    Image* subject = nullptr;
    Image* deed = nullptr;
    Image* icon = nullptr;
    Image* slot = nullptr;  // around it
    Text* txtName = nullptr;
    Text* txtWhat = nullptr;  // what changes ...
    Text* txtNow = nullptr;
    Object* arrow = nullptr;
    Text* txtNext = nullptr;   // ... and to what
    Slider* growth = nullptr;  // what there is, of what there will be
    Text* txtEffect = nullptr;
    Object* noteGround = nullptr;
    Text* note = nullptr;  // how its element gets on with what is here
    Text* txtQuality = nullptr;
    Object* starLayout = nullptr;
    std::array<Image*, 5> starImage{};
    Object* newImage = nullptr;
    std::vector<Image*> damageLayout;
    Text* refTitle = nullptr;  // before the skills that it brings on
    Text* refName = nullptr;   // of the only one
    std::array<Image*, 4> refSkillImage{}, refFlagImage{};
    Object* pitchOn = nullptr;
};
