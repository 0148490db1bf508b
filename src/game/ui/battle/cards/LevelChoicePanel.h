/*
 * Declares the page for a new level, which adds the claim of all three cards to the common choice
 * page. A subclass supplies the title's text, the rules and names of the claim, and calls SkillAdd
 * when a card is chosen.
 */
#pragma once
#include "game/ui/battle/cards/ChoicePanel.h"

// A new level: three cards, one to keep, or all three for diamonds or an advert.
class LevelChoicePanel : public ChoicePanel {
public:
    FIELDS_AFTER(ChoicePanel, title, btnClaimAllDiam, btnClaimAllAd)

protected:
    using ChoicePanel::ChoicePanel;

    void onCreated() override;
    void SkillAdd(int skill);

    // Asked at each redraw of the buttons. An override should keep the base's answer in it, which
    // demands different cards.
    virtual bool canClaimAll() const;
    virtual bool canClaimByAdvert() const = 0;
    // Called once for each claim that goes through, after the page is decided and before the cards
    // are learned.
    virtual void countClaim(bool byAdvert) = 0;
    virtual int claimSource() const = 0;  // of the payment
    virtual std::string_view claimAdvert() const = 0;

    Text* title = nullptr;

private:
    std::vector<int> draw() override;
    void showSkills() override;
    bool isHidden(std::size_t card) const override;
    std::size_t hintedCard() const override;
    void RefreshBtnShow() override;
    void giveTimeToLook() override;
    void refreshed() override;
    bool hasNext() const override;

    void OnClaimAllDiam();
    void payForAll();
    void OnClaimAllAd();
    void DoClaimAll(bool byAdvert);
    void take(const std::vector<int>& skills);

    Button* btnClaimAllDiam = nullptr;
    Button* btnClaimAllAd = nullptr;
};
