#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/object/Object.h"
#include "engine/object/OwnedCall.h"

class Template;
class UiRect;
struct ChatContent;
struct GuideTable;

enum class MsgBoxType {
    Notice,      // one button
    Question,    // two
    Warning,     // the same, but golden is what goes on, and the back key does that, too
    Spending,    // two, and nobody agrees before he has read what it costs or destroys
    Dismissible  // one, and a tap beside it closes it, too
};

// Opens the game's screens, one above the other, and closes them again. Callers write GameMng::ShowPanel,
// which is the same. What is not told its canvas (orders.h) has one that suits it.
class PanelMng {
public:
    // ---- the stack ----
    // By its name, such as one that stands in a table. Code that knows its panel writes open(panels::pet, 3).
    static void ShowPanel(std::string_view name, OwnedCall<Object&> opened = {},
                          std::optional<int> sortingOrder = {}, bool hidePrePanel = false,
                          bool hideSound = false, OwnedCall<> failcb = {});
    // For what stays when panels are closed, such as the city's pages.
    static void ShowPanelNoAdd(std::string_view name, OwnedCall<Object&> opened,
                               std::optional<int> sortingOrder = {});

    // The lowest one whose name contains this; none when there is none.
    static Object* GetPanel(std::string_view name);
    // Closes the top one and shows again what it has hidden.
    static void GoBack();
    // Closes the panel that this is a part of, also when a guide's words or a message lie above it.
    static void GoBack(const Component& part);
    // Closes all whose names contain this, so "Panel_Pvp" also ends "Panel_PvpShop". Or only forgets them.
    static void GoBack(std::string_view name, bool destroy = true);
    static void GoBackAllPanel(const std::function<void()>& done = {});
    static void ClearPanels();     // at once, without a sound
    static void RemoveAllPanel();  // and all else that has been put above the city's pages

    static Object& GetCanvas(int sortingOrder);
    static Object* GetTopCanvas();

    // ---- questions ----
    static void ShowMsgBoxPanel(MsgBoxType type, std::string msg, std::string txtYes, OwnedCall<> yesCb = {},
                                std::optional<int> sortingOrder = {}, std::string txtNo = {},
                                OwnedCall<> noCb = {});
    // Before what has begun ends without its pay: golden is what goes on, since who taps in haste taps that.
    static void AskToEnd(std::string question, std::string end, OwnedCall<> ending, OwnedCall<> stays = {});
    static void ShowItemBuy(int itemId, int itemCount, std::string price, OwnedCall<> cb);
    static void ShowEquipBuy(int equipId, int quality, int diamPrice, OwnedCall<> cb);
    // Whether to quit the game. The back key asks that, too, when no panel is open.
    static void Exit();

    // ---- news ----
    static void ShowGuideTipPanel(int type, int id, OwnedCall<> cb, OwnedCall<> failcb = {});
    // cb hears whether the player reads on.
    static void ShowGuideInsidePanel(const GuideTable& guide, bool isInside, OwnedCall<bool> cb,
                                     OwnedCall<> failcb = {});

    // ---- covers ----
    // Each request that makes the player wait shows it and hides it again; it goes with the last of them.
    static void ShowLoadinguiPanel();
    static void HideLoading();
    static bool IsShowingLoading();
    static void ShowBlock();  // takes all touches below the messages, unseen
    static void RemoveBlock();

    // ---- lines that come and go by themselves, one after the other ----
    static void ShowRewardTip(std::string text);  // across the top: what somebody else has won
    static void ShowHint(std::string text, float interval = 3.0f);
    // For whoever plays here the first time; the key is what he has been told.
    static void ShowHintOnce(std::string_view key, std::string text);
    static void HideHints();  // nobody needs them any more
    static void SpeakChat(ChatContent content);
    static void HideSpeech();  // nobody is called back

    // ---- single things; none when there is no such template ----
    static Object* ShowPrefab(std::string_view path, Vec2 position, std::optional<int> sortingOrder = {});
    static Object* ShowEffect(std::string_view name, Vec2 position, Object& parent, float scale = 1.0f);
    static Object* SpwanFromPrefab(const Template* original, Object* parent = nullptr);
    static void ShowHand(UiRect& target, std::optional<int> sortingOrder = {});
};
