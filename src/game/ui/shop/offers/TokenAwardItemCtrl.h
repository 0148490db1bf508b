#pragma once
#include <vector>

#include "engine/object/Component.h"
#include "game/rules/offers/passes.h"

class AwardItemView;
class CanvasGroup;
class Image;
class Text;

// One step of a pass: what it needs, and its three rewards side by side. A tap takes what is ready.
class TokenAwardItemCtrl : public Component {
public:
    FIELDS(badge, txtNeeds, walked, limit, awards, group)
    void InitTokenItem(passes::Way way, const passes::Step& step, int reached, bool isNext);
    AwardItemView& award(passes::Tier tier) const { return *awards[tier]; }

private:
    void showAward(passes::Way way, passes::Tier tier, const passes::Step& step, bool isReached) const;

    Image* badge = nullptr;
    Text* txtNeeds = nullptr;
    Object* walked = nullptr;  // the way beside it
    Object* limit = nullptr;   // above the first step that is still to come
    std::vector<AwardItemView*> awards;
    CanvasGroup* group = nullptr;
};
