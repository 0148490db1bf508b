#pragma once
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/configdb/PlayerValue.h"
#include "game/core/MonoSingleton.h"

struct GuidingTable;

// Helps newcomers in the city. A guide is a row of steps, and each step is one control to touch. They become
// due one after the other: those of the road as stages are won, others with Wren's level. Some come by
// themselves, one between two battles at most; the others wait on the page that they are about. What the
// player has done already is left out.
//
// Nobody is ever stuck: a step waits only for what the player can reach, he can send the guide away, and one
// whose control does not come goes by itself.
class GuideMng : public MonoSingleton<GuideMng> {
public:
    // A step or the news of something new holds the screen: the city's pop-ups wait.
    static inline PlayerValue<bool> IsGuiding;

    bool CheckGuide(bool isByRoleLV);  // begins the next one of that kind that comes by itself, if it is due
    void StartGuide(int guideId);
    void openWhatIsNew(int guideId);  // goes through the doors by itself: the player has asked to be shown
    void FinishStep(int toSeq = 0);   // 0: the next one follows
    void FinishGuide(int guideId);    // done for good; none follows before the next scene
    void stepAside() { FinishGuide(m_GuideId); }
    static bool isWanted(int guide);   // it can lead, and shows what the player has not done yet
    std::string CurrentGuide() const;  // the step as "guide|step", for panels that take part
    static bool pointsAt(std::string_view control);  // named as in GuidingTable

    // What has been touched shows something first, such as a parcel that opens. The guide goes on once the
    // next control can be touched, or when a panel says FinishStep.
    void waitForNext();

    bool CheckUnlock();  // tells of the first new thing that the player has not heard of
    // A page that explains something, row gIdx of GuideTable.
    void ShowGuideInsideSpec(int gIdx, OwnedCall<bool> cb, bool isInside);

private:
    void onInstance() override;
    void explainCardPet();
    bool begin(bool isByRoleLV, bool (*fits)(const GuidingTable& start));
    void StartStep();
    const GuidingTable* row(int seq) const;
    Routine lead(std::string control, bool isForced);
    void giveUp(const std::string& control, bool isForced);
    Routine followUp();
    bool tellOf(int kind, int id);

    static inline PlayerValue<int> m_GuideId, m_GuideSeq;
    RoutineTicket leading;
    bool opensDoors = false;  // until there is something to read
    Ref<Object> scene;        // guides end with it
    Ref<Object> quietIn;      // the scene in which there was one
};
