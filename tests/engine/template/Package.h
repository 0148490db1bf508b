#pragma once
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/Theme.h"
#include "engine/template/unfold.h"

// A world with a package of its own, which a test fills with files.
class PackageTest : public testing::Test {
protected:
    PackageTest() : former(Files::packageFolder()) {
        static int count = 0;  // templates are read once a run, so no two tests may share a path
        folder = "Assets/" + std::to_string(++count) + "/";
        place = std::filesystem::temp_directory_path() / ("quillmarch-" + std::to_string(getpid()));
        Files::setPackageFolder(place.string());
    }
    ~PackageTest() override {
        // See Question: what it was to give would be lost without a word.
        EXPECT_EQ(log.count("nobody answers"), 0) << "a present got lost";
        std::filesystem::remove_all(place);
        Files::setPackageFolder(former);
        forgetTemplateFiles();
        Theme::forget();
    }

    void write(const std::string& path, std::string_view content) {
        std::filesystem::create_directories((place / path).parent_path());
        std::ofstream(place / path) << content;
    }
    // Makes a template of this text.
    Object& create(std::string_view content) {
        const std::string path = folder + "top" + std::to_string(++made) + ".prefab";
        write(path, content);
        return Assets::get<Template>(path)->create();
    }

    const Log::Catcher log;
    World world;
    std::string folder;

private:
    std::string former;
    std::filesystem::path place;
    int made = 0;
};
