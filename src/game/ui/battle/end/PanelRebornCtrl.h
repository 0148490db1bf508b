#pragma once
#include "engine/object/Object.h"

class AdviceList;
class Button;
class Text;

// Kettle has fallen: the battle goes on for bookmarks, the first time for an advert, too, or it is lost. The
// battle gets one answer, whatever comes late.
class PanelRebornCtrl : public Component {
public:
    FIELDS(btnAds, btnNormal, btnBuy, btnBack, itemText, desText, iapItemCountText, iapPrice, bottom, pay,
           help)

private:
    void onStarted() override;
    void showHelp();
    void Refresh();
    void offerPack(int missing);
    void useItems();
    void giveUp();
    void watchAdvert();
    Routine goOnWithPack();
    void answer(const Event<>& event);

    Button* btnAds = nullptr;
    Button* btnNormal = nullptr;
    Button* btnBuy = nullptr;
    Button* btnBack = nullptr;
    Text* itemText = nullptr;  // needed and owned
    Text* desText = nullptr;
    Text* iapItemCountText = nullptr;
    Text* iapPrice = nullptr;
    Object* bottom = nullptr;  // with the offer
    Object* pay = nullptr;     // says that a lost battle pays, too
    AdviceList* help = nullptr;

    int needed = 1;
    int offered = 0;  // the pack's row of IapTable
    bool hasAnswered = false;
};
