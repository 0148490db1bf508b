/*
 * Turns the element tree of a machine into clips, channels, parameters and states. Parameters are
 * read first because conditions refer to them by index, then clips, then the states that point to
 * clips and to one another. Clips share one list of channels, so a part and property have the same
 * index in every clip. Broken input is complained about and replaced by a standard value or left
 * out, and reading goes on.
 */
#include "engine/animation/MachineReader.h"

#include <algorithm>

#include "engine/base/numbers.h"

namespace {
constexpr std::pair<std::string_view, Property> properties[] = {
    {"position", Property::Position}, {"rotation", Property::Rotation}, {"scale", Property::Scale},
    {"alpha", Property::Alpha},       {"active", Property::Active},     {"picture", Property::Picture},
};

// Empty pieces are dropped, so two spaces count as one and no word that comes out is empty. The
// pieces are views into the text and must not outlive it.
std::vector<std::string_view> split(std::string_view text, std::string_view separator) {
    std::vector<std::string_view> found;
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(separator), text.size());
        if (end > 0) found.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + separator.size(), text.size()));
    }
    return found;
}

// A missing number quietly gives the standard; a broken one gives it, too, but complains.
float numberOf(const Element& element, std::string_view name, float standard) {
    const std::string* const text = element.find(name);
    if (!text) return standard;
    const std::optional<float> number = parseFloat(*text);
    if (!number) element.complain("'" + *text + "' is no number");
    return number.value_or(standard);
}

void findAllSlips(const Element& element) {
    element.findSlips();
    for (const Element& part : element.parts) findAllSlips(part);
}
}  // namespace

void MachineReader::read(const Element& root) {
    readParameters(root);
    machine.isReal |= root.text("time") == "real";
    machine.pace = numberOf(root, "pace", machine.pace);
    // Clips go first, so that a state may stand above the clip it plays.
    for (const Element& part : root.parts) {
        if (part.tag == "Clip") readClip(part);
    }
    for (const Element& part : root.parts) {  // may go on to states that stand further down
        if (part.tag == "State") machine.states.emplace_back().name = part.text("name");
    }
    // All states exist by now, so the list no longer grows while readState() holds a reference
    // into it.
    for (const Element& part : root.parts) {
        if (part.tag == "State") {
            readState(part);
        } else if (part.tag != "Clip") {
            part.complain("unknown element '" + part.tag + "'");
        }
    }
    if (machine.states.empty()) root.complain("a machine without states");
    // Must come last, as attributes are marked as used only while they are read.
    findAllSlips(root);
}

void MachineReader::readParameters(const Element& root) {
    const std::pair<std::string_view, Machine::Kind> kinds[] = {
        {"ints", Machine::Kind::Int}, {"bools", Machine::Kind::Bool}, {"triggers", Machine::Kind::Trigger}};
    for (const auto& [attribute, kind] : kinds) {
        // The order here fixes the indices: ints, then bools, then triggers.
        for (const std::string_view name : split(root.text(attribute), " "))
            machine.parameters.push_back({name, kind});
    }
}

// ---- clips ----

void MachineReader::readClip(const Element& element) {
    const std::string* const model = element.find("like");
    // Only clips that were read before this one can be found.
    const Clip* const known = model ? machine.clip(*model) : nullptr;
    if (model && !known) element.complain("there is no clip '" + *model + "' above");
    // Clips are held by pointer, so known and the pointers in states stay good while the list
    // grows.
    Clip& clip = *machine.clips.emplace_back(std::make_unique<Clip>());
    // Only the tracks are taken over, not marks, looping or spreading. A track of its own for the
    // same channel is added behind the copied one, and since tracks are shown in order, the later
    // one wins.
    if (known) clip.tracks = known->tracks;
    clip.name = element.text("name");
    clip.loops = element.text("loops") == "true";
    clip.isSpread = element.text("spread") == "true";
    for (const Element& part : element.parts) {
        if (part.tag == "Part") {
            readPart(part, clip);
        } else if (part.tag == "Mark") {
            readMark(part, clip);
        } else {
            part.complain("unknown element '" + part.tag + "'");
        }
    }
    // The last key or mark sets the length: keys up to 0.8 and a mark at 1.0 give 1 second. A
    // "seconds" attribute beats both, even if it is shorter.
    for (const Clip::Track& track : clip.tracks)
        clip.seconds = std::max(clip.seconds, track.keys.back().time);
    if (!clip.marks.empty()) clip.seconds = std::max(clip.seconds, clip.marks.back().time);
    clip.seconds = numberOf(element, "seconds", clip.seconds);
}

