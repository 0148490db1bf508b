#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Component.h"
#include "game/ui/battle/cards/Deck.h"

class Button;
class SkillDisplayItemBase;
class Template;
class Text;

// Cards to learn from. Play stands until some are taken, but time goes on. Other cards cost diamonds or an
// advert, and are not sold where they would bring nothing.
class ChoicePanel : public Component {
public:
    FIELDS(attrText, skillItems, ownedSkills, ownedSkill, btnRefreshDiam, btnRefreshAd, txtDiamCount)

protected:
    ChoicePanel(const Deck& deck, std::string_view name) : deck(deck), panelName(name) {}

    void onCreated() override;
    void onStarted() override;
    void onDestroyed() override;

    virtual void deal();
    void RefreshSkills();
    bool decide();  // false when that was done before: only once, however fast somebody taps
    static bool isOffered(int price);
    static void showPrice(Button& button, int price);

    virtual std::vector<int> draw() = 0;
    virtual void showSkills() = 0;  // on the cards
    virtual bool isHidden(std::size_t card) const = 0;
    virtual std::size_t hintedCard() const = 0;
    virtual void RefreshBtnShow();
    virtual void giveTimeToLook();                  // at buttons that may lie where another one was
    virtual void refreshed() {}                     // for diamonds or an advert
    virtual bool hasNext() const { return false; }  // to deal onto the same page
    virtual void goOn() {}                          // to what it leads to

    const Deck& deck;
    std::vector<SkillDisplayItemBase*> skillItems;
    std::vector<int> m_SkillList;  // on the cards
    Text* txtDiamCount = nullptr;
    bool isDecided = false;

private:
    std::string resistancesOfCards() const;
    Routine showCards();
    void CheckHand();
    bool hasOthers() const;  // than those on the cards
    int refreshPrice() const { return 40 + 10 * curRefreshCount; }
    void OnRefresh();
    void payForOthers();
    void OnRefreshAd();
    void DoRefresh();
    Routine leave();
    void dealAgain();

    std::string_view panelName;
    Text* attrText = nullptr;
    Object* ownedSkills = nullptr;
    const Template* ownedSkill = nullptr;
    Button* btnRefreshDiam = nullptr;
    Button* btnRefreshAd = nullptr;
    int curRefreshCount = 0;
    RoutineTicket arrival;  // of the cards
};
