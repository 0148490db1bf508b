#pragma once
#include <string>
#include <string_view>

#include "engine/object/Component.h"
#include "game/core/names/boards.h"
#include "game/net/replies.h"

class Button;
class Image;
class Text;

// The chest of a place in a ranking. A tap shows what it brings.
class RankingBoxCtrl : public Component {
public:
    void Init(std::string_view reward);  // empty: there is none

private:
    void onCreated() override;

    std::string rewards;
};

// A line of a ranking, or one of the three who lead it. A tap shows who that is.
class RankingItemCtrl : public Component {
public:
    FIELDS(rank, head, player, value, box)
    void Init(const LeaderBoardData& line, boards::Board board);

private:
    void onCreated() override;

    int uid = 0;           // 0: nobody real
    Text* rank = nullptr;  // none: a medal says it
    Image* head = nullptr;
    Text* player = nullptr;
    Text* value = nullptr;
    RankingBoxCtrl* box = nullptr;
};