void MachineReader::readPart(const Element& element, Clip& clip) {
    // One element can move several things: "position" and "rotation" make two tracks with the same
    // easing. Attributes that are no property, such as the name, are passed over here.
    for (const Element::Attribute& attribute : element.attributes) {
        const auto found =
            std::ranges::find(properties, attribute.name, &std::pair<std::string_view, Property>::first);
        if (found == std::end(properties)) continue;
        attribute.isUsed = true;
        readTrack(element, found->second, attribute.value, clip);
    }
}

void MachineReader::readTrack(const Element& part, Property property, std::string_view keys, Clip& clip) {
    const std::string_view easeName = part.text("ease");
    const std::optional<Ease> ease = easeName.empty() ? Ease::Linear : parseEase(easeName);
    if (!ease) part.complain("unknown easing '" + std::string(easeName) + "'");
    Clip::Track track;
    for (const std::string_view text : split(keys, ",")) {
        const std::optional<Clip::Key> key = readKey(property, text, ease.value_or(Ease::Linear));
        // Two keys may share a time, which makes the value jump there. Going back in time is
        // refused, since looking up a value relies on the order.
        const bool isLater = track.keys.empty() || (key && key->time >= track.keys.back().time);
        if (key && isLater) {
            track.keys.push_back(*key);
        } else {
            part.complain("a key is 'time: value', one after the other, not '" + std::string(text) + "'");
        }
    }
    // A track without keys is never kept, because reading its value and the clip's length both
    // take its last key. Leaving before channel() also avoids a channel that nothing uses.
    if (track.keys.empty()) return;
    track.channel = channel(part, property);
    clip.tracks.push_back(std::move(track));
}

std::optional<Clip::Key> MachineReader::readKey(Property property, std::string_view text, Ease ease) {
    const std::size_t colon = text.find(':');
    if (colon == std::string_view::npos) return std::nullopt;
    const std::optional<float> time = parseFloat(text.substr(0, colon));
    // "0.3: 10 4 outBack" gives time 0.3, value (10, 4) and its own easing in place of the part's.
    std::vector<std::string_view> words = split(text.substr(colon + 1), " ");
    // A single word is the value, even if it is spelled like an easing, as a picture may be.
    if (words.size() > 1) {
        if (const std::optional<Ease> own = parseEase(words.back())) {
            ease = *own;
            words.pop_back();
        }
    }
    Vec2 value;
    if (!time || *time < 0.0f || !readValues(property, words, value)) return std::nullopt;
    const bool hasSteps = property == Property::Active || property == Property::Picture;
    // A picture's value is a place in a list, so on the way from 3 to 5 it must not pass through
    // 4. Holding keeps the old value until the next key.
    return Clip::Key{*time, hasSteps ? Ease::Hold : ease, value};
}

bool MachineReader::readValues(Property property, std::span<const std::string_view> words, Vec2& value) {
    if (words.empty() || words.size() > 2) return false;
    if (property == Property::Picture) {
        // Each key adds an entry, also for a picture that is already listed.
        value.x = static_cast<float>(machine.pictures.size());
        machine.pictures.emplace_back(words.front());
        return words.size() == 1;
    }
    if (property == Property::Active) {
        value.x = words.front() == "true" ? 1.0f : 0.0f;
        return words.size() == 1 && (words.front() == "true" || words.front() == "false");
    }
    // With one word, front and back are the same, so a scale of "1.2" becomes (1.2, 1.2).
    const std::optional<float> x = parseFloat(words.front()), y = parseFloat(words.back());
    if (!x || !y) return false;
    value = {*x, *y};
    const bool isPair = property == Property::Position;
    // A scale takes one or two numbers, a position needs two, and rotation and alpha take one.
    return property == Property::Scale || isPair == (words.size() == 2);
}

