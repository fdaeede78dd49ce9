#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QSizeF>

class UISupperButton;
class UISwitchItem;

// Tabs beside each other of which one is chosen. If it forbids switching off and nobody chose a tab, it turns
// its first one on when it starts.
class UISwitch : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *track MEMBER m_track)

public:
    // Without a size, in pixels, the cells share the width of the screen.
    static UISwitch *Load(bool AllowSwitchOff = false, std::optional<QSizeF> CellSize = {});

    void AddChild(UISupperButton *Child); // beside the tabs, as wide as one

    ToggleGroup *Group() const { return node()->component<ToggleGroup>(); }
    Ref<UISwitchItem> Selected;

    void FixSize() override;

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;

private:
    std::optional<QSizeF> CellSize;
    Node *m_track = nullptr; // lies behind the tabs
    int m_listener = 0;
};
