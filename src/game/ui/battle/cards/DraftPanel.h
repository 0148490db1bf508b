#pragma once
#include "game/ui/battle/cards/ChoicePanel.h"

// An errand begins with cards instead of levels: two of four, several times in a row. Two good ones are
// marked already.
class DraftPanel : public ChoicePanel {
public:
    FIELDS_AFTER(ChoicePanel, btnConfrim, btnKeepAll, allPicked, pickCount)
    void init(int times, bool keepsMarked);  // at once and unseen, if those that are marked will do

protected:
    using ChoicePanel::ChoicePanel;

    void onCreated() override;
    void onStarted() override;

    int drafts = 0;
    bool keepsMarked = false;  // on all that follow, too

private:
    std::vector<int> draw() override;
    void showSkills() override;
    bool isHidden(std::size_t card) const override;
    std::size_t hintedCard() const override;
    void RefreshBtnShow() override;
    void giveTimeToLook() override;

    void pick(SkillDisplayItemBase& card);  // the one that was picked first makes room
    void unpick(SkillDisplayItemBase& card);
    bool isLast() const { return draftsDone + 1 >= drafts; }
    bool isPicked() const;  // as many as have to be
    void pickAdvised();
    void confirm();
    void keepPicked();
    void keepMarked();

    std::vector<SkillDisplayItemBase*> picked;  // in this order
    int draftsDone = 0;
    Button* btnConfrim = nullptr;
    Button* btnKeepAll = nullptr;
    Text* allPicked = nullptr;  // what that gives
    Text* pickCount = nullptr;  // "2/5"
};
