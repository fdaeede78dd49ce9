#pragma once

#include "ui/widgets/selectors/UISelectorCell.h"

// The parts of one item below each other. They fade in.
class UISelectorCells : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UISelectorCells *Load(const QList<std::shared_ptr<UISelectorCell::Data>> &Cells = {});

    void AddChild(UISelectorCell *Child);

    // Of those that can be ticked: 0 none, 1 all, 2 some are. UIStateLable counts otherwise.
    int State() const;

protected:
    void onStart() override;
};
