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
    void SetNormalSP(const Sprite &icon); // and shows it
    Sprite HighlightSP;                   // while it is on; none keeps the other

signals:
    void isOnChanged();

protected:
    void onStart() override;
    void paint(bool on) override;

private:
    Sprite m_normal;
};

} // namespace Welmar::UI