int MachineReader::channel(const Element& part, Property property) {
    const Name name = part.text("name");
    const bool isOptional = part.text("optional") == "true";
    const auto isSame = [&](const Machine::Channel& one) {
        return one.part == name && one.property == property;
    };
    const auto found = std::ranges::find_if(machine.channels, isSame);
    // Taken before the list grows: when nothing was found, this is the old size and so the place
    // of the new channel.
    const int place = static_cast<int>(found - machine.channels.begin());
    if (found == machine.channels.end()) {
        // The first use decides whether the part is optional. An empty source keeps an animator
        // from complaining when its figure lacks the part.
        machine.channels.push_back({property, name, isOptional ? "" : part.source()});
    }
    return place;
}

void MachineReader::readMark(const Element& element, Clip& clip) {
    const std::string_view operation = element.text("call");
    if (operation.empty()) element.complain("a mark that calls nothing");
    const float time = numberOf(element, "at", 0.0f);
    // Keeps marks sorted by time, and those at the same time in the order they were written.
    // readClip() takes the last one for the clip's length.
    const auto later = std::ranges::upper_bound(clip.marks, time, {}, &Clip::Mark::time);
    clip.marks.insert(later, {time, std::string(operation), element.source()});
}

// ---- states ----

void MachineReader::readState(const Element& element) {
    Machine::State& state =
        *std::ranges::find(machine.states, Name(element.text("name")), &Machine::State::name);
    const std::string* const clipName = element.find("clip");
    // A state that names no clip plays the one with its own name. If there is none, the state
    // stays usable and leaves all parts at rest.
    state.clip = machine.clip(clipName ? Name(*clipName) : state.name);
    if (!state.clip) element.complain("there is no such clip");
    state.speed = numberOf(element, "speed", 1.0f);
    state.enteredWhen = readConditions(element);
    readChanges(element, state);
}

void MachineReader::readChanges(const Element& element, Machine::State& state) {
    for (const Element& next : element.parts) {
        const Name to = next.text("to");
        if (next.tag != "Next" || !machine.state(to)) {
            next.complain("there is no state '" + to.text() + "' to go on to");
            continue;
        }
        Machine::Conditions when = readConditions(next);
        if (when.empty() && next.find("when")) continue;  // broken, which is not the same as always
        // Without conditions a change waits for the end of the clip; with them it may come at
        // once. An "after" of 0.5 beside a condition asks for both: half the clip and the
        // condition.
        const float after = numberOf(next, "after", when.empty() ? 1.0f : 0.0f);
        state.changes.push_back({to, std::move(when), after});
    }
}

// "hurt or State = 1 and not Action"
Machine::Conditions MachineReader::readConditions(const Element& element) {
    Machine::Conditions all;
    // The example gives two rows: hurt = 1, and State = 1 together with Action = 0. The spaces
    // around the separators keep a name such as "Armor" whole.
    for (const std::string_view row : split(element.text("when"), " or ")) {
        std::vector<Machine::Condition>& conditions = all.emplace_back();
        for (const std::string_view text : split(row, " and ")) {
            if (const std::optional<Machine::Condition> condition = readCondition(text)) {
                conditions.push_back(*condition);
            } else {
                element.complain("'" + std::string(text) +
                                 "' is no condition on a parameter of this machine");
                // One broken condition drops its whole row, which would otherwise hold more often
                // than it was written to. The reference into the list is dead from here on, so the
                // loop must end.
                all.pop_back();
                break;
            }
        }
    }
    return all;
}

std::optional<Machine::Condition> MachineReader::readCondition(std::string_view text) {
    std::vector<std::string_view> words = split(text, " ");
    const bool isDenied = words.size() == 2 && words.front() == "not";
    if (isDenied) words.erase(words.begin());
    const int parameter = words.empty() ? -1 : machine.parameter(words.front());
    if (parameter < 0) return std::nullopt;
    // "hurt" alone means = 1 and "not hurt" means = 0, which fits how triggers and bools are
    // stored.
    if (words.size() == 1) return Machine::Condition{parameter, '=', isDenied ? 0 : 1};
    const std::optional<int> value = parseInt(words.back());
    // "State > 2" has three words: a known parameter, a comparison and a whole number. Two words
    // without a leading "not" are refused.
    const bool isKnown =
        words.size() == 3 && std::string_view("=!<>").find(words[1].front()) != std::string_view::npos;
    if (!isKnown || !value) return std::nullopt;
    return Machine::Condition{parameter, words[1].front(), *value};
}
