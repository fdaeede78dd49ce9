#pragma once

#include "ui/widgets/pages/UIMoveable.h"

namespace TessaroUI {

// A horizontal strip above or below the content of a region's page. Each cell is as wide as the page.
class UIBox : public UIMoveable {
    Q_OBJECT

public:
    // Heights in pixels of the reference phone.
    static constexpr float Height255 = 255;
    static constexpr float Height163 = 163;
    static constexpr float Height73 = 73;

    static UIBox *Load(const QString &HierarchyName = {});

    float Height() const { return m_height; }
    void SetHeight(float height);
    void FixSize() override;

    static float PageWidth(); // in pixels, without the toolbar

private:
    float m_height = 0;
};

} // namespace TessaroUI
