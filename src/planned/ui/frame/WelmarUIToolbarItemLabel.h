#pragma once

#include "platform/graphics/Sprite.h"
#include "ui/viewerkit/IUIToggle.h"

namespace Welmar::UI {

// A tab in the toolbar of the viewer family's frame.
class UIToolbarItemLabel : public IUIToggle {
    Q_OBJECT
    Q_CLASSINFO("InTemplates", "WelmarUIToolbarItemLabel")
    Q_PROPERTY(bool isOn READ IsOn NOTIFY isOnChanged)

public:
    Sprite NormalSP() const { return m_normal; }
    void SetNormalSP(const Sprite &icon); // also shows the icon
    Sprite HighlightSP;                   // shown while the tab is selected; if empty, the normal icon is

signals:
    void isOnChanged();

protected:
    void onStart() override;
    void paint(bool on) override;

private:
    Sprite m_normal;
};

} // namespace Welmar::UI
