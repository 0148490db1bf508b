#pragma once
#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/object/Component.h"
#include "game/ui/battle/CardRecipe.h"

class Button;
class Image;
class Text;
class UiRect;
struct Picture;

// A card with something to learn, on the panels of a battle. Heirs know what it says.
class SkillDisplayItemBase : public Component {
public:
    FIELDS(btn, peek, wren, subject, deed, icon, slot, band, use, txtName, txtEffect, txtTower, starLayout,
           starImage, newImage, damageLayout, felt, recipe, golden, gilt, omen, pitchOn, isTall)

    // On a scroll it can't be chosen, and on a challenge panel that is up to the panel.
    virtual void init(int skillId, bool isScroll, bool isChallenge) = 0;
    void ShowLightEffect();
    Button& button() const { return *btn; }
    UiRect& foot() const;  // without words: a hand may lie there
    void onPick(std::function<void()> call) {
        whenPicked = std::move(call);
    }  // where it is not chosen at once
    void mark(bool isPicked);
    bool isChosen() const { return wasTapped; }
    int skill() const { return m_SkillId; }

protected:
    struct Face {
        std::string name{}, effect{};
        std::string peek{};                // what it does, in a picture
        bool hasWren = false;              // she stands on its left
        const Picture* subject = nullptr;  // what has more looks than there are pictures: a tower, tea
        const Picture* deed = nullptr;     // what a tower learns
        const Picture* icon = nullptr;
        int quality = 1;       // of its rim
        std::string tower{};   // that learns it
        int level = 0;         // stars; 0: none
        int had = 0;           // of them, so far
        bool isNew = false;    // in this battle
        bool wasHeld = false;  // in any other
        std::vector<int> elements{};
        int use = 0;             // what it is good for, see SkillTable::GoodFor ...
        bool isMissing = false;  // ... as nothing else is that she has
        bool hurts = true;       // more than before: then it matters what this land resists
        CardRecipe::Recipe recipe{};
    };
    void setUp(int skill, bool onScroll, bool onChallenge);
    void show(const Face& face);
    virtual void tellChosen() = 0;

    int m_SkillId = 0;
    bool m_IsScroll = false, m_isChallenge = false;
    bool wasTapped = false;

private:
    void onCreated() override;
    void onEnabled() override;
    void onClick();
    void showElements(const Face& face);
    void showUse(const Face& face);
    void showNews(const Face& face);
    void placeWords(const Face& face);
    void showStars(int level, int had);

    std::function<void()> whenPicked;
    bool isTall = false;  // what is left out makes room for its sentence
    Button* btn = nullptr;
    Image* peek = nullptr;
    Object* wren = nullptr;  // in the coat that she wears
    Image* subject = nullptr;
    Image* deed = nullptr;
    Image* icon = nullptr;
    Image* slot = nullptr;  // around it
    Image* band = nullptr;  // below its name
    Image* use = nullptr;   // where one chooses
    Text* txtName = nullptr;
    Text* txtEffect = nullptr;
    Text* txtTower = nullptr;
    Object* starLayout = nullptr;
    std::array<Image*, 5> starImage{};
    Object* newImage = nullptr;
    std::vector<Image*> damageLayout;
    Image* felt = nullptr;  // how its element gets on with what is here
    CardRecipe* recipe = nullptr;
    Object* golden = nullptr;  // around a new form
    Object* gilt = nullptr;    // on its paper
    Object* omen = nullptr;    // says so, or that it comes next
    Object* pitchOn = nullptr;
};
