// How long it takes to open a panel of 300 parts that has been read before, and to read it.
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/template/Template.h"
#include "engine/template/copyOf.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace {
// The panel below names this class as its controller, and both fields bear the names of parts in
// its rows. Whoever renames one must rename the other.
class BenchCtrl : public Component {
public:
    FIELDS(buy, price)
    std::vector<Button*> buy;
    std::vector<Text*> price;
};
COMPONENT(BenchCtrl);

// A row is five objects: itself, the image, the price, the button and the button's text. Repeated
// 60 times that makes 300, not counting the panel around them.
constexpr const char* panel = R"(
    <Panel controller="BenchCtrl" fillParent="true">
      <Object name="row" repeat="60" pos="0 600" step="0 -20" size="600 20">
        <Image size="60 20" color="#FFC42E"/>
        <Text name="price" text="{number}00 gold" fontSize="24" color="#4E2F3B" pos="60 0" size="200 20"/>
        <Button name="buy" pos="200 0" size="120 20"><Text text="Buy" fillParent="true" outline="0.1"/></Button>
      </Object>
    </Panel>)";

// Prints the mean time of one call of work. It must return a new object each time, since that is
// destroyed after every round.
template <class Work>
void report(const char* name, int times, Work work) {
    using Clock = std::chrono::steady_clock;
    std::chrono::duration<double, std::milli> passed{};
    for (int i = 0; i < times; ++i) {
        const auto start = Clock::now();
        Object* const made = work(i);
        passed += Clock::now() - start;
        // The clock has been read already, so neither the destroying nor the step of the world
        // counts.
        destroyNow(made);
        World::current().run(0.02f);
    }
    std::printf("%s %.3f ms\n", name, passed.count() / times);
}
}  // namespace

int main() {
    namespace fs = std::filesystem;
    const fs::path folder = fs::temp_directory_path() / "quillmarch-bench-panel";
    fs::create_directories(folder / "Assets");
    Files::setPackageFolder(folder.string());
    World world;
    const auto pathOf = [](int i) { return "Assets/" + std::to_string(i) + ".prefab"; };
    // The files are alike but have 20 paths, so each round of the first report asks for one that
    // no earlier round has used. Each stream closes at the end of its statement, before anything
    // is read.
    for (int i = 0; i < 20; ++i) std::ofstream(folder / pathOf(i)) << panel;
    report("read-and-make-300-parts", 20, [&](int i) { return &Template::find(pathOf(i))->create(); });
    report("make-300-parts", 200, [&](int) { return &Template::find(pathOf(0))->create(); });
    Object& original = Template::find(pathOf(0))->create();
    // The original is made outside the report, which destroys only the copies, so it lasts through
    // all 200 rounds.
    report("copy-300-parts", 200, [&](int) { return &copyOf(original, nullptr); });
    fs::remove_all(folder);
}
