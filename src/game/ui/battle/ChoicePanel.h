#pragma once
#include <array>
#include <string_view>
#include <vector>

#include "game/battle/BaseGameCtrl.h"

class Button;
class SkillDisplayItemBase;
class Template;
class Text;

// Three cards, one to keep. Play stands until one is taken, but time goes on. Other cards, and all three at
// once, cost diamonds or an advert. Neither is sold where it would bring nothing.
class ChoicePanel : public Component {
public:
    FIELDS(title, attrText, skillItems, ownedSkills, ownedSkill, btnRefreshDiam, btnClaimAllDiam,
           btnRefreshAd, btnClaimAllAd, txtDiamCount)

protected:
    struct Kind {
        std::string_view panel, firstHint;            // a key: whether the hand has pointed at a card once
        int refreshSource, claimSource;               // of the payment
        std::string_view refreshAdvert, claimAdvert;  // how the advert's reward is called
    };
    explicit ChoicePanel(const Kind& kind) : kind(kind) {}

    virtual std::vector<int> draw() = 0;
    virtual std::vector<int> open() const = 0;  // all that may be drawn
    virtual void DoAddSkill(int skill) = 0;
    virtual bool canClaimAll() const;
    virtual bool canClaimByAdvert() const = 0;
    virtual void countClaim(bool byAdvert) = 0;
    virtual int freeRefreshes() const { return 0; }
    virtual void countRefresh() {}
    void SkillAdd(int skill);

    void onCreated() override;
    void onStarted() override;

    Text* title = nullptr;
    Object* ownedSkills = nullptr;
    const Template* ownedSkill = nullptr;
    std::vector<int> m_SkillList;  // on the cards

private:
    void onDestroyed() override { BaseGameCtrl::choiceClosed(); }

    Routine showCards();
    bool isRepeated(std::size_t card) const;
    void centreCards() const;  // those that are shown
    void CheckHand();
    bool hasOthers() const;  // than those on the cards
    void RefreshSkills();
    void RefreshBtnShow();
    void showPrice(Button& button, int price);
    int refreshPrice() const { return 40 + 10 * curRefreshCount; }

    void OnRefresh();
    void OnRefreshAd();
    void DoRefresh();
    void OnClaimAllDiam();
    void OnClaimAllAd();
    void DoClaimAll(bool byAdvert);
    bool decide();
    Routine leave();

    const Kind& kind;
    Text* attrText = nullptr;
    std::array<SkillDisplayItemBase*, 3> skillItems{};
    Button* btnRefreshDiam = nullptr;
    Button* btnClaimAllDiam = nullptr;
    Button* btnRefreshAd = nullptr;
    Button* btnClaimAllAd = nullptr;
    Text* txtDiamCount = nullptr;
    int curRefreshCount = 0;
    bool hadFreeRefresh = false;  // then none can be bought any more
    bool isDecided = false;
};
