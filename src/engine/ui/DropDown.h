#pragma once
#include <string>
#include <vector>

#include "engine/ui/Pressable.h"
#include "engine/ui/touch/Handlers.h"

class Text;
struct Picture;

// Shows what is chosen in its part "label"; a tap opens the list of all options. Their texts may have
// colours.
class DropDown final : public Pressable {
public:
    const std::vector<std::string>& options() const { return texts; }
    void setOptions(std::vector<std::string> options);
    int selected() const { return chosen; }
    void setSelected(int index);         // cut to the options
    void setSelectedQuietly(int index);  // tells nobody
    void onChange(std::function<void(int)> call) { changed.set(std::move(call)); }
    bool isOpen() const { return list != nullptr; }
    void open();
    void close();

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override;
    void onDisabled() override;
    void onTap(const Pointer& pointer) override;
    void addRows(Object& content);
    void showChosen();

    Text* label = nullptr;
    const Picture* listPicture = nullptr;
    Color listColor = Color::rgb(0xFFFCF2);
    Ref<Object> list;
    Handlers<int> changed;
    std::vector<std::string> texts;
    int chosen = 0;
};
