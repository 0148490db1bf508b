/*
 * Loads machines by name and answers lookups in them. A file may extend another: the bases are
 * read first and merged element by element, and only the merged tree is turned into a machine. The
 * result is kept for all later callers, while tracks work out their values between keys on demand.
 */
#include "engine/animation/Machine.h"

#include <algorithm>

#include "engine/animation/MachineReader.h"
#include "engine/base/Log.h"

namespace {
// A part of the heir takes the place of the one with the same tag and name; its parameters come on top.
Element inherit(Element base, Element heir) {
    // The base's parameters stand first, and the space keeps the last of them apart from the
    // heir's first.
    for (const char* const list : {"ints", "bools", "triggers"}) {
        heir.set(list, std::string(base.text(list)) + " " + std::string(heir.text(list)));
    }
    for (Element& part : heir.parts) {
        const auto isSame = [&part](const Element& other) {
            return other.tag == part.tag && other.text("name") == part.text("name");
        };
        const auto old = std::ranges::find_if(base.parts, isSame);
        if (old == base.parts.end()) {
            base.parts.push_back(std::move(part));
        } else {
            *old = std::move(part);
        }
    }
    // Replaced parts keep the base's place and new ones follow, so the base's first state stays
    // first and is still where the machine starts.
    heir.parts = std::move(base.parts);
    heir.setMissing(base.attributes);
    return heir;
}

std::optional<Element> readFamily(Name name, int depth = 0) {
    std::optional<Element> root = Element::read("Assets/animations/" + name.text() + ".xml");
    const std::string* const extended = root ? root->find("extends") : nullptr;
    // Ends files that extend each other in a circle: at most ten are read.
    if (!extended || depth > 8) return root;
    std::optional<Element> base = readFamily(*extended, depth + 1);
    if (base) return inherit(std::move(*base), std::move(*root));
    root->complain("there is no machine '" + *extended + "'");
    return root;
}
}  // namespace

Vec2 Clip::Track::at(float time) const {
    std::size_t next = 0;
    while (next < keys.size() && keys[next].time <= time) ++next;
    // Needs at least one key, which the reader ensures. Before the first key and after the last,
    // the value stands still.
    if (next == 0) return keys.front().value;
    if (next == keys.size()) return keys.back().value;
    const Key& from = keys[next - 1];
    const Key& to = keys[next];
    // Keys up to this time were all skipped, so the two times differ even if some keys share one.
    // Linear from 0 at 0 to 10 at 0.2, time 0.05 gives 2.5.
    return mix(from.value, to.value, eased(to.ease, (time - from.time) / (to.time - from.time)));
}

bool Clip::changes(int channel) const {
    return std::ranges::find(tracks, channel, &Track::channel) != tracks.end();
}

const Clip* Machine::clip(Name name) const {
    const auto found = std::ranges::find(clips, name, &Clip::name);
    return found == clips.end() ? nullptr : found->get();
}

const Machine::State* Machine::state(Name name) const {
    const auto found = std::ranges::find(states, name, &State::name);
    return found == states.end() ? nullptr : &*found;
}

int Machine::parameter(Name name) const {
    const auto found = std::ranges::find(parameters, name, &Parameter::name);
    return found == parameters.end() ? -1 : static_cast<int>(found - parameters.begin());
}

const Machine* Machines::find(Name name) {
    // A missing file leaves an empty entry, so it is not looked for again. Found machines keep
    // their address when the map grows.
    const auto [at, isNew] = known.try_emplace(name);
    if (!isNew) return at->second.get();
    if (const std::optional<Element> root = readFamily(name)) {
        at->second = std::make_unique<Machine>();
        MachineReader(*at->second).read(*root);
    } else {
        Log::errorOnce("there is no machine Assets/animations/" + name.text() + ".xml");
    }
    return at->second.get();
}
