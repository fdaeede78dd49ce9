#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

namespace TessaroUI {

// A single text, such as the subject of a report.
class UIText : public UIBase {
    Q_OBJECT

public:
    struct Arguments {
        QString Text = {};
        std::optional<QColor> ColorText = {};
        std::optional<QColor> ColorBG = {};
    };
    static UIText *Load(const Arguments &arguments);
};

} // namespace TessaroUI
