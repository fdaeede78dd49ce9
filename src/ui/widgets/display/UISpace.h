#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// The space between two sections.
class UISpace : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UISpace *Load(std::optional<QColor> Color = {}, std::optional<float> HeightPX = {});
};
