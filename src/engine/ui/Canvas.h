#pragma once
#include <vector>

#include "engine/object/World.h"
#include "engine/ui/UiPart.h"

// A sheet of controls over the whole screen: 750 units wide, the origin in the middle. Sheets lie above each
// other by their order, and a sheet within a sheet has an order of its own.
//
// For who reads from the right, sheets are mirrored: what is written for the left stands on the right, and
// fingers find it there. Each picture and text is turned back around its own middle.
class Canvas final : public UiPart {
public:
    // The one with that order. It is made when there is none, and has this tag then.
    static Canvas& at(int order);
    static constexpr const char* madeOnDemand = "Canvas";
    static void setMirrored(bool readsFromRight);
    static bool isMirrored();
    // All that are switched on, in the order in which they came.
    static const std::vector<Canvas*>& all();

    int order() const { return orderNumber; }
    void setOrder(int order) { orderNumber = order; }
    // Else a sheet within a sheet lies in the order of that one.
    bool overridesSorting() const { return hasOwnOrder; }
    bool isInner() const;  // lies within another one
    // Part of the world, seen by its camera: bars over towers.
    bool isInWorld() const { return standsInWorld; }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onEnabled() override;
    void onDisabled() override;
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;

    int orderNumber = 0;
    bool hasOwnOrder = true;
    bool standsInWorld = false;
};

// What is told by where things stand, such as a map or a figure of many pictures: it is never mirrored. Its
// pivot lies in the middle.
class AsDrawn final : public UiPart {
private:
    void onEnabled() override;
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override;

    bool isTurnedBack = false;
};

// Keeps its parts away from cameras and round corners at the ends of the screen.
class SafeArea final : public UiPart {
public:
    void fit();

private:
    void onEnabled() override { fit(); }
};
