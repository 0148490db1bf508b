#pragma once
#include <functional>

#include "engine/object/Component.h"

struct GuideTable;

// False while only a note stands in its place, or nothing at all.
bool isPanelReady(std::string_view panel);

// Panels that any room may open, although their controllers stand in a room above it: those derive from
// these.

class ItemBuyPanel : public Component {  // panels::buyItem
public:
    virtual void init(int itemId, int itemCount, int price, std::function<void()> cb) = 0;
};

class EquipBuyPanel : public Component {  // panels::equipPreview
public:
    virtual void init2(int equipId, int quality) = 0;
    virtual void SetPrice(int diamPrice, std::function<void()> cb) = 0;
};

class PiggyBankFillsPanel : public Component {  // panels::piggyBankFills
public:
    // So many of its diamonds have just come; `closeCB` follows when it closes.
    virtual void init(int added, std::function<void()> closeCB) = 0;
};

class PetTrialPanel : public Component {  // panels::petTrial; answers with GameCtrl's TryPet or NoTryPet
public:
    virtual void Init(int petId) = 0;
};

class GuideTipPanel : public Component {  // panels::guideTip
public:
    virtual void Init(int type, int id, std::function<void()> cb) = 0;
};

class GuideInsidePanel : public Component {  // panels::guideInside
public:
    virtual void Init(const GuideTable& guide, std::function<void()> cb, bool isInside) = 0;
};

class GemInfoPanel : public Component {  // panels::gemInfo
public:
    virtual void init(int gem, int socket) = 0;  // one that the player has
    virtual void initDetail(int entry, int quality, int part) = 0;
};

class PetInfoPanel : public Component {  // panels::pet
public:
    virtual void Init(int pet) = 0;
};

class TowerInfoPanel : public Component {  // panels::tower
public:
    virtual void Init(int towerType, int user) = 0;  // of another player
};
