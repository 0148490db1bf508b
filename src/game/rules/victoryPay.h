#pragma once

struct StageTable;

// What a victory pays besides what was gathered in the battle.
struct VictoryPay {
    float gold = 0.0f, patterns = 0.0f;
    int attic = 0, petFood = 0;

    // `scale`: the stage by which it pays; whatever is not on the road pays by how far the player has come.
    VictoryPay(const StageTable& stage, const StageTable& scale);
    // The last stage of the road that he has won.
    static const StageTable& reached();
};
