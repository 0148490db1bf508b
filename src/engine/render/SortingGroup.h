#pragma once
#include "engine/render/Visual.h"

// Keeps a figure of many parts together: they are sorted among themselves, and nothing comes between them.
class SortingGroup final : public Component {
public:
    void setSorting(Name layer, int order) { standing = {layer, order, standing.shine}; }
    void setShine(float shine) { standing.shine = shine; }
    const Sorting& sorting() const { return standing; }

    void visitFields(FieldVisitor& visitor) override { standing.visitFields(visitor); }

private:
    void onDrawBegin(DrawList& list) override;
    void onDrawEnd(DrawList& list) override { list.endGroup(standing.shine); }

    Sorting standing;
};
