#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// A page indicator for a photo, below a row of photos.
class UIDot : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UIDot *Load(bool IsOn);

    const QColor Off{147, 147, 147};
    const QColor On{231, 28, 36};
    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);

private:
    bool m_on = false;
};
