#pragma once
#include <string>
#include <string_view>

#include "game/core/SceneBase.h"

class Image;

// Stands between every two scenes while the next one is loaded. The first time it also gets the game ready.
class LoadScene : public SceneBase {
public:
    FIELDS(slider)

    // The one way to another scene: LoadScene::Load("MainCityScene").
    static void Load(std::string_view scene);

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    Routine openScene();
    Routine openDatabase();
    void showMonster();

    static inline bool m_DbLoaded = false;                 // the game is ready
    static inline std::string m_ToLoadScene = "StartScene";

    Image* slider = nullptr;
    float fakeProgress = 0.0f;
};
