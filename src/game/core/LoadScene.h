#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/storage/JsonRecord.h"
#include "game/core/Question.h"
#include "game/core/SceneBase.h"

class Button;
class Image;
struct HttpAnswer;

// Stands between every two scenes while the next one is loaded. The first time it also gets the game ready.
// It always ends in a scene, or in a button that tries again.
class LoadScene : public SceneBase {
public:
    FIELDS(slider, stage, txtTip, btnRetry)

    // The one way to another scene: LoadScene::Load("MainCityScene").
    static void Load(std::string_view scene);

    static inline bool m_DbLoaded = false;  // the game is ready

    // What a publisher may settle for a channel: where players find help, what is offered to them.
    struct JsonParam {
        std::string QQNum, QQGroupNum, TapAppId, LastAppVer, ShareImg, TapBakUrl, TapShareUrl, TipStr,
            CheckVer, Huodong;
        JSON_FIELDS(QQNum, QQGroupNum, TapAppId, LastAppVer, ShareImg, TapBakUrl, TapShareUrl, TipStr,
                    CheckVer, Huodong)
    };
    static inline JsonParam Param;
    // Empty members change nothing.
    static void GetParamCallback(bool success, const std::string& text);
    static inline Question<void(const std::string& events)> takeEvents{"takeEvents"};

    // The pictures of the place where a scene begins, which its template can't know:
    //     LoadScene::placeOf["GameScene"] = [] { return std::vector<std::string>{"map3"}; };
    static inline std::unordered_map<std::string_view, std::function<std::vector<std::string>()>> placeOf;

private:
    void onCreated() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void onDestroyed() override;
    Routine openScene();
    static bool prepareScene();
    void offerRetry(std::string_view missing);
    void showMonster();

    // ---- only the first time ----
    bool InitDB();
    void CheckUpdate();
    void CheckUpdateCallback(const HttpAnswer& newestVersion);
    void DownloadFile(int version);
    void CheckLuaFinish() { checkLuaOK = true; }

    static inline std::string m_ToLoadScene = "StartScene";

    Image* slider = nullptr;
    Object* stage = nullptr;  // where somebody marches
    Text* txtTip = nullptr;
    Button* btnRetry = nullptr;  // hidden until something is missing
    float fakeProgress = 0.0f;
    bool isSceneComing = false;
    bool checkLuaOK = m_DbLoaded;  // there is no update, or it has been taken
};
