#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/MonoSingleton.h"

struct GuidingTable;

// Leads newcomers through the city. A guide is a row of steps, and each step is one control to touch. Guides
// come by themselves, one after the other: those of the road as stages are won, others with Wren's level.
// What the player has done already is left out.
//
// Nobody is ever stuck: a step waits only for what the player can reach, he can send the guide away, and one
// whose control does not come goes by itself.
class GuideMng : public MonoSingleton<GuideMng> {
public:
    // A step or the news of something new holds the screen: the city's pop-ups wait.
    static inline PlayerValue<bool> IsGuiding;

    bool CheckGuide(bool isByRoleLV);  // begins the next guide of that kind if it is due
    void StartGuide(int guideId);
    void FinishStep(int toSeq = 0);    // 0: the next one follows
    void FinishGuide(int guideId);     // the next guide follows if it is due
    std::string CurrentGuide() const;  // the step as "guide|step", for panels that take part

    // What has been touched shows something first, such as a parcel that opens. The guide goes on once the
    // next control can be touched, or when a panel says FinishStep.
    void waitForNext();
    // The guide counts as done, and no other one comes before the player enters the city again.
    void stepAside();

    bool CheckUnlock();  // tells of the first new thing that the player has not heard of
    // A page that explains something, row gIdx of GuideTable.
    void ShowGuideInsideSpec(int gIdx, OwnedCall<> cb, bool isInside);

private:
    void onInstance() override;
    void explainCardPet();
    void StartStep();
    const GuidingTable* row(int seq) const;
    Routine lead(std::string control);
    Routine followUp();
    void remember(int guideId) const;
    bool tellOf(int kind, int id);

    static inline PlayerValue<int> m_GuideId, m_GuideSeq;
    static inline PlayerValue<bool> m_isByRoleLv;
    RoutineTicket leading;
    Ref<Object> scene;    // guides end with it
    Ref<Object> quietIn;  // the scene in which the player has sent one away
};
