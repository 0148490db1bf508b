/*
 * A notice given to InitContent is shown alone; without one the panel fetches the list itself when
 * it starts, so an empty vector means that nothing was handed over.
 */
#pragma once
#include <vector>

#include "engine/object/Object.h"
#include "game/net/replies.h"

class Button;
class Template;

// What the server has to say to everybody.
class PanelNoticeCtrl : public Component {
public:
    FIELDS(btnBack, content, notice)
    void InitContent(const NoticeItemData& notice);

private:
    void onCreated() override;
    void onStarted() override;
    void onDestroyed() override;

    Button* btnBack = nullptr;
    Object* content = nullptr;
    const Template* notice = nullptr;
    std::vector<NoticeItemData> notices;
};
