#pragma once
#include "engine/animation/Machine.h"
#include "engine/storage/Element.h"

// Makes a machine from its file. Whatever it can't make sense of is logged with its place and left out.
//
//     <Machine extends="monster" ints="State" triggers="run hurt">
//       <Clip name="hit" seconds="0.2">
//         <Part scale="0: 1.1 0.9, 0.2: 1 outBack"/>             keys: time, values, and how it gets there
//         <Part name="puff" optional="true" alpha="0: 1, 0.2: 0"/>
//         <Mark at="0.2" call="OnAnimatorHurtEnd"/>
//       </Clip>
//       <Clip name="blow" like="hit"/>                           the same movement with marks of its own
//       <State name="hurt" clip="hit" when="hurt or State = 1">  from any state
//         <Next to="run"/>                                       when the clip is over
//       </State>
//     </Machine>
class MachineReader {
public:
    explicit MachineReader(Machine& filled) : machine(filled) {}
    void read(const Element& root);

private:
    void readParameters(const Element& root);
    void readClip(const Element& element);
    void readPart(const Element& element, Clip& clip);
    void readTrack(const Element& part, Property property, std::string_view keys, Clip& clip);
    std::optional<Clip::Key> readKey(Property property, std::string_view text, Ease ease);
    bool readValues(Property property, std::span<const std::string_view> words, Vec2& value);
    void readMark(const Element& element, Clip& clip);
    void readState(const Element& element);
    void readChanges(const Element& element, Machine::State& state);
    Machine::Conditions readConditions(const Element& element);
    std::optional<Machine::Condition> readCondition(std::string_view text);
    int channel(const Element& part, Property property);

    Machine& machine;
};
