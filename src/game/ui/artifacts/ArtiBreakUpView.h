#pragma once
#include <functional>
#include <set>
#include <vector>

#include "engine/object/Component.h"

class Button;
class RewardRow;
class Text;
struct SaveArtiTable;

// The player chooses artifacts that are broken up, and sees what they bring.
class ArtiBreakUpView : public Component {
public:
    FIELDS(hint, gains, btnAllSelect, btnConfimDec, btnCancelDe)
    using List = std::vector<const SaveArtiTable*>;

    // bag: all that can be chosen. changed: others are chosen now, or it is over.
    void begin(std::function<List()> bag, std::function<void()> changed);
    bool isOpen() const;
    bool isPicked(int seq) const { return Choosen2DecLst.contains(seq); }
    void touch(const SaveArtiTable& artifact);
    // Whatever the bag shows no longer is not chosen any more.
    void show(const List& shown);

private:
    void onCreated() override;
    void pickAll();
    void confirm();
    void breakUp();
    void end();

    std::function<List()> bag;
    std::function<void()> changed;
    std::set<int> Choosen2DecLst;

    Text* hint = nullptr;
    RewardRow* gains = nullptr;
    Button* btnAllSelect = nullptr;
    Button* btnConfimDec = nullptr;
    Button* btnCancelDe = nullptr;
};
