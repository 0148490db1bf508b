#pragma once
#include <functional>
#include <string>

#include "engine/object/Component.h"

// A chest with a reward. Its owner decides when it may be opened and what that means.
class NormalBoxCtrl : public Component {
public:
    FIELDS(lightEffect, touchEffect)
    OPERATIONS(AnimationFinish)  // its animation calls it

    enum State { Locked, Claimable, Opening, Claimed };
    // cb: it has been claimed. clickCB: it begins to open. showRewardCb: its reward is seen.
    void init(int state, std::string itemString, std::function<void()> cb = {},
              std::function<void()> clickCB = {}, std::function<void()> showRewardCb = {});
    // Its place among the chests of a stage. Their panel lists what is in a locked one; others say it
    // themselves.
    void SetMainBox(int index) { m_MainBoxIdx = index; }

private:
    void onStarted() override;
    void onDisabled() override;
    void touch();
    void tellContents() const;
    void AnimationFinish();
    void show(State state);

    State m_State = Locked;
    std::string m_ItemString;
    std::function<void()> m_Cb, m_clickCb, m_showRewardCb;
    bool canClick = true;  // no other chest is being opened
    int m_MainBoxIdx = -1;
    Object* lightEffect = nullptr;
    Object* touchEffect = nullptr;
};
