#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QSizeF>

class UISupperButton;
class UISwitchItem;

// A row of tabs, one of which is selected. Unless AllowSwitchOff is set, it selects the first tab at the
// start if none is selected.
class UISwitch : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *track MEMBER m_track)

public:
    // Without a size in pixels, the tabs share the width of the screen. With one, they are only wider if a
    // name needs it.
    static UISwitch *Load(bool AllowSwitchOff = false, std::optional<QSizeF> CellSize = {});

    void AddChild(UISupperButton *Child); // adds a button with the width of a tab

    ToggleGroup *Group() const { return node()->component<ToggleGroup>(); }
    Ref<UISwitchItem> Selected;

    void FixSize() override;

protected:
    void onCreate() override;
    void onStart() override;

private:
    double widestName() const;

    std::optional<QSizeF> CellSize;
    Node *m_track = nullptr; // the background of the tabs
};
