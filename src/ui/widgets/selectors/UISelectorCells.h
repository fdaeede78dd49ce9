#pragma once

#include "ui/widgets/selectors/UISelectorCell.h"

// The parts of one item below each other. They fade in.
class UISelectorCells : public TessaroUI::UIBase {
    Q_OBJECT

public:
    // `OnChanged` comes with the change of any part, before what its record calls.
    static UISelectorCells *Load(const QList<std::shared_ptr<UISelectorCell::Data>> &Cells = {},
                                 const std::function<void()> &OnChanged = {});

    void AddChild(UISelectorCell *Child);

    bool IsOn() const;     // one of them is
    void SetIsOn(bool on); // all of them; tells nobody

    // Of those that can be ticked: 0 none, 1 all, 2 some are. UIStateLable counts otherwise.
    int State() const;

protected:
    void onStart() override;
};
