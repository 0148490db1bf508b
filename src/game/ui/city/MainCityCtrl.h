#pragma once
#include <array>
#include <string_view>

#include "engine/object/Object.h"

class Button;

// The city, where every day of the game begins and every battle ends. It switches between its pages.
class MainCityCtrl : public Component {
public:
    FIELDS(btnPerform, btnMainCity, btnCombat, btnRole, btnStore)

    enum Page { Buildings, City, Map, Role, Store, pageCount };
    // False when it is open already.
    bool ShowPanel(int index);
    bool isOnMap() const { return showingIndex == Map; }
    // The other pages are shops and workshops, where nobody wants to be called away.
    bool isOutOfDoors() const { return isOnMap() || showingIndex == City; }

private:
    // A tab of the bottom menu, with what it leads to.
    struct Tab {
        Button* button;
        std::string_view panel;
    };

    void onCreated() override;
    void onStarted() override;
    void listenToEvents();
    void openFirstPage();
    void choose(Page page);
    Routine bringIn(int index);
    void hideOthers();
    void markTab(int index, bool isOpen);

    std::array<Tab, pageCount> tabs{};
    std::array<Ref<Object>, pageCount> panels{};
    int showingIndex = -1;

    Button* btnPerform = nullptr;
    Button* btnMainCity = nullptr;
    Button* btnCombat = nullptr;
    Button* btnRole = nullptr;
    Button* btnStore = nullptr;
};
