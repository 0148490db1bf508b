#pragma once
#include "engine/object/Component.h"

class Image;
class RedDotReceiver;
class Text;
struct Picture;
struct StageTable;

// A stage on the map. A tap shows what waits there.
class BtnLevelCtrl : public Component {
public:
    FIELDS(tmpText, newText, boss, chest, newSprite, normalSprite, lockedSprite)
    // isHint: nobody has looked at it yet. isNew: the next one to play.
    void Init(int stage, bool lockFlag, bool isHint, bool isNew);
    static void show(const StageTable& stage);  // what waits there

private:
    void onStarted() override;
    void open();
    void tellWhatIsFirst() const;

    int m_Stage = 0;
    bool isLock = false;
    Text* tmpText = nullptr;  // on its plate
    Text* newText = nullptr;  // in its bubble
    Image* boss = nullptr;
    RedDotReceiver* chest = nullptr;  // a lost battle has earned one
    const Picture* newSprite = nullptr;
    const Picture* normalSprite = nullptr;
    const Picture* lockedSprite = nullptr;
};
