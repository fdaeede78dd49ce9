#pragma once

#include "ui/widgets/pages/UIMoveable.h"

// The strip of a region's pages, which fill what the other strips leave.
class UIPages : public UIMoveable {
    Q_OBJECT

public:
    static UIPages *Load(const QString &HierarchyName = {});

    void FixSize() override;
};
