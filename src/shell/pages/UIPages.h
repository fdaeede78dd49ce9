#pragma once

#include "ui/widgets/pages/UIMoveable.h"

// The strip with the pages of a region, which fill the space between the other strips.
class UIPages : public UIMoveable {
    Q_OBJECT

public:
    static UIPages *Load(const QString &HierarchyName = {});

    void FixSize() override;
};
