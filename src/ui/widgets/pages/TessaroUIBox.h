#pragma once

#include "ui/widgets/pages/UIMoveable.h"

namespace TessaroUI {

// A horizontal strip of a region page, above or below its content. Each cell is one page wide.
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

    static float PageWidth(); // pixels beside the toolbar

private:
    float m_height = 0;
};

} // namespace TessaroUI
