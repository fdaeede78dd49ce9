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

    TickBox::Mark State() const; // of those that can be ticked

protected:
    void onStart() override;
};
