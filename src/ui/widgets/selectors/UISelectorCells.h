#pragma once

#include "ui/widgets/selectors/UISelectorCell.h"

// A column with the parts of an item, which fades in.
class UISelectorCells : public TessaroUI::UIBase {
    Q_OBJECT

public:
    // `OnChanged` is called after a change of any part, before the callback of its data.
    static UISelectorCells *Load(const QList<std::shared_ptr<UISelectorCell::Data>> &Cells = {},
                                 const std::function<void()> &OnChanged = {});

    void AddChild(UISelectorCell *Child);

    bool IsOn() const;     // true if at least one is on
    void SetIsOn(bool on); // changes all parts without calling callbacks

    TickBox::Mark State() const; // combined state of the parts with a check box

protected:
    void onStart() override;
};
