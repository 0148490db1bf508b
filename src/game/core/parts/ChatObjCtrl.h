#pragma once
#include <optional>
#include <string>

#include "engine/object/Object.h"
#include "engine/object/OwnedCall.h"
#include "game/core/parts/Urgency.h"

class Image;
class Text;

// What somebody says.
struct ChatContent {
    LifeRef<Object> speaker;
    std::string content;
    Vec2 offset{};  // from the speaker to the bubble's tip
    bool faceLeft = true;
    float lifeTime = 3.0f;
    Urgency urgency = Urgency::Usual;
    bool isUI = false;     // the speaker is a control and not a creature
    bool isAside = false;  // nobody misses it: it ends rather than cover whom the player watches
    OwnedCall<> cb = {};   // when it is gone
};

// A speech bubble. It stays with its speaker, and calls back when it is gone.
class ChatObjCtrl : public Component {
public:
    FIELDS(bg, text)
    void Init(ChatContent what);

private:
    void onLateFrame(float seconds) override;
    void turn(bool toLeft);
    std::optional<Rect> watchedListener() const;
    bool coversListener() const;
    bool isSpeakerSeen() const;
    Routine speak();

    Image* bg = nullptr;
    Text* text = nullptr;
    ChatContent said;
};
