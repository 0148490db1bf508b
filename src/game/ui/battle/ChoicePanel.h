#pragma once
#include <string_view>
#include <vector>

#include "engine/object/Component.h"
#include "game/battle/Choices.h"

class Button;
class SkillDisplayItemBase;
class Template;
class Text;

// Three cards, one to keep. Play stands until one is taken, but time goes on. Other cards, and all three at
// once, cost diamonds or an advert. Neither is sold where it would bring nothing.
// On errands there are four and two may be kept, several times in a row: ChoicePanel_draft.cpp.
class ChoicePanel : public Component {
public:
    FIELDS(title, attrText, skillItems, ownedSkills, ownedSkill, btnRefreshDiam, btnClaimAllDiam,
           btnRefreshAd, btnClaimAllAd, txtDiamCount, btnConfrim, btnKeepAll, pickCount)

    void draft(int times, bool keepsMarked);  // at once and unseen, if those that are marked will do

protected:
    struct Kind {
        std::string_view panel, draftPanel;
        std::string_view firstHint;                   // a key: whether the hand has pointed at a card once
        int refreshSource, claimSource;               // of the payment
        std::string_view refreshAdvert, claimAdvert;  // how the advert's reward is called
        bool isForTowers = false;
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
    virtual void showOwned() {}                                   // what is there already
    virtual void drafted(int /*times*/, bool /*keepsMarked*/) {}  // after the last one
    bool isDraft() const { return drafts > 0; }
    int cardCount() const { return static_cast<int>(skillItems.size()); }
    void SkillAdd(int skill);

    void onCreated() override;
    void onStarted() override;

    Text* title = nullptr;
    Object* ownedSkills = nullptr;
    const Template* ownedSkill = nullptr;
    std::vector<int> m_SkillList;  // on the cards

private:
    void onDestroyed() override { Choices::choiceClosed(); }

    void deal();
    Routine showCards();
    bool isRepeated(std::size_t card) const;
    bool isLeftOut(std::size_t card) const;
    bool isHidden(std::size_t card) const { return isDraft() ? isLeftOut(card) : isRepeated(card); }
    void centreCards() const;  // those that are shown
    void CheckHand();
    bool hasOthers() const;  // than those on the cards
    void RefreshSkills();
    std::vector<int> keptOffer() const;
    void RefreshBtnShow();
    void showPrice(Button& button, int price);
    int refreshPrice() const { return 40 + 10 * curRefreshCount; }

    void OnRefresh();
    void payForOthers();
    void OnRefreshAd();
    void DoRefresh();
    void OnClaimAllDiam();
    void payForAll();
    void OnClaimAllAd();
    void DoClaimAll(bool byAdvert);
    void take(const std::vector<int>& skills);
    bool decide();
    void pickAdvised();
    void confirm();
    void keepPicked();
    void keepMarked();
    bool isPicked() const;  // as many of a draft as have to be
    Routine leave();

    const Kind& kind;
    Text* attrText = nullptr;
    std::vector<SkillDisplayItemBase*> skillItems;
    Button* btnRefreshDiam = nullptr;
    Button* btnClaimAllDiam = nullptr;
    Button* btnRefreshAd = nullptr;
    Button* btnClaimAllAd = nullptr;
    Text* txtDiamCount = nullptr;
    int curRefreshCount = 0;
    bool hadFreeRefresh = false;  // then none can be bought any more
    bool isDecided = false;

    int drafts = 0, draftsDone = 0;
    bool keepsMarked = false;  // on all that follow, too
    Button* btnConfrim = nullptr;
    Button* btnKeepAll = nullptr;
    Text* pickCount = nullptr;  // "2/5"
};
